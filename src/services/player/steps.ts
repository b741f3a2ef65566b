import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, identityOf, playModes } from "@/store/music";
import { type Direction, leaveTrack } from "./controls";
import { feedStep, showRow } from "./feed";
import { type NameArtist, isFetchingEntry, startEntry } from "./tracks";

/** The index of the row that follows, or precedes, another one in a play mode. */
export function stepIndex(mode: PlayMode, index: number, length: number, direction: Direction = "next"): number {
  if (mode === playModes.repeatOne || length === 0) return index;
  if (mode === playModes.shuffle) return Math.floor(Math.random() * length);
  if (direction === "next") return index >= length - 1 ? 0 : index + 1;
  return index <= 0 ? length - 1 : index - 1;
}

/** The last track that came from the queue. */
let queuedTrack: string | undefined;

/** Finds and stores the current track's index in the list. Next and previous start from it. */
export function keepIndex(): number {
  const { musicListData: list, musicInfo } = globalStore();
  const current = identityOf(musicInfo);
  const isCurrent = (entry: MusicInfo) => identityOf(entry) === current;
  const index = storage.get("musicIndex") || 0;
  // The track that is on its way has its index already, and one from the queue leaves the list where it was.
  if (isFetchingEntry() || current === queuedTrack) return index;
  // Prefer the stored index: a list may hold a track twice.
  if (!current || (list[index] && isCurrent(list[index]))) return index;
  const place = list.findIndex(isCurrent);
  if (place < 0) return index;
  storage.set("musicIndex", place);
  return place;
}

/** The track that was deleted while it played. */
let deletedTrack: string | undefined;

/**
 * Takes deleted tracks out of the list and the queue, where they would end the music when their turn comes.
 * The one that plays now goes on to its end.
 */
export function removeTracks(isDeleted: (track: MusicInfo) => boolean) {
  const store = globalStore();
  const stays = (track: MusicInfo) => !isDeleted(track);
  if (isDeleted(store.musicInfo)) deletedTrack = identityOf(store.musicInfo);
  store.musicQueue = store.musicQueue.filter(stays);
  if (store.musicListData.every(stays)) return;
  // If the current track is deleted, this is the row before it, so that "next" leads to the row after it.
  const index = store.musicListData.slice(0, keepIndex() + 1).filter(stays).length - 1;
  store.setMusicListData(store.musicListData.filter(stays));
  storage.set("musicIndex", index);
}

/** The user's play mode, but a deleted track isn't repeated. */
export function currentMode(): PlayMode {
  const { musicListtype, musicInfo } = globalStore();
  const isDeleted = deletedTrack !== undefined && deletedTrack === identityOf(musicInfo);
  return isDeleted && musicListtype === playModes.repeatOne ? playModes.loop : musicListtype;
}

/** Moves on in the list by the play mode, and stores the new index. */
function stepList(from: number, direction: Direction): MusicInfo | undefined {
  const list = globalStore().musicListData;
  const mode = currentMode();
  const index = stepIndex(mode, from, list.length, direction);
  if (mode !== playModes.repeatOne) storage.set("musicIndex", index);
  return list[index];
}

/** Next and previous, wherever they were pressed. */
export async function stepTrack(direction: Direction) {
  const store = globalStore();
  if (store.isHomePlay) {
    const row = feedStep(direction);
    if (row !== undefined) showRow(row);
    return;
  }
  const index = keepIndex();
  leaveTrack(direction);
  await startFollowing(index, direction);
}

let stepCount = 0;

/** Starts the queue's head, else the row after or before an index of the list; "previous" ignores the queue. */
export async function startFollowing(index: number, direction: Direction, nameArtist?: NameArtist) {
  const queue = globalStore().musicQueue;
  const queued = direction === "next" ? queue.shift() : undefined;
  const step = (stepCount += 1);
  if (queued) queuedTrack = identityOf(queued);
  const outcome = await startEntry(queued ?? stepList(index, direction), nameArtist);
  // A further step skips it on purpose. A tap on another song only puts it off.
  if (queued && outcome === "cancelled" && step === stepCount) queue.unshift(queued);
}
