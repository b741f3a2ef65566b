import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, identityOf, playModes } from "@/store/music";
import { type Direction, leaveTrack, resumeMusic } from "./controls";
import { feedStep, showRow } from "./feed";
import { type NameArtist, beginTrackSelection, hasEntryGone, startEntry } from "./tracks";

/** The index of the row that follows, or precedes, another one in a play mode. */
export function stepIndex(mode: PlayMode, index: number, length: number, direction: Direction = "next"): number {
  if (mode === playModes.repeatOne || length === 0) return index;
  if (mode === playModes.shuffle) return Math.floor(Math.random() * length);
  if (direction === "next") return index >= length - 1 ? 0 : index + 1;
  return index <= 0 ? length - 1 : index - 1;
}

/** The last track that came from the queue. */
let queuedTrack: string | undefined;

/** The row that next and previous start from. It may be one that couldn't start, while an earlier track is still the current one. */
const currentIndex = () => storage.get("musicIndex") || 0;

/** Lets next and previous start from the current track, if the list holds it. One from the queue leaves the list where it was. */
export function keepIndex() {
  const { musicListData: list, musicInfo } = globalStore();
  const current = identityOf(musicInfo);
  const isCurrent = (entry: MusicInfo | undefined) => identityOf(entry) === current;
  // Prefer the stored index: a list may hold a track twice.
  if (!current || current === queuedTrack || isCurrent(list[currentIndex()])) return;
  const place = list.findIndex(isCurrent);
  if (place >= 0) storage.set("musicIndex", place);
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
  const index = store.musicListData.slice(0, currentIndex() + 1).filter(stays).length - 1;
  store.setMusicListData(store.musicListData.filter(stays));
  storage.set("musicIndex", index);
}

/** The user's play mode, but a track that was deleted or couldn't start isn't repeated. */
export function currentMode(): PlayMode {
  const { musicListtype, musicInfo } = globalStore();
  const isDeleted = deletedTrack !== undefined && deletedTrack === identityOf(musicInfo);
  return (isDeleted || hasEntryGone()) && musicListtype === playModes.repeatOne ? playModes.loop : musicListtype;
}

/** Moves on in the list to `entry`, or by the play mode, and stores the new index. */
function stepList(mode: PlayMode, direction: Direction, entry?: MusicInfo): MusicInfo | undefined {
  const list = globalStore().musicListData;
  const row = entry ? list.indexOf(entry) : -1;
  const index = row < 0 ? stepIndex(mode, currentIndex(), list.length, direction) : row;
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
  // Asked first, since `leaveTrack` ends an earlier failure.
  const mode = currentMode();
  leaveTrack(direction);
  await startFollowing(mode, direction);
}

let dueEntry: MusicInfo | undefined;
let isDue = false;
let isLatestDue = () => false;

/** The network has lost what was due at a track's end, and nothing has been selected since. */
export const isEntryDue = () => isDue && isLatestDue();

/** After a seek, or a start of the loaded track, "Play" resumes that one. */
export const forgetDue = () => void (isDue = false);

/** Starts what is due at a track's end. If the network loses it, "Play" tries it again. */
export async function startDue(nameArtist?: NameArtist, entry?: MusicInfo) {
  const { musicInfo } = globalStore();
  isDue = true;
  const lost = await startFollowing(currentMode(), "next", nameArtist, entry);
  // The same track again needs no network.
  if (!lost || identityOf(lost) === identityOf(musicInfo)) return;
  dueEntry = lost;
  isLatestDue = beginTrackSelection();
}

/** A "Play" button or key. If the track that was due has gone, the music goes on after it. */
export function play() {
  const { isHomePlay, musicListtype } = globalStore();
  if (isEntryDue() && !isHomePlay) {
    leaveTrack("next");
    void startDue(undefined, dueEntry);
  } else if (hasEntryGone() && !isHomePlay && musicListtype !== playModes.repeatOne) void stepTrack("next");
  else resumeMusic();
}

let stepCount = 0;

/**
 * Starts the queue's head, else `entry` or the list's next or previous row; "previous" ignores the queue.
 * Returns what the network has lost.
 */
async function startFollowing(mode: PlayMode, direction: Direction, nameArtist?: NameArtist, entry?: MusicInfo) {
  const queue = globalStore().musicQueue;
  const queued = direction === "next" ? queue.shift() : undefined;
  const step = (stepCount += 1);
  const before = { index: currentIndex(), queuedTrack };
  if (queued) queuedTrack = identityOf(queued);
  const following = queued ?? stepList(mode, direction, entry);
  const outcome = await startEntry(following, nameArtist);
  const isLost = outcome === "unreachable";
  // A further step skips it on purpose. A tap on another song only puts it off.
  if (queued && (isLost || (outcome === "cancelled" && step === stepCount))) queue.unshift(queued);
  if (!isLost) return undefined;
  // The next try starts where this one did.
  queuedTrack = before.queuedTrack;
  storage.set("musicIndex", before.index);
  keepIndex();
  return following;
}
