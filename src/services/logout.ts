import { showModal, showToast } from "@/kit/dialogs";
import { replacePage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { type MessageKey, translate } from "@/locale";
import { clearedByLogout, clearedByRefusedRenewal, clearedSessionKeys } from "@/request/endSession";
import { storage } from "@/storage";
import { forgetCreations, musicCreateStore, mvCreateStore } from "@/store/creation";
import { globalStore } from "@/store/global";
import { pauseMusic } from "./player/controls";

/** Forgets the user on this phone, and puts the login page in place of the current page. The server isn't told. */
export async function logout() {
  forgetCreations();
  storage.remove(...clearedSessionKeys, ...clearedByRefusedRenewal, ...clearedByLogout);
  if (globalStore().playState) pauseMusic();
  await replacePage(pageUrl("pages/front/login", { pageUrl: "mine" }));
}

function logoutWarning(): MessageKey {
  if (musicCreateStore().taskBatch.length > 0) return "other.logoutWithPendingSongs";
  const { mvTaskList, loadingData, storyboardJobs } = mvCreateStore();
  return mvTaskList.length + loadingData.length + storyboardJobs.length > 0 ? "other.MVStoryboardInProgress" : "other.confirmLogout";
}

/** Asks first, and warns of the creations that would be lost. */
export async function confirmLogout() {
  const confirmed = await showModal({
    title: translate("settings.logout"),
    content: translate(logoutWarning()),
    cancelText: translate("other.accidentalAction"),
    confirmText: translate("showToast.confirm"),
  });
  if (!confirmed) return;
  showToast(translate("showToast.loggedOut"));
  await logout();
}
