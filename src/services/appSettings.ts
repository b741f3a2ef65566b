import { type ModalOptions, showModal } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { translate } from "@/locale";

/** Leads to the system's settings of this app, where a refused permission can be given. */
export async function offerAppSettings(question: ModalOptions) {
  if (await showModal(question)) permissions.use().openSettings();
}

export const promptAppSettings = () =>
  offerAppSettings({
    title: translate("other.notification"),
    content: translate("other.enablePermissionPrompt"),
    cancelText: translate("other.no"),
    confirmText: translate("other.yes"),
  });
