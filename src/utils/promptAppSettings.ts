import { showModal } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { translate } from "@/locale";

/** Leads to the system's settings of this app, where a refused permission can be given. */
export async function promptAppSettings() {
  const confirmed = await showModal({
    title: translate("other.notification"),
    content: translate("other.enablePermissionPrompt"),
    cancelText: translate("other.no"),
    confirmText: translate("other.yes"),
  });
  if (confirmed) permissions.use().openSettings();
}
