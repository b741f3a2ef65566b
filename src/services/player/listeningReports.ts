import { isAndroid } from "@/kit/system";
import type { Behaviour } from "@api/feed";
import { addPlayHistory } from "@/request/library";
import { recordPlay } from "@/request/songs";
import { updatePreference } from "@/request/feed";
import { isLoggedIn } from "@/storage";
import { globalStore } from "@/store/global";
import { playerSecond } from "./playerSecond";

/** Fire and forget: the request layer already shows failures. */
const send = (...reports: Promise<unknown>[]) => void Promise.allSettled(reports);

function calculatePlayPercentage(current: number, duration: number): number {
  if (!(duration > 0)) return 0;
  const heard = Math.min(Number(current) || 0, duration);
  return Math.max(0, Math.round((heard / duration) * 100));
}

/** Reports whether the user skipped the song early or played it to the end. Call it before `schedule` moves to the next song. */
export function changePreference(songId: number | null) {
  const { currentTime, durationTime } = globalStore().schedule;
  if (!songId) return;
  const playProgress = calculatePlayPercentage(currentTime, durationTime);
  const minSkipPosition = 3 * playerSecond();
  let behaviorType: Behaviour["behaviorType"] | undefined;
  if (currentTime > minSkipPosition && playProgress < 30) behaviorType = "SKIP";
  else if (playProgress > 90) behaviorType = "PLAY";
  if (behaviorType) send(updatePreference({ songId, behaviorType, playProgress }));
}

export function reportRepeat(songId: number | undefined) {
  if (songId) send(updatePreference({ songId, behaviorType: "REPEAT" }));
}

/** Counts a play and adds it to the user's history. */
export function reportPlay(songId: number) {
  if (isAndroid() && isLoggedIn()) send(recordPlay(songId), addPlayHistory(songId));
}
