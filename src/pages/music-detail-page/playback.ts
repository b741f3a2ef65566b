import { isIOS } from "@/kit/system";
import { pauseMusic, playFrom } from "@/services/player/controls";
import { play, stepTrack } from "@/services/player/steps";
import { globalStore } from "@/store/global";
import { guardTaps } from "@/utils/guardTaps";

/** What the controls of the player page do. */

/** The position in the player's unit. Until the track has loaded, `schedule` still belongs to the previous one. */
export function currentPosition(): number {
  const { schedule, musicUrl, loading } = globalStore();
  const isOld = schedule.url !== musicUrl && (loading || Boolean(schedule.url));
  return isOld ? 0 : schedule.currentTime;
}

export const switchPlay = guardTaps(() => {
  const store = globalStore();
  if (store.loading) return;
  if (store.playState) pauseMusic();
  else play();
}, 500);

/** Seeks when the progress bar is released. The iOS player can't seek to the very end of a track. */
export function releaseSlider(position: number) {
  if (isIOS() && position >= globalStore().schedule.durationTime - 0.01) void stepTrack("next");
  else playFrom(position);
}

export const previous = guardTaps(() => stepTrack("previous"), 1000);
export const next = guardTaps(() => stepTrack("next"), 1000);
