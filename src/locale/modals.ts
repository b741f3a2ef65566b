import { showModal, type ModalOptions } from "@/kit/dialogs";
import { translate } from ".";

/** A yes-or-no question whose buttons are in the app's language; those of a bare `showModal` are in the system's. */
export const askToConfirm = (question: ModalOptions) =>
  showModal({ confirmText: translate("showToast.confirm"), cancelText: translate("showToast.cancel"), ...question });

/** A modal with one button, titled as a friendly reminder. */
export function showReminder(content: string, confirmText = translate("showToast.confirm")) {
  void showModal({ title: translate("music.friendlyReminder"), content, confirmText, showCancel: false });
}
