import { showModal, type ModalOptions } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { translate } from ".";

/** A yes-or-no question whose buttons are in the app's language; those of a bare `showModal` are in the system's. */
export const askToConfirm = (question: ModalOptions) =>
  showModal({ confirmText: translate("showToast.confirm"), cancelText: translate("showToast.cancel"), ...question });

/** A modal with one button, titled as a friendly reminder. */
export function showReminder(content: string, confirmText = translate("showToast.confirm")) {
  void showModal({ title: translate("music.friendlyReminder"), content, confirmText, showCancel: false });
}

/** Leads to the system's settings of this app, where a refused permission can be given. */
export async function offerAppSettings(question: ModalOptions) {
  if (await askToConfirm({ confirmText: translate("music.goToSettings"), ...question })) permissions.use().openSettings();
}
