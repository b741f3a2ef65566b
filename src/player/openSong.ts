import { openPage } from "@/kit/pages";
import { buildUrl } from "@/kit/url";
import { getSongDetail } from "@/request/operations";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@/store/music";
import { normalizeLyricsJson } from "@/utils/lyrics";
import { stepIndex } from "./steps";

interface HandOver {
  /** A song whose address had to be fetched follows a running playback only while it plays. */
  followOnlyWhilePlaying?: boolean;
  /** More for the player page's query. */
  query?: Record<string, string | number | undefined>;
}

/** Hands a tapped song of a list over to the player, and opens the player page. */
export async function openSongInPlayer(row: MusicInfo, list: MusicInfo[], { followOnlyWhilePlaying = true, query }: HandOver = {}) {
  const store = globalStore();
  store.isHomePlay = false;
  const known = Boolean(row.fileUrl);
  const song = known ? row : (await getSongDetail(row.songId!)).data;
  const address = song.fileUrl ?? "";
  const follows = store.musicUrl === address && (known || !followOnlyWhilePlaying || store.playState);
  store.setPlayType(follows ? 0 : 1);
  store.setMusicUrl(address);
  store.setMusicInfo(song);
  store.setMusicPath(address);
  store.setLyrics(normalizeLyricsJson(song.lyricsTimeline));
  store.setMusicListData(list);
  await openPage(buildUrl("/pages/music-detail-page/music-detail-page", { rid: song.songId, ...query }), "slide-in-bottom");
}

/** Plays a whole list from its start, or from anywhere in shuffle. */
export async function playAll(list: MusicInfo[], handOver?: HandOver) {
  if (list.length === 0) return;
  const store = globalStore();
  store.musicQueue = [];
  if (store.musicListtype === 1) store.setMusicListtype(0);
  const index = store.musicListtype === 2 ? stepIndex(2, 0, list.length) : 0;
  storage.set("musicIndex", index);
  await openSongInPlayer(list[index]!, list, handOver);
}

/** Puts a song at the head of the queue. */
export function playNext(song: MusicInfo) {
  const { musicQueue } = globalStore();
  musicQueue.splice(0, musicQueue[0]?.songId === song.songId ? 1 : 0, song);
}
