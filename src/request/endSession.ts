import { without } from "es-toolkit";
import { replacePage, topRoute } from "@/kit/pages";
import { startPages } from "@/routes";
import { type StorageKey, storage } from "@/storage";

/** What goes when a session ends, in this order. */
export const clearedSessionKeys = [
  "userInfo",
  "user-id",
  "refresh_token",
  "task-batch",
  "de-id",
  "point",
  "schedule",
  "musicPath",
  "musicListData",
  "musicListtype",
  "lyrics",
  "musicUrl",
  "musicInfo",
  "dailyMusicReward",
] as const satisfies StorageKey[];

/** What a refused renewal takes along as well. */
export const clearedByRefusedRenewal = ["randomArray", "listeningMode", "mv-task-list", "loadingData"] as const satisfies StorageKey[];

/** What a log-out takes along besides all of the above. The last earphone design holds its owner's phone number and pictures. */
export const clearedByLogout = ["eqDeviceList", "order-param", "custom-info"] as const satisfies StorageKey[];

/** What else goes when another user logs in than the one whose session has ended. */
export const clearedForAnotherUser = [
  "audio_bluetooth_name",
  "audio_bluetooth_connected_name",
  "order-param",
  "custom-info",
] as const satisfies StorageKey[];

/** What goes when a visitor opens the login page from the account tab. */
export const clearedByLoginTap = without(clearedSessionKeys, "dailyMusicReward");

/**
 * While the app starts, under maintenance and in youth mode, nothing may open a page by itself: it would be a way past them,
 * since back from the login page opens the landing tab.
 */
export const isAppLocked = () => startPages.includes(topRoute()) || storage.has("youth-mode");

let leaving: Promise<void> | undefined;

/** Forgets the session and puts the login page in place of the current page, once for all calls that fail together. */
export function endSession(...moreKeys: StorageKey[]) {
  storage.remove(...clearedSessionKeys, ...moreKeys);
  if (leaving || isAppLocked() || topRoute() === "pages/front/login") return;
  leaving = replacePage("/pages/front/login").finally(() => (leaving = undefined));
}
