import { ADAPTER_NOT_AVAILABLE, ADAPTER_NOT_INITIALISED, systemBluetooth } from "@/kit/bluetooth";
import { showToast } from "@/kit/dialogs";
import { requestPermissions } from "@/kit/permissions";
import { type MessageKey, translate } from "@/locale";
import { offerAppSettings } from "@/locale/modals";

/** What Android needs for finding a device and connecting to it. */
export const SCAN_PERMISSIONS = ["BLUETOOTH_CONNECT", "BLUETOOTH", "BLUETOOTH_ADMIN", "BLUETOOTH_SCAN", "ACCESS_FINE_LOCATION"].map(
  (name) => `android.permission.${name}`,
);

let isOffering = false;

/** Offers the app's settings. Several callbacks can report the same trouble; the user is asked once. */
export async function offerPermissionSettings(
  title: MessageKey,
  content: MessageKey = "other.lackBluetoothPermission",
  confirm: MessageKey = "music.goToSettings",
) {
  if (isOffering) return;
  isOffering = true;
  await offerAppSettings({ title: translate(title), content: translate(content), confirmText: translate(confirm) });
  isOffering = false;
}

/** Asks for Android permissions and tells the user of a refusal. True when all are granted. */
export async function askBluetoothPermissions(names: string[]): Promise<boolean> {
  try {
    if (await requestPermissions(names)) return true;
    void offerPermissionSettings("other.permissionDenied", "other.permissionDeniedManualGrant");
  } catch (error) {
    console.warn("[bluetooth] the permission request failed", error);
    showToast(translate("other.permissionRequestFailed"));
  }
  return false;
}

/** The same on iOS, which asks by itself when the adapter is opened. */
export async function openBluetoothAdapter(): Promise<boolean> {
  try {
    await systemBluetooth.use().openAdapter();
    return true;
  } catch (error) {
    const code = (error as { code?: number })?.code;
    if (code === ADAPTER_NOT_INITIALISED || code === ADAPTER_NOT_AVAILABLE) {
      void offerPermissionSettings("other.permissionDenied", "other.btPermDenied", "showToast.confirm");
    } else showToast(translate("other.permissionRequestFailed"));
    return false;
  }
}
