import type { Id } from "@api/operation";
import { ref, watch } from "vue";
import type { FeedVideoRow } from "@api/feed";
import { showToast } from "@/kit/dialogs";
import { type Locale, locale, translate } from "@/locale";
import { getPlaylistsByTag } from "@/request/feed";
import { getSongDetail } from "@/request/songs";
import { isLoggedIn, storage } from "@/storage";
import type { MusicInfo } from "@api/songs";
import { onUserChange } from "../session";

/** A row of the home feed: a song, or a music video with its song. */
export interface HomeFeedItem extends Partial<FeedVideoRow> {
  song?: MusicInfo;
  /** The language into which the server has translated the song's styles. */
  language?: Locale;
}

export const authorOf = ({ song, video }: HomeFeedItem) => song?.userId ?? video?.userId;

const isSameWork = (a: HomeFeedItem, b: HomeFeedItem) => a.song?.songId === b.song?.songId && a.video?.mvId === b.video?.mvId;

/** The listening mode without a tag. */
export const defaultListeningMode = 1;

/** The length of the bar over a full-screen picture, in units of 2 rpx. */
export const sliderLength = 350;

const trimAbove = 75;
const keepAtLeast = 50;
const keepBefore = 10;
const keepAfter = 20;

/** The home feed's part of the playback store. */
export function feedState(setMusicListData: (songs: MusicInfo[]) => void, isTrackInList: () => boolean) {
  /** Playback follows the home feed. */
  const isHomePlay = ref(false);
  const homeList = ref<HomeFeedItem[]>([]);
  /** The index of the row on screen. */
  const swiperCurrent = ref(0);
  /** 0: the feed. 1: music creation. */
  const tabCurrent = ref(0);
  /** The current row, its video or its song, is playing. */
  const isPlay = ref(false);
  /** The slider's position, 0 to `sliderHalfValue`. */
  const sliderX = ref(0);
  /** The user is dragging the slider. */
  const isShowChangeSlider = ref(false);
  const isLoadingHomeData = ref(false);
  const hasMoreHomeData = ref(true);
  const listeningMode = ref<number | string>(storage.get("listeningMode") || defaultListeningMode);

  let currentLoad: { mode: number | string } | undefined;

  function setListeningMode(mode: number | string) {
    listeningMode.value = mode;
    storage.set("listeningMode", mode);
  }

  async function fetchRows(page: number, size: number): Promise<HomeFeedItem[]> {
    const language = locale.value;
    const tagId = listeningMode.value === defaultListeningMode ? "" : listeningMode.value;
    const rows: HomeFeedItem[] = (await getPlaylistsByTag(tagId, page, size)).rows ?? [];
    return rows.map((row) => ({ ...row, language }));
  }

  /** Loads a page of the feed; returns whether rows were applied. Never rejects. */
  async function loadHomeData(page = 1, size = 10): Promise<boolean> {
    if (page === 1) hasMoreHomeData.value = true;
    if (!hasMoreHomeData.value) {
      showToast(translate("music.noMoreData"));
      return false;
    }
    const mode = listeningMode.value;
    // A pending request for the previous mode is stale, so the new mode's first page doesn't wait for it.
    if (isLoadingHomeData.value && (page > 1 || currentLoad?.mode === mode)) return false;
    const load = { mode };
    currentLoad = load;
    isLoadingHomeData.value = true;
    try {
      const rows = await fetchRows(page, size);
      if (currentLoad !== load) return false;
      if (!isLoggedIn()) for (const row of rows) row.isConcern = true;
      if (page === 1) {
        homeList.value = rows;
        // The feed loads at every start, and must leave the list of a restored track alone.
        if (isHomePlay.value || !isTrackInList()) setMusicListData(rows.filter((row) => !row.video).flatMap((row) => row.song ?? []));
        return true;
      }
      if (rows.length === 0) {
        hasMoreHomeData.value = false;
        showToast(translate("music.noMoreData"));
        return false;
      }
      homeList.value.push(...rows);
      if (homeList.value.length > trimAbove) setTimeout(trim, 2000);
      return true;
    } catch (error) {
      console.warn("[feed] a page could not be loaded", error);
      return false;
    } finally {
      setTimeout(() => {
        if (currentLoad !== load) return;
        currentLoad = undefined;
        isLoadingHomeData.value = false;
      }, 1000);
    }
  }

  /** Drops the rows far from the one on screen, which stays the current one. */
  function trim() {
    if (homeList.value.length <= keepAtLeast) return;
    const start = Math.max(0, swiperCurrent.value - keepBefore);
    homeList.value = homeList.value.slice(start, swiperCurrent.value + keepAfter);
    swiperCurrent.value -= start;
  }

  /** The song is a favourite now, or no longer. */
  function markFavorite(songId: number | undefined, isFavorite: boolean) {
    for (const row of homeList.value) {
      if (!row.song || row.song.songId !== songId || Boolean(row.isFavorite) === isFavorite) continue;
      row.isFavorite = isFavorite;
      row.song.favoriteCount = (row.song.favoriteCount ?? 0) + (isFavorite ? 1 : -1);
    }
  }

  /** Comments and replies on a song or a video have been added or removed. */
  function countComments(type: "song" | "video", id: number, change: number) {
    for (const { song, video } of homeList.value) {
      const work = type === "song" ? song : video;
      if (work && (type === "song" ? song?.songId : video?.mvId) === id) work.comments = (work.comments ?? 0) + change;
    }
  }

  function markFollowed(userId: Id, isFollowed: boolean) {
    for (const row of homeList.value) if (authorOf(row) === Number(userId)) row.isConcern = isFollowed;
  }

  /** Takes a blocked author's rows out of the feed. The one on screen stays until the user swipes on. */
  function removeAuthor(userId: Id) {
    const shown = homeList.value[swiperCurrent.value];
    homeList.value = homeList.value.filter((row) => row === shown || authorOf(row) !== Number(userId));
    swiperCurrent.value = shown ? homeList.value.indexOf(shown) : 0;
  }

  /** The rows were chosen for the user who has left, and carry that user's hearts and follows. */
  function clearFeed() {
    currentLoad = undefined;
    isLoadingHomeData.value = false;
    isHomePlay.value = false;
    isPlay.value = false;
    homeList.value = [];
    hasMoreHomeData.value = true;
    swiperCurrent.value = 0;
    listeningMode.value = storage.get("listeningMode") || defaultListeningMode;
  }

  /** A visitor who logs in keeps the rows and the place among them. Their favourite and follow flags come from the user's own feed. */
  async function refreshMarks() {
    const rows = homeList.value;
    const marked = rows.length > 0 ? await fetchRows(1, trimAbove).catch(() => []) : [];
    for (const row of rows) {
      row.isConcern = marked.some((other) => other.isConcern && authorOf(other) === authorOf(row));
      row.isFavorite ||= marked.some((other) => other.isFavorite && isSameWork(other, row));
    }
  }

  /** Reads a song's styles again if they are in another language than the app. */
  async function translateStyles(row: HomeFeedItem | undefined) {
    const language = locale.value;
    const previous = row?.language;
    if (!row?.song || !previous || previous === language) return;
    row.language = language;
    const reply = await getSongDetail(row.song.songId!).catch(() => undefined);
    if (row.language !== language) return;
    if (reply) row.song.styleLabel = reply.data.styleLabel;
    else row.language = previous;
  }

  const rowsNearScreen = () => [0, 1, -1].map((step) => homeList.value[swiperCurrent.value + step]);
  watch([locale, rowsNearScreen], ([, rows]) => rows.forEach(translateStyles));
  onUserChange((previous) => (previous ? clearFeed() : void refreshMarks()));

  return {
    isHomePlay,
    homeList,
    swiperCurrent,
    tabCurrent,
    isPlay,
    sliderX,
    isShowChangeSlider,
    /** The slider's full length. It is "half" of the length in rpx, as the slider counts in units of 2 rpx. */
    sliderHalfValue: sliderLength,
    isLoadingHomeData,
    hasMoreHomeData,
    listeningMode,
    setListeningMode,
    loadHomeData,
    markFavorite,
    markFollowed,
    countComments,
    removeAuthor,
  };
}
