import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import { isIOS } from "@/kit/system";
import { usbManager } from "@/kit/usb";
import { translate } from "@/locale";

/** The mask ends after this many ms, also while the user is still being asked. */
const maskTime = 2000;

/** Asks for the first attached USB device. Answers false when there is none, and rejects when the user refuses. */
export async function getUsbPermission(): Promise<boolean> {
  if (isIOS()) return true;
  showLoading(translate("other.connecting"));
  const maskTimer = setTimeout(hideLoading, maskTime);
  try {
    const manager = await usbManager.use().open();
    const [device] = manager.attachedDevices();
    if (!device) {
      showToast(translate("other.usbDeviceNotFound"));
      return false;
    }
    if (manager.hasPermission(device) || (await manager.requestPermission(device))) return true;
    throw new Error("USB permission denied");
  } finally {
    clearTimeout(maskTimer);
    hideLoading();
  }
}
