/*
 * Follows a Bluetooth headset through the popup on its control page, which asks for permission,
 * scans, pairs and reports the battery. One test changes settings and looks for them again after a
 * reload and a reset; the other starts from a refused permission and then loses the link. The page
 * and the state of the simulated headset are checked side by side, and a lost link must end at the
 * second headset, told apart by its name and battery level.
 */
import { changeDevice, dragBand, holds } from "./devices";
import { allowScanning } from "./headset";
import { type Phone, answerPermission, button, expect, test } from "./phone";

const control = "pages/vornel/bluetooth-headset/ruv-desmaq/control";

const popupOf = (phone: Phone) => phone.route(control).getByRole("dialog", { name: /Desmaq/ });

/**
 * The default pattern wants "Pairing successful" right after the name, so it can't match "R.U.V
 * Desmaq 2". Scanning and pairing get 15 seconds, more than an expectation has by default.
 */
async function finishPairing(phone: Phone, result = /R\.U\.V Desmaq Pairing successful\s*67%/) {
  await expect(popupOf(phone)).toContainText(result, { timeout: 15_000 });
  await button(popupOf(phone), "Done").click();
}

test("the stronger headset is connected and tuned, found again after a restart, and reset", async ({ phone, page }) => {
  const screen = phone.route(control);
  await phone.start();
  await phone.open(`/${control}`);
  await allowScanning(phone, "android");
  await finishPairing(phone);

  await page.getByRole("radio", { name: "Custom" }).click();
  await dragBand(screen, "1k", 2.5);
  await page.mouse.up();
  // The drag to 2.5 dB ends at 3, on the headset as on the slider; 1k is the sixth of ten bands.
  await holds(phone, "desmaq", { eqMode: 32, gains: [0, 0, 0, 0, 0, 3, 0, 0, 0, 0] });
  await expect(page.getByRole("slider", { name: "1k" })).toHaveAttribute("aria-valuenow", "3");
  await page.getByRole("radio", { name: "Game Mode" }).click();
  await holds(phone, "desmaq", { workMode: 1, eqMode: 1 });
  await expect(screen).not.toContainText("EQ Presets");

  await page.reload();
  await button(page.locator("#screen"), "Equipment").waitFor();
  await phone.open(`/${control}`);
  // The permissions given before the reload still hold, so pairing finishes without asking again.
  await finishPairing(phone);
  await expect(page.getByRole("radio", { name: "Game Mode" })).toBeChecked();

  await button(screen, /Restore Factory Settings/).click();
  await button(screen, "Confirm").click();
  await expect(popupOf(phone)).toContainText("Tap the button below");
  await holds(phone, "desmaq", { workMode: 0 });
  // The first step back closes the popup and leaves the control page open, where the default
  // preset is checked next.
  await phone.systemBack();
  await expect(popupOf(phone)).toBeHidden();
  await expect(page.getByRole("radio", { name: "Popular" })).toBeChecked();
});

test("on iOS a refused permission ends the attempt, and a lost link starts a scan that takes the other headset", async ({
  phone,
  page,
}) => {
  await phone.start({ platform: "ios" });
  await phone.open(`/${control}`);
  await answerPermission(phone, "Refuse");
  await button(page.getByRole("alertdialog"), "Cancel").click();
  // The popup drops a start that comes within 500 ms of its last one.
  await button(popupOf(phone), "Go to Connect").click({ delay: 500 });
  await allowScanning(phone, "ios");
  await expect(popupOf(phone)).toContainText("67%", { timeout: 15_000 });

  // "Done" hasn't been tapped yet, so the popup is still open and shows the new attempt. It tries
  // the lost headset first and then takes the one in reach.
  await changeDevice(phone, "desmaq", { inReach: false });
  await expect(popupOf(phone)).toContainText("Pairing with R.U.V Desmaq...");
  await finishPairing(phone, /R\.U\.V Desmaq 2 Pairing successful\s*24%/);
});
