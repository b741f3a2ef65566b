/*
 * Runs the AI pages end to end: drawing from a prompt or a picture, the chats, and face and photo
 * translation. Drawing is native to the app, so its tests follow a job from the form through the
 * log to the detail page and back. The chats and face translation are web apps in an iframe, so
 * their tests read the start message that the frame received and check how back presses are shared
 * between frame and app. Permissions are answered through the simulated phone.
 */
import type { Locator } from "@playwright/test";
import { type Phone, answerPermission, button, expect, inPager, tapTo, test } from "./phone";

const hub = "pages/ai/ai-translation";
const chat = "pages/ai/ai-model/chatgpt";
const face = "pages/ai/face-translation/index";
const photo = "pages/ai/photo-translation/photo-translation";
const drawing = "pages/ai/drawing-master/drawing-master";
const log = "pages/ai/drawing-master/making-image";
const detail = "pages/ai/drawing-master/image-detail";

async function pickPicture(phone: Phone, target: Locator) {
  // The wait begins before the click, or a chooser that opens at once would be missed.
  const chooser = phone.page.waitForEvent("filechooser");
  await target.click(inPager);
  await (await chooser).setFiles("public/static/devices/brelli.png");
}

const webApp = (phone: Phone, route: string) => phone.route(route).locator("iframe").contentFrame();
/** The start message, as the stand-in web app lists it: names and values in turn. */
const startMessage = (phone: Phone, route: string) => webApp(phone, route).locator("#start > *");

/**
 * Sets fastAi after the start and before the page opens. The returned locator is looked up anew at
 * each use, so it still works after the test has left the page and come back.
 */
async function startDrawing(phone: Phone, options: Parameters<Phone["start"]>[0]) {
  await phone.start(options);
  await phone.control({ fastAi: true });
  await phone.open(`/${drawing}`);
  return phone.route(drawing);
}

/** Submits the shown form, watches the job in the log, and opens its picture. */
async function drawAndOpen(phone: Phone, name: string) {
  // The page holds a form for each tab, and the one out of view is inert. Leaving it out keeps the
  // button unique.
  await button(phone.route(drawing).locator(".drawing-form:not([inert])"), "Free Trial").click(inPager);
  await expect(phone.route(log)).toContainText("AI is drawing");
  // The log names a drawing by its prompt, or "Image to Image" when it was made from a picture.
  const picture = button(phone.route(log), name);
  await expect(picture).toBeVisible({ timeout: 15_000 });
  // The finished picture must replace the waiting entry, not stand beside it.
  await expect(phone.route(log)).not.toContainText("AI is drawing");
  await tapTo(phone, picture, detail);
  return phone.route(detail);
}

test("a prompt is drawn, copied, edited again and deleted", async ({ phone, page }) => {
  const form = await startDrawing(phone, { user: "13800002201" });
  await form.getByRole("textbox").fill("A whale under a sail");
  // The ratio is chosen so that Edit Again has something besides the prompt to bring back.
  await form.getByRole("radio", { name: "9:16" }).click(inPager);
  const opened = await drawAndOpen(phone, "A whale under a sail");
  await button(opened, "Copy Description").click();
  expect(await page.evaluate(() => globalThis.phone.state.clipboard)).toBe("A whale under a sail");

  // Two presses 40 ms apart must count as one. A second drawing page would make the locators of
  // the form ambiguous and fail the checks below.
  await button(opened, "Edit Again").dblclick({ delay: 40 });
  await phone.shows(drawing);
  await expect(form.getByRole("textbox")).toHaveValue("A whale under a sail");
  await expect(form.getByRole("radio", { name: "9:16" })).toBeChecked();

  await tapTo(phone, button(form, "My Drawings"), log);
  await tapTo(phone, button(phone.route(log), "A whale under a sail"), detail);
  await button(opened, "Delete").click();
  await page.getByRole("button", { name: "Confirmation" }).click();
  await expect(phone.toast()).toHaveText("Deleted successfully");
  // The log is empty only because this user has made no other drawing, so the test needs a user of
  // its own.
  await expect(phone.route(log)).toContainText("No data available");
});

test("a reference picture is drawn in a style, and editing again brings back only the style", async ({ phone }) => {
  const form = await startDrawing(phone, { user: "13800002202", platform: "ios" });
  await form.getByRole("tab", { name: "Image to Image" }).click();
  // Waits until the tab has slid fully into view before the tile is pressed.
  await expect(form.getByText("Add a picture")).toBeInViewport({ ratio: 1 });
  await pickPicture(phone, form.getByText("Add a picture"));
  await expect(form.locator(".tile.success")).toBeVisible();
  await form.getByRole("radio", { name: "Vintage Old Manga" }).click(inPager);
  const opened = await drawAndOpen(phone, "Image to Image");
  await expect(opened.locator("figure img")).toHaveCount(2);
  // A picture has a natural width of 0 until it has loaded, so this also proves that it arrived.
  await expect(opened.locator("figure img").first()).toHaveJSProperty("naturalWidth", 1024);
  // Without a prompt there is nothing to copy.
  await expect(button(opened, "Copy Description")).toHaveCount(0);

  // The drawing page below is left on the other tab.
  await phone.systemBack();
  // The first press went from the picture to the log, this one goes on to the drawing page.
  await phone.systemBack();
  await phone.shows(drawing);
  await form.getByRole("tab", { name: "Text to Image" }).click();
  await tapTo(phone, button(form, "My Drawings"), log);
  await tapTo(phone, button(phone.route(log), "Image to Image"), detail);
  await button(opened, "Edit Again").click();
  // The empty tile shows that the reference picture was not brought back, while the style below
  // was. Edit Again also had to change the tab by itself.
  await expect(form.getByText("Add a picture")).toBeInViewport({ ratio: 1 });
  await expect(form.getByRole("radio", { name: "Vintage Old Manga" })).toBeChecked();
});

