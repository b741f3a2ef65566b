import { showModal, showToast } from "@/kit/dialogs";
import { permissions, requestPermissions } from "@/kit/permissions";
import { type MessageKey, translate } from "@/locale";

let isOffering = false;

/** Leads to the app's page in the system settings. Several callbacks can report the same trouble; the user is asked once. */
export async function offerBluetoothSettings(title: MessageKey, content: MessageKey = "other.lackBluetoothPermission") {
  if (isOffering) return;
  isOffering = true;
  const confirmed = await showModal({
    title: translate(title),
    content: translate(content),
    confirmText: translate("music.goToSettings"),
    cancelText: translate("showToast.cancel"),
  });
  isOffering = false;
  if (confirmed) permissions.use().openSettings();
}

/** Asks for Android permissions and tells the user of a refusal. True when all are granted. */
export async function askBluetoothPermissions(names: string[]): Promise<boolean> {
  try {
    const { granted } = await requestPermissions(names);
    if (granted.length === names.length) return true;
    void offerBluetoothSettings("other.permissionDenied", "other.permissionDeniedManualGrant");
  } catch (error) {
    console.warn("[bluetooth] the permission request failed", error);
    showToast(translate("other.permissionRequestFailed"));
  }
  return false;
}
