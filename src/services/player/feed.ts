import { toRaw, watch } from "vue";
import { events } from "@/events";
import { appInFront } from "@/kit/appLife";
import { topRoute } from "@/kit/pages";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import { addressOfTrack, playTypes } from "@/store/music";
import type { MusicInfo } from "@api/songs";
import { normalizeLyricsJson } from "@/utils/lyrics";
import { type Direction, leaveTrack, loadTrack, pauseMusic, resumeMusic } from "./controls";
import { isFetchingEntry } from "./tracks";

/** The home feed in the player: the row on screen is its track, ready or playing. */

export const currentRow = (): HomeFeedItem | undefined => globalStore().homeList[globalStore().swiperCurrent];

export function isCurrentTrack(song: MusicInfo): boolean {
  const { musicInfo } = globalStore();
  return musicInfo.songId === song.songId && musicInfo.fileUrl === song.fileUrl && !isFetchingEntry();
}

/** Ends what the row on screen plays: its song or its video. */
export function pauseFeed() {
  const store = globalStore();
  store.setLoading(true);
  pauseMusic();
  store.isPlay = false;
  store.sliderX = 0;
}

function loadSong(row: MusicInfo, playStart: boolean) {
  const store = globalStore();
  const song = toRaw(row);
  store.isHomePlay = true;
  store.setPlayType(playTypes.start);
  store.setTrack(song, addressOfTrack(song), normalizeLyricsJson(song.lyricsTimeline));
  loadTrack(playStart);
}

const isFeedSeen = () => appInFront.value && topRoute() === "pages/index/new-index" && globalStore().tabCurrent === 0;

/** Plays the row on screen from its start. A video starts by itself once it is current. */
export function startCurrentRow() {
  const store = globalStore();
  // While the row was on its way, the user has started a track on another page.
  if (!store.isHomePlay && !isFeedSeen()) return;
  const row = currentRow();
  pauseFeed();
  if (row?.song) loadSong(row.song, true);
  store.isPlay = row?.song ? store.playState : Boolean(row);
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

/** When the feed is shown, its row on screen replaces any other track in the player, paused. */
export function initHomePlay() {
  const store = globalStore();
  if (store.tabCurrent !== 0) return;
  store.isHomePlay = true;
  const song = currentRow()?.song;
  if (song && isCurrentTrack(song)) {
    store.isPlay = store.playState;
    return;
  }
  pauseFeed();
  if (song) loadSong(song, false);
}

/** Plays the song on screen from where it is. */
export function resumeRow(song: MusicInfo) {
  // The feed may have come after the page, when something else was loaded.
  if (isCurrentTrack(song)) resumeMusic();
  else loadSong(song, true);
  globalStore().isPlay = true;
}

/** The row that next or previous lead to; undefined if there is none. */
export function feedStep(direction: Direction): number | undefined {
  const { homeList, swiperCurrent } = globalStore();
  const hasSong = ({ song }: HomeFeedItem) => Boolean(song);
  let row = -1;
  if (direction === "previous") row = homeList.slice(0, swiperCurrent).findLastIndex(hasSong);
  else if (swiperCurrent < homeList.length - 1) {
    row = homeList.findIndex((item, index) => index > swiperCurrent && hasSong(item));
    if (row < 0) row = homeList.findIndex(hasSong);
  }
  return row < 0 ? undefined : row;
}

/** Leaves the current row for another one, which the feed starts when it gets there. */
export function showRow(index: number) {
  const store = globalStore();
  if (index === store.swiperCurrent) return;
  leaveTrack(index < store.swiperCurrent ? "previous" : "next");
  store.swiperCurrent = index;
}

/** The row that plays, or -1. It is the one on screen, or one near it when its song goes on while a video is on screen. */
function playingRow(): number {
  const { homeList, swiperCurrent, musicInfo } = globalStore();
  const isPlaying = ({ song }: HomeFeedItem) => Boolean(song) && song!.songId === musicInfo.songId;
  const row = homeList.slice(0, swiperCurrent + 1).findLastIndex(isPlaying);
  return row < 0 ? homeList.findIndex(isPlaying) : row;
}

/** At a song's end the next row starts. A video plays only where it can be seen. */
export function goOnInFeed() {
  const store = globalStore();
  const index = playingRow() + 1;
  const next = index > 0 ? store.homeList[index] : undefined;
  if (!next || !(next.song || isFeedSeen())) store.setPlayState(false);
  else if (index === store.swiperCurrent) startCurrentRow();
  else store.swiperCurrent = index;
}

/** The feed shows whether its song plays and where it is, whoever started, paused or moved it. */
export function syncFeed() {
  const store = globalStore();
  const rowSong = () => currentRow()?.song;

  watch(
    () => store.playState,
    (isPlaying) => {
      if (store.isHomePlay && rowSong()) store.isPlay = isPlaying;
    },
  );
  watch(
    () => store.schedule,
    ({ currentTime, durationTime }) => {
      if (store.isShowChangeSlider || !rowSong() || rowSong()!.songId !== store.musicInfo.songId) return;
      store.sliderX = durationTime > 0 ? (currentTime / durationTime) * store.sliderHalfValue : 0;
    },
  );
}
