import { events } from "@/events";
import { isAndroid } from "@/kit/system";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";

/** Gives the player a curve in the units of "eqList", in the form that each system takes. */
export function emitPlayerEq(gains: number[]) {
  if (gains.length === 0) return;
  if (isAndroid()) events.emit("progressChanged", gains);
  else gains.forEach((value, index) => events.emit("progressChanged", { value, index }));
}

/** Plays the current track from where it is. */
export function resumeMusic() {
  globalStore().setPlayState(true);
  emitPlayerEq(storage.get("eqList") || []);
  events.emit("toPlay");
}

export function pauseMusic() {
  globalStore().setPlayState(false);
  events.emit("toPause");
}
