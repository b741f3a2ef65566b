import { without } from "es-toolkit";
import { currentPages, replacePage, topRoute } from "@/kit/pages";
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

/** Anywhere on the stack: the register and terms pages lie above the login page. */
export const isLoginPageOpen = () => currentPages().some(({ route }) => route === "pages/front/login");

let leaving: Promise<void> | undefined;

/**
 * Forgets the session and puts the login page in place of the current page, once for all calls that fail together. A late
 * failure doesn't take the form from a visitor who is registering.
 */
export function endSession(...moreKeys: StorageKey[]) {
  storage.remove(...clearedSessionKeys, ...moreKeys);
  if (leaving || isAppLocked() || isLoginPageOpen()) return;
  leaving = replacePage("/pages/front/login").finally(() => (leaving = undefined));
}
