/*
 * Runs the earbuds' pages against a simulated device, from pairing to factory reset. The tests act
 * through the pages and compare the device's settings with holds, or alter the device with
 * changeDevice and watch the pages react. They all pair through the same helper first, which needs
 * the control page open with its dialog showing.
 */
import { changeDevice, holds } from "./devices";
import { allowScanning } from "./headset";
import { type Phone, button, expect, inPager, tapTo, test } from "./phone";

const folder = "pages/vornel/bluetooth-headset";
const control = `${folder}/olbrin/control`;
const tab = "pages/acoustic/index";

/**
 * The button is looked up on the page it belongs to, because covered pages can hold the same
 * texts.
 */
const follow = (phone: Phone, from: string, name: RegExp, to: string) => tapTo(phone, button(phone.route(from), name), to);

/**
 * Callers pass the platform they gave to phone.start, where leaving it out means android. Done
 * closes the sheet, so the control page can be used afterwards.
 */
async function pair(phone: Phone, platform: "android" | "ios") {
  const sheet = phone.route(control).getByRole("dialog");
  await button(sheet, "Pairing").click();
  await allowScanning(phone, platform);
  await expect(sheet).toContainText(/Vornel Brelli Pairing successful.*78%.*74%/);
  await button(sheet, "Done").click();
}

test("the earbuds are added in a colour, light up and ring, and their card is live until the link is lost", async ({ phone, page }) => {
  await phone.start({ user: "13800014201" });
  await phone.switchTab(`/${tab}`);
  await button(phone.route(tab), "ADD").click();
  await tapTo(phone, button(phone.route("pages/index/device-list/device-list"), "Vornel Brelli"), control, inPager);
  // The colour is picked before pairing, and the picture's address has to carry it afterwards.
  await page.getByRole("radio", { name: "Black" }).click();
  await pair(phone, "android");
  await expect(phone.route(control).locator("main img")).toHaveAttribute("src", /black/);

  await page.getByRole("switch", { name: "LED Light Switch" }).click();
  await page.getByRole("switch", { name: "Find the device" }).click();
  await holds(phone, "olbrin", { light: 1, ringing: 1, dualMode: 0 });

  await phone.switchTab(`/${tab}`);
  const card = phone.route(tab).locator(".model-card");
  await expect(card).toHaveText(/Vornel Brelli\s*L\s*78%\s*R\s*74%/);
  // The link is lost while another page covers the tab, so the card must be up to date on return.
  // The exact text leaves no room for old charge levels.
  await phone.open("/pages/about/about");
  await changeDevice(phone, "olbrin", { linked: false });
  await phone.systemBack();
  await expect(card).toHaveText("Vornel Brelli");
});

test("on iOS a key, the EQ and the voice are set, a refusal brings the sheet back, and a reset undoes it all", async ({ phone, page }) => {
  await phone.start({ platform: "ios", user: "13800014202" });
  // The light goes on in the device before the app connects, so the checked switch below shows
  // that the page takes over the device's state.
  await page.evaluate(async () => void ((await globalThis.phone.devices()).olbrin.settings.light = 1));
  await phone.open(`/${control}?modelId=6`);
  await pair(phone, "ios");
  await expect(page.getByRole("switch", { name: "LED Light Switch" })).toBeChecked();

  const keys = `${folder}/olbrin/key-setting`;
  await follow(phone, control, /Touch Controls/, keys);
  await page.getByRole("radio", { name: "Right Earphone" }).click();
  await follow(phone, keys, /Double Tap/, `${folder}/olbrin/key-custom-list`);
  await page.getByRole("radio", { name: "Voice Assistant" }).click();
  await expect(button(phone.route(keys), /Double Tap/)).toContainText("Voice Assistant");
  // Choosing an action closes the list by itself; no Back is needed to reach the keys again.
  await phone.shows(keys);
  await phone.systemBack();

  const eq = "pages/adjust-page/olb-eq-adjust";
  await follow(phone, control, /EQ Adjustment/, eq);
  await button(phone.route(eq), "Rock").click();
  await holds(phone, "olbrin", { keys: [7, 7, 3, 2, 6, 5, 2, 1], eqMode: 2 });
  await phone.systemBack();

  const languages = `${folder}/mossane/language-settings`;
  const prompts = `${folder}/olbrin/voice-custom`;
  await follow(phone, control, /Voice Settings/, languages);
  await page.getByRole("radio", { name: "粵語" }).click();
  await follow(phone, languages, /布蕾麗角色/, prompts);
  // The prompts already follow the selected radio, although nothing has been applied yet.
  await expect(phone.route(prompts)).toContainText(/粵語.*開機\s*系統自檢搞掂晒/);
  await phone.systemBack();
  // The refusal hits the command that Apply sends, and the page then offers pairing again.
  await changeDevice(phone, "olbrin", { refusesNextCommand: true });
  await button(phone.route(languages), "Apply").click();
  await button(phone.route(languages), "Pairing").click();
  await expect(phone.route(languages)).toContainText("Pairing successful");
  // Back closes just the sheet. The second Apply goes through, stores 中文 as language 1 and returns
  // to the control page by itself.
  await phone.systemBack();
  await page.getByRole("radio", { name: "中文" }).click();
  await button(phone.route(languages), "Apply").click();
  await holds(phone, "olbrin", { language: 1 });
  await phone.shows(control);

  const basics = `${folder}/olbrin/basic-settings`;
  await follow(phone, control, /Restore Factory Settings/, basics);
  await expect(phone.route(basics)).toContainText("1.3.8");
  await button(phone.route(basics), "Restore Factory Settings").click();
  await button(page.getByRole("alertdialog"), "Confirm").click();
  await phone.shows(control);
  await expect(phone.route(control)).toContainText("Not Connected");
  // The reset must reach the device too: light and language were 1 and eqMode was 2 before it.
  await holds(phone, "olbrin", { light: 0, language: 0, eqMode: 0 });
});

test("the floating menu is dragged to the other edge, opens towards the middle, and goes with the link", async ({ phone, page }) => {
  await phone.start({ platform: "ios" });
  await phone.open(`/${control}`);
  await pair(phone, "ios");
  const screen = phone.route(control);
  const brelli = button(screen, "Brelli");
  const left = (await screen.boundingBox())!.x;
  // Offsets count from the phone screen's left edge, since the screen may stand anywhere in the
  // browser window.
  const offsetOf = async (name: string) => Math.round((await button(screen, name).boundingBox())!.x - left);

  await brelli.hover();
  await page.mouse.down();
  await page.mouse.move(left + 120, 400, { steps: 4 });
  await page.mouse.up();
  // Let go at 120, the button moves on to rest 10 pixels from the left edge, so the position is
  // polled.
  await expect.poll(() => offsetOf("Brelli")).toBe(10);
  await brelli.click();
  // From the left edge the menu opens to the right, which puts Dialogue at 120.
  await expect.poll(() => offsetOf("Dialogue")).toBe(120);
  // With the menu open, Back closes the menu and leaves the page in front.
  await phone.systemBack();
  await expect(brelli).toHaveAttribute("aria-expanded", "false");

  await brelli.click();
  // Nobody is logged in here, so Translation leads to the login page.
  await follow(phone, control, /Translation/, "pages/front/login");
  await phone.systemBack();
  await changeDevice(phone, "olbrin", { linked: false });
  await expect(screen).toContainText("Not Connected");
  await expect(brelli).toHaveCount(0);
});