test("a model, a language and a role each start their chat, and both back buttons leave it", async ({ phone }) => {
  await phone.start();
  await phone.open(`/${hub}`);
  // Each row holds the entry on the hub, the path of its picker below pages/ai/, the choice made
  // there, and the fields that the web app must receive after the locale.
  const chats = [
    ["AI Models", "ai-model/ai-model", "Kimi-K2", ["modelName", "kimi-k2"]],
    ["Translator", "language-select/language-select", "Chinese", ["code", "2", "language", "zh"]],
    ["AI Companions", "role-select/role-select", "Life Mentor", ["code", "3", "role", "4", "background", /^http.*new-ui6\/30.png$/]],
  ] as const;
  for (const [entry, picker, choice, fields] of chats) {
    await tapTo(phone, phone.route(hub).getByText(entry, { exact: true }).first(), `pages/ai/${picker}`);
    await tapTo(phone, phone.route(`pages/ai/${picker}`).getByText(choice, { exact: true }), chat);
    await expect(phone.route(chat).getByRole("heading")).toContainText(choice);
    // The list must match in number and order, so a missing or an extra field fails. For the
    // translator it is locale, en, code, 2, language, zh.
    await expect(startMessage(phone, chat)).toHaveText(["locale", "en", ...fields]);
    // The translator is left with the phone's back button, the other two with the button inside
    // the web app. Either way must lead to the picker and not straight to the hub.
    if (entry === "Translator") await phone.systemBack();
    else await webApp(phone, chat).getByText("End chat").click();
    await phone.shows(`pages/ai/${picker}`);
    await phone.systemBack();
    await phone.shows(hub);
  }
});

test("face translation needs the microphone, and the first back press closes its sheet", async ({ phone }) => {
  await phone.start({ user: "13800002203" });
  await phone.open(`/${hub}`);
  const tile = button(phone.route(hub), "Face-to-Face Translation");
  await tile.click();
  await answerPermission(phone, "Refuse");
  // A refusal must not be final: the next tap asks again, and the page stays closed until the
  // answer is Allow.
  await tile.click();
  await expect(phone.route(face)).toHaveCount(0);
  await answerPermission(phone, "Allow");
  await phone.shows(face);

  await webApp(phone, face).getByRole("button", { name: "About" }).click();
  const sheet = webApp(phone, face).getByRole("dialog");
  await expect(sheet).toBeVisible();
  // The user is logged in, so there is a stored id, and the frame must get the same one.
  await expect(startMessage(phone, face)).toHaveText(["height", "10", "locale", "en", "userId", (await phone.storedUser())!]);
  // The app has to pass this press on to the web app, which closes its sheet. With no sheet open,
  // the next press leaves the page.
  await phone.systemBack();
  await expect(sheet).toBeHidden();
  await phone.shows(face);
  await phone.systemBack();
  await phone.shows(hub);
});

test("a photo is translated and saved, and a refused album leads to the settings", async ({ phone, page }) => {
  await phone.start({ user: "13800002204", platform: "ios" });
  await phone.open(`/${hub}`);
  await tapTo(phone, button(phone.route(hub), "Photo Translation"), photo);
  const screen = phone.route(photo);
  await pickPicture(phone, button(screen, "Take Photo"));

  await button(screen, /Auto-Detect/).click();
  await button(screen, "English").click();
  await button(screen, "Confirm").click();
  // The wait is set up before the tap and read after it, so that a fast request isn't missed.
  const request = page.waitForRequest("**/image-translate");
  await button(screen, "Translate").click();
  expect((await request).postDataJSON().target).toBe("en");
  // The translated picture comes as data inside the address, not as a link to a file.
  await expect(screen.locator("main img")).toHaveAttribute("src", /^data:image\/jpeg/);

  // After a refusal the app can only point to the settings. Saving again afterwards must ask for
  // the album once more.
  await button(screen, "Save").click();
  await answerPermission(phone, "Refuse");
  await page.getByRole("button", { name: "Go to Settings" }).click();
  await expect(page.locator("#system")).toContainText("App settings");
  await button(page.locator("#system"), "Close").click();

  // Listens from before the tap, although the download starts only after the permission is given.
  const download = page.waitForEvent("download");
  await button(screen, "Save").click();
  await answerPermission(phone, "Allow");
  expect((await download).suggestedFilename()).toMatch(/^translateResult_\d+\.jpg$/);
  await expect(phone.toast()).toHaveText("Saved to album");
});
