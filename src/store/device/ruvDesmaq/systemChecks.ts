import { systemBluetooth } from "@/kit/bluetooth";
import { guardTopPage } from "@/kit/pages";
import { requestPermissions } from "@/kit/permissions";
import { isIOS, systemInfo } from "@/kit/system";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { SCAN_PERMISSIONS } from "../bluetoothPermissions";
import type { Session } from "./session";

/** Rejects unless the app may scan and connect. The user is shown no message. */
export async function ensureBluetoothPermissions() {
  if (isIOS()) return systemBluetooth.use().openAdapter();
  if (!(await requestPermissions(SCAN_PERMISSIONS))) throw new Error("permission denied");
}

/** A phone that can't be asked counts as switched on: the attempt will tell. */
async function isBluetoothOn(): Promise<boolean> {
  try {
    const bluetooth = systemBluetooth.use();
    const opens = () =>
      bluetooth.openAdapter().then(
        () => true,
        () => false,
      );
    return (!isIOS() || (await opens())) && (await bluetooth.isEnabled());
  } catch {
    return true;
  }
}

export function createSystemChecks({ logControl }: Session) {
  async function checkSystemBluetoothEnabled() {
    const isOn = await isBluetoothOn();
    logControl("checkSystemBluetoothEnabled", { platform: systemInfo().platform }, isOn);
    return isOn;
  }

  function openSystemBluetoothSettings() {
    try {
      systemBluetooth.use().openSettings();
    } catch (error) {
      console.warn("[ruvDesmaq] the Bluetooth settings could not be opened", error);
    }
  }

  async function offerBluetoothSettings() {
    const isConfirmed = await askToConfirm({
      title: translate("other.noDeviceConnected"),
      content: translate("other.goToBluetoothSettings"),
      confirmText: translate("music.goToSettings"),
    });
    if (isConfirmed) openSystemBluetoothSettings();
  }

  /** Whether Bluetooth is on. When it isn't, the user is offered the settings, and the answer doesn't wait for the choice. */
  async function ensureSystemPairedBeforeConnect() {
    const openIfOnTop = guardTopPage();
    if (await checkSystemBluetoothEnabled()) return true;
    void openIfOnTop(offerBluetoothSettings);
    return false;
  }

  return { checkSystemBluetoothEnabled, openSystemBluetoothSettings, ensureSystemPairedBeforeConnect };
}
