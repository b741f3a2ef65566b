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

/**
 * Loads the store's track from its start, and plays it unless `playStart` is false. Returns whether there is something to load;
 * if not, the controls stay free.
 */
export function loadTrack(playStart = true): boolean {
  const store = globalStore();
  const url = store.musicUrl;
  store.setLoading(Boolean(url));
  store.setPlayState(Boolean(url) && playStart);
  if (url) events.emit("initPlay", { url, playStart });
  return Boolean(url);
}

/** Starts the track that another page has put into the store. */
export function startTrack() {
  events.emit("stop");
  loadTrack();
}

export type Direction = "next" | "previous";

/** Ends the current track, while the one after or before it is on its way. */
export function leaveTrack(direction: Direction) {
  const store = globalStore();
  if (direction === "next") storage.remove("schedule");
  store.setLoading(true);
  events.emit("stop");
  store.setPlayState(true);
}

/** Leaves the player without a track. The end of a session removes the stored one. */
export function unloadTrack() {
  const store = globalStore();
  events.emit("stop");
  store.setPlayState(false);
  store.setLoading(false);
  store.musicInfo = {};
  store.musicUrl = store.musicPath = store.lyrics = "";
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

/** Plays the current track from a position in the player's unit. */
export function playFrom(position: number) {
  events.emit("seekTo", position);
  if (!globalStore().playState) resumeMusic();
}
