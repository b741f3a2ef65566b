/*
 * Plays the phone's side of Bluetooth: the permission, the on/off switch and the system's adapter
 * calls. The permission and the switch live in `phone`, which everything here reads afresh on each
 * call. `bluetoothTrouble` turns them into the event that a plugin reports, while the installed
 * `openAdapter` throws a code for the same two conditions.
 */
import { ADAPTER_NOT_AVAILABLE, ADAPTER_NOT_INITIALISED, systemBluetooth } from "@/kit/bluetooth";
import { BLUETOOTH_OFF, BLUETOOTH_UNAUTHORIZED, type PluginEvent } from "@/kit/headsetPlugin";
import { permissions } from "@/kit/permissions";
import { phone } from "../phone";
import { systemText } from "../language";
import { askSystem } from "../systemSheet";

/** What talking to a paired device takes. */
export const bluetoothPermission = () => (phone.platform === "ios" ? "Bluetooth" : "android.permission.BLUETOOTH_CONNECT");

let question: Promise<unknown> | undefined;

/** iOS asks by itself when an app first uses Bluetooth; on Android the app has to ask. */
export async function askOnFirstUse() {
  if (phone.platform !== "ios") return;
  // Callers that arrive while a request is open wait for the same promise, so one request serves
  // them all. It is cleared after the answer, and a later call requests again.
  question ??= permissions.use().request(bluetoothPermission());
  await question;
  question = undefined;
}

/** The event that tells why Bluetooth can't be used now, if it can't. */
export function bluetoothTrouble(): PluginEvent | undefined {
  // The permission comes before the switch: with both missing, the permission is what gets
  // reported. Any state but 1 counts as not granted.
  if (phone.permissions[bluetoothPermission()] !== 1) {
    return phone.platform === "ios"
      ? { success: false, type: "bluetoothDisabled", message: BLUETOOTH_UNAUTHORIZED }
      : { success: false, type: "permissionDenied", data: [bluetoothPermission()] };
  }
  return phone.bluetoothOn ? undefined : { success: false, type: "bluetoothDisabled", message: BLUETOOTH_OFF };
}

export function installBluetooth() {
  systemBluetooth.install({
    async openAdapter() {
      await askOnFirstUse();
      // Read after the question has been answered, so that a permission granted just now counts.
      if (phone.permissions[bluetoothPermission()] !== 1) throw { code: ADAPTER_NOT_INITIALISED };
      if (!phone.bluetoothOn) throw { code: ADAPTER_NOT_AVAILABLE };
    },
    isEnabled: async () => phone.bluetoothOn,
    async openSettings() {
      const switched = await askSystem({
        kind: "dialog",
        title: systemText("Bluetooth settings", "蓝牙设置"),
        text: phone.bluetoothOn ? systemText("Bluetooth is on.", "蓝牙已打开。") : systemText("Bluetooth is off.", "蓝牙已关闭。"),
        options: [
          {
            label: phone.bluetoothOn ? systemText("Switch off", "关闭蓝牙") : systemText("Switch on", "打开蓝牙"),
            value: 1,
            tone: "primary",
          },
          { label: systemText("Close", "返回"), value: 0 },
        ],
        cancelValue: 0,
      });
      // "Close" and a cancelled dialog both give 0 and change nothing.
      if (switched) phone.bluetoothOn = !phone.bluetoothOn;
    },
  });
}
