import { showToast } from "@/kit/dialogs";
import { guardTopPage, openPage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { translate } from "@/locale";
import type { PlayerQuery } from "@/pageTypes";
import { getSongDetail } from "@/request/songs";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { identityOf } from "@/store/music";
import type { MusicInfo } from "@api/songs";
import { buildCloudPlayItem } from "../cloudDrive";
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

const openPlayer = (query: PlayerQuery) => openPage(pageUrl("pages/music-detail-page/music-detail-page", query), "slide-in-bottom");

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

/** With `mayFollow`, a song that is the current track already goes on where it is. */
function selectSong(song: MusicInfo, mayFollow: boolean) {
  const store = globalStore();
  const address = song.fileUrl ?? "";
  const follows = mayFollow && store.musicUrl === address && !isFetchingEntry();
  if (!follows) beginTrackSelection();
  store.setPlayType(follows ? 0 : 1);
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
    store.setMusicListData([...list]);
    // The player page only follows a song that is loaded already, as the feed leaves it.
    if (store.playType === 0 && !store.playState) resumeMusic();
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
    store.setPlayType(1);
    return openPlayer({ albumid: albumId });
  });
}

/** The same for a file of the cloud drive. */
export async function openCloudFileInPlayer(row: MusicInfo, list: MusicInfo[]) {
  const store = globalStore();
  const openIfOnTop = guardTopPage();
  const isLatest = beginTrackSelection();
  const isWanted = () => Boolean(openIfOnTop(isLatest));
  store.isHomePlay = false;
  // The player page starts the file.
  const found = await playCloudMusic(row, isWanted, false);
  if (!isWanted()) return;
  if (!found) {
    showToast(translate("showToast.loadFailed"));
    return;
  }
  store.setPlayType(1);
  store.setMusicListData(list.map(buildCloudPlayItem));
  await openIfOnTop(() => openPlayer({ albumid: 3 }));
}

/** Plays a whole list from its start, or from anywhere in shuffle. */
export async function playAll(list: MusicInfo[], open: (row: MusicInfo, list: MusicInfo[]) => Promise<void> = openSongInPlayer) {
  if (list.length === 0) return;
  const store = globalStore();
  store.musicQueue = [];
  if (store.musicListtype === 1) store.setMusicListtype(0);
  const index = store.musicListtype === 2 ? stepIndex(2, 0, list.length) : 0;
  storage.set("musicIndex", index);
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
