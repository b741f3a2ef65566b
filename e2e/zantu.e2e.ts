/*
 * Drives the Zantu adapter's pages in two browser tests, one as an Android phone and one as an
 * iPhone. Each test starts with its own user, connects the adapter, changes settings through the
 * page and checks with `holds` what the device then has. It then puts the adapter out of reach
 * with `changeDevice`, so that the next tap on a setting has to bring up the connect dialog. The
 * steps build on the state left by earlier ones, so their order matters.
 */
import { changeDevice, holds } from "./devices";
import { answerPermission, button, expect, tapTo, test } from "./phone";

const connect = "pages/vornel/usb/zantu/bluetooth";
const control = "pages/vornel/usb/zantu/control";
const eq = "pages/adjust-page/zantu-eq-adjust";

test("on Android the adapter is allowed, takes its settings and is missed once unplugged", async ({ phone, page }) => {
  await phone.start({ user: "13800014101" });
  await phone.open(`/${connect}`);
  await button(phone.route(connect), "Connect Device").click();
  await answerPermission(phone, "Allow");
  await phone.shows(control);
  // Zero matches means the connect page is gone from the document, not just covered by the control
  // page.
  await expect(phone.route(connect)).toHaveCount(0);

  await page.getByRole("radio", { name: "Bass Boost" }).click();
  await page.getByRole("switch").click();
  await phone
    .route(control)
    .getByRole("slider", { name: "MIC Volume" })
    .click({ position: { x: 190, y: 16 } });
  await holds(phone, "zantu", { soundMode: 2, noiseReduction: 1, micVolume: 3 });

  await changeDevice(phone, "zantu", { inReach: false });
  await page.getByRole("radio", { name: "Normal mode" }).click();
  await button(phone.route(control).getByRole("dialog"), "Connect Device").click();
  await expect(page.getByText("No USB device detected")).toBeVisible();
  await phone.systemBack();
  // The device last held sound mode 2, yet the page keeps the choice made while it was out of
  // reach.
  await expect(page.getByRole("radio", { name: "Normal mode" })).toBeChecked();
});

test("on iOS a control page connects without the connect page, and a preset becomes a sound mode", async ({ phone }) => {
  await phone.start({ platform: "ios", user: "13800014102" });
  await phone.open(`/${control}?modelId=7`);
  const sheet = phone.route(control).getByRole("dialog");
  await button(sheet, "Connect Device").click();
  await button(sheet, "Done").click();
  await tapTo(phone, button(phone.route(control), /EQ Adjustment/), eq);
  await phone
    .route(eq)
    .getByText(/Footstep/)
    .first()
    .click();
  await holds(phone, "zantu", { soundMode: 6 });

  await changeDevice(phone, "zantu", { inReach: false });
  await phone.route(eq).getByText(/Bass/).first().click();
  const lost = phone.route(eq).getByRole("dialog");
  await expect(lost).toBeVisible();
  await changeDevice(phone, "zantu", { inReach: true });
  await button(lost, "Connect Device").click();
  // Reconnecting from the dialog has to close the equaliser page and uncover the one control page,
  // not stack a second.
  await expect(phone.route(eq)).toHaveCount(0);
  await expect(phone.route(control)).toHaveCount(1);

  await phone.switchTab("/pages/acoustic/index");
  await expect(button(phone.route("pages/acoustic/index"), /Zantu/)).toContainText("Connected");
  // An array in `toMatchObject` must match in length too, so connecting twice may leave only one
  // history entry.
  expect((await phone.ask("/connect/history/app/list")).rows).toMatchObject([{ modelId: 7 }]);
});
