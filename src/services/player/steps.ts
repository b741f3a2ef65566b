import { events } from "@/events";
import { storage } from "@/storage";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, identityOf } from "@/store/music";
import { type NameArtist, startEntry } from "./tracks";

type Direction = "next" | "previous";

/** The index of the row that follows, or precedes, another one in a play mode. */
export function stepIndex(mode: PlayMode, index: number, length: number, direction: Direction = "next"): number {
  if (mode === 1 || length === 0) return index;
  if (mode === 2) return Math.floor(Math.random() * length);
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
  if (mode !== 1) storage.set("musicIndex", index);
  return list[index];
}

/** The feed row whose song is the current track, or -1. */
export function playingFeedRow(): number {
  const { homeList, musicInfo } = globalStore();
  return homeList.findIndex(({ song }) => song && song.songId === musicInfo.songId);
}

/** The feed row that next or previous lead to while playback follows the home feed; undefined if there is none. */
export function feedStep(direction: Direction): number | undefined {
  const { homeList, swiperCurrent } = globalStore();
  const hasSong = ({ song }: HomeFeedItem) => Boolean(song);
  if (direction === "previous") {
    const row = homeList.slice(0, swiperCurrent).findLastIndex(hasSong);
    return row < 0 ? undefined : row;
  }
  if (swiperCurrent === homeList.length - 1) return undefined;
  const row = homeList.findIndex((item, index) => index > swiperCurrent && hasSong(item));
  return row < 0 ? homeList.findIndex(hasSong) : row;
}

/** Ends the current track, before another one is fetched. */
function leaveTrack(direction: Direction) {
  const store = globalStore();
  if (direction === "next") storage.remove("schedule");
  store.setLoading(true);
  events.emit("stop");
  store.setPlayState(true);
}

/** Next and previous, wherever they were pressed. */
export async function stepTrack(direction: Direction) {
  const store = globalStore();
  if (store.isHomePlay) {
    // The feed starts the row that it is moved to.
    const row = feedStep(direction);
    if (row === undefined || row === store.swiperCurrent) return;
    leaveTrack(direction);
    store.swiperCurrent = row;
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
