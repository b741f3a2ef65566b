import type { Devices } from "../src/simulator/devices";
import { changeDevice, deviceState } from "./devices";
import { type Phone, answerPermission, expect } from "./phone";

export const pairingRoute = "pages/vornel/bluetooth-headset/mossane/bluetooth";
export const controlRoute = "pages/vornel/bluetooth-headset/mossane/control";

/** What the simulated Mossane holds now. */
export const mossane = (phone: Phone) => deviceState(phone, "mossane");

/** Sets its switches, as the panel does. */
export const changeMossane = (phone: Phone, change: Partial<Devices["mossane"]>) => changeDevice(phone, "mossane", change);

/** Connects an Android phone in English, where granting the permission starts the connection, and opens the control page. */
export async function connectMossane(phone: Phone) {
  await phone.open(`/${pairingRoute}`);
  await answerPermission(phone, "Allow");
  await expect(phone.route(pairingRoute)).toContainText("86%");
  await phone.route(pairingRoute).getByRole("button", { name: "Done" }).click();
  await phone.shows(controlRoute);
}

/** Grants all that a scan needs: iOS asks once, Android for two Bluetooth permissions and the location. */
export async function allowScanning(phone: Phone, platform: "android" | "ios") {
  for (const name of platform === "ios" ? ["use Bluetooth"] : ["connect to Bluetooth", "find Bluetooth", "your location"]) {
    await phone.page.locator("#system [role$=dialog]", { hasText: name }).getByRole("button", { name: "Allow" }).click();
  }
}
