import { replacePage, topRoute } from "@/kit/pages";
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

/** Back from the login page opens the landing tab: a way past youth mode, maintenance and the entry page, which checks both. */
const isAppLocked = () => storage.has("youth-mode") || ["pages/guide/guide", "pages/guide/update-page"].includes(topRoute());

let leaving: Promise<void> | undefined;

/** Forgets the session and puts the login page in place of the current page, once for all calls that fail together. */
export function endSession(...moreKeys: StorageKey[]) {
  storage.remove(...clearedSessionKeys, ...moreKeys);
  if (leaving || isAppLocked() || topRoute() === "pages/front/login") return;
  leaving = replacePage("/pages/front/login").finally(() => (leaving = undefined));
}
