import { events } from "@/events";
import { isAndroid } from "@/kit/system";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";

/** Gives the player the stored equaliser curve, in the form that each system takes. */
function sendStoredGains() {
  const gains = storage.get("eqList") || [];
  if (gains.length === 0) return;
  if (isAndroid()) events.emit("progressChanged", gains);
  else gains.forEach((value, index) => events.emit("progressChanged", { value, index }));
}

/** Plays the current track from where it is. */
export function resumeMusic() {
  globalStore().setPlayState(true);
  sendStoredGains();
  events.emit("toPlay");
}

export function pauseMusic() {
  globalStore().setPlayState(false);
  events.emit("toPause");
}
