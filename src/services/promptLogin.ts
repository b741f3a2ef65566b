import { showModal, showToast } from "@/kit/dialogs";
import { openPage } from "@/kit/pages";
import { translate } from "@/locale";
import { clearedSessionKeys } from "@/request/endSession";
import { storage } from "@/storage";

/** Explains that an action needs a user, and leads to the login page if the user wants. */
export async function promptLogin() {
  const confirmed = await showModal({
    title: translate("other.loginPrompt"),
    content: translate("other.loginExpiredPrompt"),
    cancelText: translate("other.needMoreTime"),
    confirmText: translate("auth.toLogin"),
  });
  if (!confirmed) return;
  storage.remove(...clearedSessionKeys);
  void openPage("/pages/front/login");
  setTimeout(() => showToast(translate("other.notLoggedIn")), 500);
}
