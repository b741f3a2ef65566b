import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, identityOf, playModes } from "@/store/music";
import { type Direction, leaveTrack } from "./controls";
import { feedStep, showRow } from "./feed";
import { type NameArtist, startEntry } from "./tracks";

/** The index of the row that follows, or precedes, another one in a play mode. */
export function stepIndex(mode: PlayMode, index: number, length: number, direction: Direction = "next"): number {
  if (mode === playModes.repeatOne || length === 0) return index;
  if (mode === playModes.shuffle) return Math.floor(Math.random() * length);
  if (direction === "next") return index >= length - 1 ? 0 : index + 1;
  return index <= 0 ? length - 1 : index - 1;
}

/** Finds and stores the current track's index in the list. Next and previous start from it. */
export function keepIndex(): number {
  const { musicListData: list, musicInfo } = globalStore();
  const current = identityOf(musicInfo);
  const isCurrent = (entry: MusicInfo) => identityOf(entry) === current;
  const index = storage.get("musicIndex") || 0;
  // Prefer the stored index: a list may hold a track twice.
  if (!current || (list[index] && isCurrent(list[index]))) return index;
  const place = list.findIndex(isCurrent);
  if (place < 0) return index;
  storage.set("musicIndex", place);
  return place;
}

/** Moves on in the list by the play mode, and stores the new index. */
function stepList(direction: Direction): MusicInfo | undefined {
  const { musicListtype: mode, musicListData: list } = globalStore();
  const index = stepIndex(mode, keepIndex(), list.length, direction);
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
  leaveTrack(direction);
  await startFollowing(direction);
}

let stepCount = 0;

/** Starts the queue's head, else the list's next row; "previous" ignores the queue. */
export async function startFollowing(direction: Direction, nameArtist?: NameArtist) {
  const queue = globalStore().musicQueue;
  const queued = direction === "next" ? queue.shift() : undefined;
  const step = (stepCount += 1);
  const outcome = await startEntry(queued ?? stepList(direction), nameArtist);
  // A further step skips it on purpose. A tap on another song only puts it off.
  if (queued && outcome === "cancelled" && step === stepCount) queue.unshift(queued);
}
