/*
 * Decides which popup of a tab is open, one at a time in a fixed order. `start` gathers the
 * contents and puts the chain at its beginning; closing a popup before the last moves `waiting`
 * on, and `showWaiting` opens the next entry that has content, provided the tab is in front.
 * `waiting` remembers a place that couldn't be used yet, so that `revisit` can pick it up.
 */
import { computed, ref, shallowRef } from "vue";
import { type MainPopupInfo, updateNotice } from "@/components/main-popup/mainPopupInfo";
import type { OpenIfOnTop } from "@/kit/pages";
import { systemInfo } from "@/kit/system";
import { locale } from "@/locale";
import type { Notice } from "@api/announcements";
import { getNotices, getPopupConfig } from "@/request/announcements";
import { newerVersion } from "@/services/updates/appUpdate";
import { userStore } from "@/store/user";
import { guardTaps } from "@/utils/guardTaps";
import { checkClipboardInvite } from "./inviteCode";

type Popup = "update" | "notice" | "invite" | "server";

const order: Popup[] = ["update", "notice", "invite", "server"];

/** The popups of a start, one after another and never on top of one another. Each waits until its tab is in front. */
export function usePopupChain(openIfOnTop: OpenIfOnTop) {
  const shown = ref<Popup>();
  /** Resolves once the start knows what there is. Nothing shows before. */
  let started = Promise.resolve();
  /** Where the order goes on; undefined when nothing waits. */
  let waiting: Popup | undefined;
  const notices = shallowRef<Notice[]>([]);
  const noticeIndex = ref(0);
  const notice = computed(() => notices.value[noticeIndex.value]);
  const inviteCode = ref("");
  const serverPopup = shallowRef<MainPopupInfo>();
  const updatePopup = shallowRef<MainPopupInfo>();
  const contents = { update: updatePopup, notice, invite: inviteCode, server: serverPopup };

  function showWaiting() {
    openIfOnTop(() => {
      // Reached only on a tab in front. Otherwise `waiting` survives for `revisit`; a second call
      // after an opening finds it undefined and leaves `shown` alone.
      if (!waiting) return;
      // The search includes `waiting` itself and skips empty entries: from "notice" with no
      // notices and no code it goes to "server", and with nothing left `shown` is undefined.
      shown.value = order.slice(order.indexOf(waiting)).find((popup) => contents[popup].value);
      waiting = undefined;
    });
  }

  function goOnWith(popup: Popup) {
    shown.value = undefined;
    waiting = popup;
    showWaiting();
  }

  async function lookForInvite() {
    inviteCode.value = (await checkClipboardInvite()) ?? "";
  }

  async function load() {
    try {
      await lookForInvite();
      if (userStore().userIpCountry === "CN") {
        const appChannel = locale.value === "zh-Hans" ? "1" : "2";
        const popup = await getPopupConfig({ platform: "0", appChannel, appVersion: systemInfo().appVersion });
        serverPopup.value = popup.data || undefined;
      }
      notices.value = (await getNotices()).rows ?? [];
    } catch (error) {
      console.warn("[landing] no popups at this start", error);
      // Leaves `waiting` as it is, so this start opens nothing; an invitation can still open at a
      // later visit.
      return;
    }
    const version = await newerVersion();
    if (version) updatePopup.value = updateNotice(version);
    goOnWith("update");
  }

  const start = () => (started = load());

  /** A later visit of the tab may find an invitation that was copied meanwhile. */
  async function revisit() {
    if (shown.value) return;
    // Read before waiting for the start, so that a code copied meanwhile is there when the start
    // chooses its first popup.
    await lookForInvite();
    await started;
    if (inviteCode.value && !shown.value) waiting ??= "invite";
    showWaiting();
  }

  async function updateClose() {
    shown.value = undefined;
    await lookForInvite();
    goOnWith("notice");
  }

  const noticeClose = guardTaps(async () => {
    shown.value = undefined;
    await lookForInvite();
    noticeIndex.value += 1;
    if (!notice.value) return goOnWith("invite");
    // Set before the timer: a visit within the 400 ms may open the notice early, and the timer
    // then finds nothing waiting.
    waiting = "notice";
    setTimeout(showWaiting, 400);
  }, 300);

  const inviteClose = guardTaps(() => goOnWith("server"), 300);

  function serverClose() {
    shown.value = undefined;
  }

  return { shown, notice, inviteCode, serverPopup, updatePopup, start, revisit, updateClose, noticeClose, inviteClose, serverClose };
}
