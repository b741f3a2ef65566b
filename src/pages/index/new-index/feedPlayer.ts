import { toRaw } from "vue";
import { events } from "@/events";
import { showToast } from "@/kit/dialogs";
import { pageUrl } from "@/kit/pageTypes";
import { isAndroid } from "@/kit/system";
import { translate } from "@/locale";
import { pauseMusic, resumeMusic } from "@/services/player/controls";
import { stepTrack } from "@/services/player/steps";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import { guardTaps } from "@/utils/guardTaps";
import { normalizeLyricsJson } from "@/utils/lyrics";
import { jump } from "@/services/navigation";

/** How the feed uses the app's player: the row on screen is its track, ready or playing. */

export const currentRow = (): HomeFeedItem | undefined => globalStore().homeList[globalStore().swiperCurrent];

const addressOf = (song: MusicInfo) => song.fileUrl || song.musicUrl || "";

function isCurrentTrack(song: MusicInfo): boolean {
  const { musicInfo } = globalStore();
  return musicInfo.songId === song.songId && musicInfo.fileUrl === song.fileUrl;
}

function pausePlayer() {
  const store = globalStore();
  store.setLoading(true);
  pauseMusic();
  store.sliderX = 0;
}

function loadSong(row: MusicInfo, playStart: boolean) {
  const store = globalStore();
  const song = toRaw(row);
  const url = addressOf(song);
  store.isHomePlay = true;
  store.sliderX = 0;
  store.setPlayType(1);
  store.setPlayState(playStart);
  store.setTrack(song, url, normalizeLyricsJson(song.lyricsTimeline));
  events.emit("initPlay", { url, playStart });
}

/** Plays the row on screen from its start. A video starts by itself once it is current. */
export function startCurrentRow() {
  const store = globalStore();
  const row = currentRow();
  pausePlayer();
  if (row?.song) loadSong(row.song, true);
  store.isPlay = Boolean(row);
}

/** Loads the feed's first row into the player, paused. */
export function prepareFirstRow() {
  const store = globalStore();
  if (store.tabCurrent !== 0) return;
  const song = currentRow()?.song;
  events.emit("stop");
  if (song) loadSong(song, false);
  else store.setPlayState(false);
  store.isPlay = false;
}

/** When the feed is shown, the row on screen replaces any other track in the player, paused. */
export function initHomePlay() {
  const store = globalStore();
  if (store.tabCurrent !== 0) return;
  store.isHomePlay = true;
  const song = currentRow()?.song;
  if (song && isCurrentTrack(song)) {
    store.isPlay = store.playState;
    return;
  }
  pausePlayer();
  if (song) loadSong(song, false);
  store.isPlay = false;
}

function toPause() {
  const store = globalStore();
  if (store.loading) {
    showToast(translate("music.songLoading"));
    return;
  }
  pauseMusic();
  store.isPlay = false;
}

function toPlay(song: MusicInfo) {
  // The feed may have come after the page, when something else was loaded.
  if (isCurrentTrack(song)) resumeMusic();
  else loadSong(song, true);
  globalStore().isPlay = true;
}

/** Seeks to a ratio between 0 (start) and 1 (end), and plays from there. */
export function seekSong(song: MusicInfo, ratio: number) {
  const store = globalStore();
  const position = ratio * store.schedule.durationTime;
  // The iOS player can't seek to the very end of a track.
  events.emit("seekTo", isAndroid() ? position : position - 0.1);
  if (!store.playState) toPlay(song);
}

export const audioPlayChange = guardTaps((song: MusicInfo) => {
  if (globalStore().isPlay) toPause();
  else toPlay(song);
}, 300);

export const videoPlayChange = guardTaps(() => {
  const store = globalStore();
  store.isPlay = !store.isPlay;
}, 500);

/** The next and previous keys on a video row lead to the nearest song, as they do on a song row. */
export function stepFromVideo(step: 1 | -1) {
  void stepTrack(step > 0 ? "next" : "previous");
}

/** Opens the player page, which follows what plays. */
export function toMusicDetail({ song, bgColor }: HomeFeedItem) {
  const store = globalStore();
  const address = song && addressOf(song);
  if (!address) return;
  store.setTrack(toRaw(song), address);
  store.setPlayType(0);
  void jump(pageUrl("pages/music-detail-page/music-detail-page", { rid: song.songId, bgColor }), "slide-in-bottom");
}
