/*
 * Checks how a speaker is bound to an account, by scanned text or by camera, and how it is
 * unbound. The tests work on two sides at once: the app's own pages, and a panel beside them that
 * creates speakers and shows whose they are. A speaker is created in the panel first, then scanned
 * in the app, and the panel's selected option or the app's list confirms the result. The camera
 * fails by default, and one test replaces it with a stream of its own.
 */
import type { Page } from "@playwright/test";
import { button, expect, inPager, tapTo, test } from "./phone";

const tabRoute = "pages/acoustic/index";
const listRoute = "pages/index/device-list/device-list";
const mainRoute = "pages/acoustic/acoustic";
const bindingRoute = "pages/index/audio/device-connect/device-connect";

test.use({ viewport: { width: 1280, height: 900 } });

/** The browser's fake camera shows no code, and searching its frames is slow. */
test.beforeEach(({ page }) =>
  page.addInitScript(() => (navigator.mediaDevices.getUserMedia = () => Promise.reject(new Error("No camera")))),
);

async function openSpeakerSection(page: Page) {
  const section = page.locator(".panel > details", { hasText: /^Speaker/ });
  // The click toggles the section, so a second call on the same page would close it again.
  await section.locator("summary").click();
  return section;
}

test("a speaker is added by its code, opens from the devices tab and is unbound; wrong codes are refused", async ({ phone, page }) => {
  await phone.start({ platform: "ios", user: "13800019101" });
  const panel = await openSpeakerSection(page);
  await button(panel, "New").click();
  await page.getByRole("button", { name: "Equipment" }).click();
  await tapTo(phone, button(phone.route(tabRoute), "ADD"), listRoute);
  await page.getByRole("tab", { name: "Tessary" }).click();
  await expect(button(phone.route(listRoute), "Tessary Q8")).toBeInViewport({ ratio: 1 });

  // The accepted case has to come last: it leads on to the main page, while the two refusals leave
  // the list open for the next round.
  for (const [text, answer] of [
    ["https://example.com", "No device detected. Please try again."],
    ['{"deviceId":"Q8-3003"}', "This speaker is bound to another account"],
    ["", "Bound successfully"],
  ] as const) {
    await panel.getByLabel("Scanned text").fill(text);
    await button(phone.route(listRoute), "Tessary Q8").click(inPager);
    await page.getByRole("button", { name: "Scan the panel's code" }).click();
    await expect(phone.toast()).toHaveText(answer);
  }
  await phone.shows(mainRoute);
  // The panel tells the owner independently of the app's pages, so this checks the binding itself
  // and not just the message.
  await expect(panel.locator("option:checked")).toContainText("yours");

  await phone.switchTab(`/${tabRoute}`);
  await tapTo(phone, button(phone.route(tabRoute), "Tessary Q8"), mainRoute);
  await phone.open(`/${bindingRoute}`);
  await expect(phone.route(bindingRoute)).toContainText("Device：Tessary Q8");
  await button(phone.route(bindingRoute), "Unbind").click();
  await page.getByRole("button", { name: "Confirmation" }).click();
  await expect(button(phone.route(bindingRoute), "Bind")).toBeVisible();
  await expect(panel.locator("option:checked")).toContainText("unbound");
});

test("the camera reads the panel's QR code and is switched off afterwards", async ({ phone, page }) => {
  await phone.start({ user: "13800019102" });
  const panel = await openSpeakerSection(page);
  await button(panel, "New").click();
  // The new speaker must be selected before its picture is taken, or the canvas could show the
  // code of another one.
  await expect(panel.locator("option").last()).toHaveJSProperty("selected", true);
  // A stream can't be sent to the test as JSON, so a handle keeps it in the browser for the later
  // check. The canvas is redrawn every 100 ms because a captured canvas gives new frames only when
  // it is painted. The assignment replaces the rejecting camera and lasts until the page is loaded
  // again.
  const camera = await panel.getByAltText("The speaker's QR code").evaluateHandle((code: HTMLImageElement) => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 400, height: 400 });
    setInterval(() => canvas.getContext("2d")!.drawImage(code, 0, 0, 400, 400), 100);
    const stream = canvas.captureStream();
    navigator.mediaDevices.getUserMedia = async () => stream;
    Object.assign(globalThis.phone.state.permissions, { "android.permission.CAMERA": 1, "android.permission.READ_MEDIA_IMAGES": -1 });
    return stream;
  });

  await phone.open("/pages/acoustic/bound-list");
  await button(phone.route("pages/acoustic/bound-list"), "ADD").click();
  await phone.shows(mainRoute);
  // A stream is inactive once all its tracks have ended, so this fails if the scanner closes
  // without stopping the camera.
  expect(await camera.evaluate((stream) => stream.active)).toBe(false);
  await phone.systemBack();
  await expect(button(phone.route("pages/acoustic/bound-list"), /Tessary Q8/)).toBeVisible();
});

test("a double tap on the scanner's close button doesn't leave the page", async ({ phone, page }) => {
  await page.setViewportSize({ width: 375, height: 812 });
  await phone.start({ platform: "ios" });
  await phone.open(`/${bindingRoute}`);
  await button(phone.route(bindingRoute), "Bind").click();
  // The first click closes the dialog, so the second can land on whatever lies beneath it. The
  // binding page must still be shown afterwards.
  await button(page.getByRole("dialog"), "Cancel").dblclick();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await phone.shows(bindingRoute);
});
