import { showToast } from "@/kit/dialogs";
import { guardTopPage, openPage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { translate } from "@/locale";
import type { PlayerQuery } from "@/pageTypes";
import { getSongDetail } from "@/request/songs";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { addressOfTrack, identityOf, playModes, playTypes } from "@/store/music";
import type { MusicInfo } from "@api/songs";
import { buildCloudPlayItem } from "../cloudDrive";
import { jump } from "../navigation";
import { resumeMusic } from "./controls";
import { normalizeLyricsJson } from "@/utils/lyrics";
import { stepIndex } from "./steps";
import { beginTrackSelection, isFetchingEntry, playCloudMusic } from "./tracks";

interface OpenOptions {
  /** If the song had to be fetched and is already the current track: restart it unless it is playing. */
  followOnlyWhilePlaying?: boolean;
  /** Extra query parameters for the player page. */
  query?: PlayerQuery;
}

const playerUrl = (query: PlayerQuery) => pageUrl("pages/music-detail-page/music-detail-page", query);

const openPlayer = (query: PlayerQuery) => openPage(playerUrl(query), "slide-in-bottom");

/** Opens the player page at a tap on the current track, which plays or is ready. The page only follows it. */
export function followInPlayer(track: MusicInfo, query: PlayerQuery) {
  const store = globalStore();
  store.setTrack(track, addressOfTrack(track));
  store.setPlayType(playTypes.follow);
  void jump(playerUrl(query), "slide-in-bottom");
}

/*
 * Each of the functions below selects its track only while it may open the player too. Else a second tap would select
 * another track, or a late answer play one to a user who has left.
 */

/** Undefined when the request fails or another track was selected meanwhile. */
async function fetchSong(songId: number): Promise<MusicInfo | undefined> {
  const isLatest = beginTrackSelection();
  const reply = await getSongDetail(songId).catch(() => undefined);
  return isLatest() ? reply?.data : undefined;
}

/** Lets "next" go on from the tapped row: a list may hold its track twice. */
function playListFrom(row: MusicInfo, list: MusicInfo[], entries: MusicInfo[]) {
  globalStore().setMusicListData(entries);
  storage.set("musicIndex", Math.max(0, list.indexOf(row)));
}

/** With `mayFollow`, a song that is the current track already goes on where it is. */
function selectSong(song: MusicInfo, mayFollow: boolean) {
  const store = globalStore();
  const address = song.fileUrl ?? "";
  const follows = mayFollow && store.musicUrl === address && !isFetchingEntry();
  if (!follows) beginTrackSelection();
  store.setPlayType(follows ? playTypes.follow : playTypes.start);
  store.setTrack(song, address, normalizeLyricsJson(song.lyricsTimeline));
}

/** Makes a tapped song of a list the current track, and opens the player page. */
export async function openSongInPlayer(row: MusicInfo, list: MusicInfo[], { followOnlyWhilePlaying = true, query }: OpenOptions = {}) {
  const openIfOnTop = guardTopPage();
  const known = Boolean(row.fileUrl);
  const song = known ? row : await fetchSong(row.songId!);
  if (!song) return;
  await openIfOnTop(() => {
    const store = globalStore();
    store.isHomePlay = false;
    selectSong(song, known || !followOnlyWhilePlaying || store.playState);
    // The page goes on loading its rows.
    playListFrom(row, list, [...list]);
    // The player page only follows a song that is loaded already, as the feed leaves it.
    if (store.playType === playTypes.follow && !store.playState) resumeMusic();
    return openPlayer({ rid: song.songId, ...query });
  });
}

/** The same for a song that belongs to no list. It starts over unless it is playing, and the play list stays unchanged. */
export async function openSingleSongInPlayer(song: MusicInfo) {
  await guardTopPage()(() => {
    const store = globalStore();
    store.isHomePlay = false;
    selectSong(song, store.playState);
    return openPlayer({ rid: song.songId });
  });
}

/** The same for a file on the phone. The play list stays unchanged. */
export async function openLocalFileInPlayer({ name, path, albumId }: { name: string; path: string; albumId: number | string }) {
  await guardTopPage()(() => {
    const store = globalStore();
    beginTrackSelection();
    store.isHomePlay = false;
    store.setTrack({ title: name, nickName: "", musicUrl: path, albumid: 1 }, path, []);
    store.setPlayType(playTypes.start);
    return openPlayer({ albumid: albumId });
  });
}

/** The same for a file of the cloud drive. */
export async function openCloudFileInPlayer(row: MusicInfo, list: MusicInfo[]) {
  const store = globalStore();
  const openIfOnTop = guardTopPage();
  const isLatest = beginTrackSelection();
  const isWanted = () => Boolean(openIfOnTop(isLatest));
  // The player page starts the file.
  const found = await playCloudMusic(row, isWanted, false).catch(() => false);
  if (!isWanted()) return;
  if (!found) {
    showToast(translate("showToast.loadFailed"));
    return;
  }
  store.isHomePlay = false;
  store.setPlayType(playTypes.start);
  playListFrom(row, list, list.map(buildCloudPlayItem));
  await openIfOnTop(() => openPlayer({ albumid: 3 }));
}

/** Plays a whole list from its start, or from anywhere in shuffle. */
export async function playAll(list: MusicInfo[], open: (row: MusicInfo, list: MusicInfo[]) => Promise<void> = openSongInPlayer) {
  if (list.length === 0) return;
  const store = globalStore();
  store.musicQueue = [];
  if (store.musicListtype === playModes.repeatOne) store.setMusicListtype(playModes.loop);
  const index = store.musicListtype === playModes.shuffle ? stepIndex(playModes.shuffle, 0, list.length) : 0;
  await open(list[index]!, list);
}

/** Puts a track at the head of the queue, unless it is at the head already. */
export function playNext(track: MusicInfo) {
  const { musicQueue } = globalStore();
  const [head] = musicQueue;
  musicQueue.splice(0, head && identityOf(head) === identityOf(track) ? 1 : 0, track);
}

/** `playNext` with a toast that confirms it. */
export function queueNext(track: MusicInfo) {
  playNext(track);
  showToast(translate("other.addedToQueue"));
}
