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

/** The order of the popups after the update notice. Those without content are skipped. */
const order: Popup[] = ["notice", "invite", "server"];

/** The popups of a start, one after another and never on top of one another. The first waits until its tab is in front. */
export function usePopupChain(openIfOnTop: OpenIfOnTop) {
  const shown = ref<Popup>();
  const notices = shallowRef<Notice[]>([]);
  const noticeIndex = ref(0);
  const inviteCode = ref("");
  const serverPopup = shallowRef<MainPopupInfo>();
  const updatePopup = shallowRef<MainPopupInfo>(updateNotice());
  /** Present until it has run. */
  let showFirst: (() => void) | undefined;

  const hasContent = (popup: Popup) =>
    ({ update: true, notice: notices.value.length > 0, invite: Boolean(inviteCode.value), server: Boolean(serverPopup.value) })[popup];

  function showAfter(previous?: Popup) {
    shown.value = order.slice(previous ? order.indexOf(previous) + 1 : 0).find(hasContent);
  }

  async function lookForInvite() {
    inviteCode.value = (await checkClipboardInvite()) ?? "";
  }

  async function start() {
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
      return;
    }
    const version = await newerVersion();
    if (version) updatePopup.value = updateNotice(version);
    showFirst = () => {
      showFirst = undefined;
      if (version) shown.value = "update";
      else showAfter();
    };
    openIfOnTop(showFirst);
  }

  /** A later visit of the tab may find an invitation that was copied meanwhile. */
  async function revisit() {
    if (showFirst) openIfOnTop(showFirst);
    const code = await checkClipboardInvite();
    // Don't clear the code of an invitation that is on screen.
    if (!code) return;
    inviteCode.value = code;
    shown.value ??= "invite";
  }

  async function updateClose() {
    shown.value = undefined;
    await lookForInvite();
    showAfter();
  }

  const noticeClose = guardTaps(async () => {
    shown.value = undefined;
    await lookForInvite();
    if (noticeIndex.value + 1 >= notices.value.length) {
      showAfter("notice");
      return;
    }
    setTimeout(() => {
      noticeIndex.value += 1;
      shown.value = "notice";
    }, 400);
  }, 300);

  const inviteClose = guardTaps(() => showAfter("invite"), 300);

  function serverClose() {
    shown.value = undefined;
  }

  const notice = computed(() => notices.value[noticeIndex.value]);
  return { shown, notice, inviteCode, serverPopup, updatePopup, start, revisit, updateClose, noticeClose, inviteClose, serverClose };
}
