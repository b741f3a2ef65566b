/*
 * Takes the Mossane headset's pairing and control pages through connecting, lost links, refusals
 * and stacked sheets on both platforms. The tests change the simulated phone or headset first,
 * then act on the page, and compare the page with the settings that the headset itself holds.
 * Those two can differ on purpose: after a failed command the page keeps the user's choice until a
 * new connection reads the headset again.
 */
import { changeMossane, connectMossane, controlRoute, mossane, pairingRoute } from "./headset";
import { type Phone, answerPermission, expect, test } from "./phone";

/**
 * The same route can be open twice, so the last match is taken, which is the page on top.
 */
const button = (phone: Phone, route: string, name: string | RegExp) => phone.route(route).last().getByRole("button", { name });
const sheetOf = (phone: Phone, route: string) => phone.route(route).last().getByRole("dialog");
/**
 * Writes the Android and the iOS permission at once, so the same call serves tests on either
 * platform. The page then connects without asking.
 */
const grant = (phone: Phone) =>
  phone.page.evaluate(() => void (globalThis.phone.state.permissions = { "android.permission.BLUETOOTH_CONNECT": 1, Bluetooth: 1 }));
const switchBluetooth = (phone: Phone, on: boolean) => phone.page.evaluate((on) => void (globalThis.phone.state.bluetoothOn = on), on);

test("a Mossane connects on Android, enters the history and takes its settings", async ({ phone, page }) => {
  await phone.start({ user: "13800013001" });
  await phone.open(`/${controlRoute}?modelId=3`);
  await expect(phone.route(controlRoute)).toContainText("Not Connected");
  await phone.systemBack();
  await connectMossane(phone);
  await expect(phone.route(controlRoute)).toContainText(/L\s*86%\s*R\s*82%.*Connected Successfully.*Mossane TWS/);

  await page.getByRole("radio", { name: "Transparency" }).click();
  await page.getByRole("switch").click();
  await button(phone, controlRoute, "Find the device").click();
  // Polled because the taps return before the headset has taken the commands. The ring counter
  // must be exactly 1.
  await expect.poll(async () => (await mossane(phone)).settings).toMatchObject({ transparency: 1, dualMode: 1, timesRung: 1 });
  // Matching an array also compares its length, so the history must hold this one entry and no
  // second one.
  await expect.poll(async () => (await phone.ask("/connect/history/app/list")).rows).toMatchObject([{ modelId: 3 }]);
});

test("on iOS the search list goes on searching until the headset is in reach, and connects it", async ({ phone }) => {
  await phone.start({ platform: "ios" });
  await changeMossane(phone, { inReach: false });
  await phone.open(`/${pairingRoute}`);
  await expect(sheetOf(phone, pairingRoute)).toContainText("Searching for device");
  await answerPermission(phone, "Allow");
  await expect(sheetOf(phone, pairingRoute)).toContainText("Vornel Tiravo");
  // Checked after the Tiravo is listed, which shows that the search has delivered results. On an
  // empty list the absence of the Mossane would prove nothing.
  await expect(sheetOf(phone, pairingRoute)).not.toContainText("Mossane");

  // Nothing on the page is tapped in between: the search that is still running has to find the
  // headset.
  await changeMossane(phone, { inReach: true });
  await button(phone, pairingRoute, /Mossane TWS/).click();
  await expect(phone.route(pairingRoute)).toContainText(/Mossane TWS Pairing successful.*86%.*82%/);
  await expect(sheetOf(phone, pairingRoute)).toBeHidden();
  await button(phone, pairingRoute, "Done").click();
  await phone.shows(controlRoute);
});

// Makes one test for each trouble. The first refuses a single command, the second drops the link.
for (const [trouble, change] of Object.entries({ "a refused command": { refusesNextCommand: true }, "a lost link": { linked: false } })) {
  test(`after ${trouble} the sheet returns and connects again`, async ({ phone, page }) => {
    await phone.start();
    await connectMossane(phone);
    await changeMossane(phone, change);
    await page.getByRole("radio", { name: "Transparency" }).click();
    await expect(sheetOf(phone, controlRoute)).toContainText("No Device Connected");
    await expect(page.getByRole("radio", { name: "Transparency" })).toBeChecked();
    // The page shows Transparency as chosen while the headset still holds 0. After the new
    // connection below, the page has to fall back to "standard".
    expect((await mossane(phone)).settings.transparency).toBe(0);

    await button(phone, controlRoute, "Go to Connect").click();
    await expect(sheetOf(phone, controlRoute)).toBeHidden();
    await expect(page.getByRole("radio", { name: "standard" })).toBeChecked();
  });
}

test("a covered page opens its sheet when the user is back, and back closes a sheet before its page", async ({ phone, page }) => {
  await phone.start();
  await phone.open(`/${controlRoute}`);
  // Opened twice so that one copy covers the other. The switch is tapped in the upper one with no
  // headset connected, and just one sheet may then be visible.
  await phone.open(`/${controlRoute}`);
  await expect(phone.route(controlRoute).first()).toHaveClass(/covered/);
  await phone.route(controlRoute).last().getByRole("switch").click();
  await expect(page.locator("[role=dialog]:visible")).toHaveCount(1);

  await phone.systemBack();
  await expect(page.locator("[role=dialog]:visible")).toHaveCount(0);
  // The first back closed the sheet, this one closes its page, and the lower copy then shows its
  // own sheet.
  await phone.systemBack();
  await expect(phone.route(controlRoute)).toHaveCount(1);
  await expect(sheetOf(phone, controlRoute)).toBeVisible();
});

test("the sheet on iOS connects through its search list, and both close", async ({ phone, page }) => {
  await phone.start({ platform: "ios" });
  await grant(phone);
  await phone.open(`/${controlRoute}`);
  await page.getByRole("switch").click();
  await button(phone, controlRoute, "Go to Connect").click();
  await button(phone, controlRoute, /Mossane TWS/).click();
  await expect(phone.route(controlRoute)).toContainText("86%");
  await expect(page.locator("[role=dialog]:visible")).toHaveCount(0);
});

test("a refused permission, Bluetooth that is off and a headset out of reach each leave the page usable", async ({ phone, page }) => {
  const dialog = page.getByRole("alertdialog");
  const connect = button(phone, pairingRoute, "Go to Connect");
  /** The button drops taps for half a second. */
  const tapConnect = () => connect.click({ delay: 500 });
  await phone.start();
  await phone.open(`/${pairingRoute}`);
  await answerPermission(phone, "Refuse");
  await expect(dialog).toContainText("Permission denied");
  await dialog.getByRole("button", { name: "Cancel" }).click();

  await grant(phone);
  await changeMossane(phone, { inReach: false });
  await tapConnect();
  await expect(phone.toast()).toHaveText("Connection Failed");

  await switchBluetooth(phone, false);
  // Closes the dialog left by the failed connection, which would otherwise be in the way of the
  // next tap.
  await dialog.getByRole("button", { name: "Cancel" }).click();
  await tapConnect();
  await expect(dialog).toContainText("Bluetooth permission not granted");
  await dialog.getByRole("button", { name: "Cancel" }).click();

  await switchBluetooth(phone, true);
  await changeMossane(phone, { inReach: true });
  // The page has stayed open through all three failures, and the same button must now succeed.
  await tapConnect();
  await expect(phone.route(pairingRoute)).toContainText("Pairing successful");
});
