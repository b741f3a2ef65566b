import { defineStore } from "pinia";
import { type Ref, ref, shallowRef, watch } from "vue";
import { type StoredValues, storage } from "@/storage";
import { equaliserPresets } from "./equaliserPresets";
import { feedState } from "./feed";
import { mediaButtonState } from "./mediaButtons";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, type PlayType, type Schedule, identityOf, playModes, playTypes } from "../music";

/**
 * The playback state of the whole app. Pages put a track into it and tell the player by events;
 * setters that keep their value under a storage key let the player restore it at the next start.
 */
export const globalStore = defineStore("globalStore", () => {
  const musicInfo = shallowRef<MusicInfo>({});
  const musicUrl = ref("");
  const musicPath = ref("");
  /** The current track's timeline: JSON text, or an empty list for files. */
  const lyrics = shallowRef<string | unknown[]>("");
  /** The last line sent to the media buttons. */
  const lyricLine = ref("");
  /** The song before the current one. */
  const lastSongId = ref<number | null>(null);
  // Shallow: it may hold thousands of songs and is only replaced as a whole.
  const musicListData = shallowRef<MusicInfo[]>([]);
  /** What plays next, before the list goes on. Pages change it in place. */
  const musicQueue = ref<MusicInfo[]>([]);
  const musicListtype = ref<PlayMode>(playModes.loop);
  const playType = ref<PlayType>(playTypes.follow);
  const playState = ref(false);
  /** A track is being prepared. */
  const loading = ref(true);
  const schedule = shallowRef<Schedule>({ durationTime: 120, currentTime: 0 });
  /** True once the player host has registered its event handlers; keeps it from starting twice. */
  const isEvent = ref(false);
  const dragButtonPosition = ref({ left: 0, top: 0 });
  const soundQualityIndex = ref(0);

  const set =
    <Value>(field: Ref<Value>) =>
    (value: Value) => {
      field.value = value;
    };

  const keep =
    <Key extends keyof StoredValues>(field: Ref<StoredValues[Key]>, key: Key) =>
    (value: StoredValues[Key]) => {
      field.value = value;
      storage.set(key, value);
    };

  watch(
    () => musicInfo.value.songId,
    (songId, previous) => (lastSongId.value = previous ?? songId ?? null),
    { flush: "sync" },
  );

  const setMusicInfo = keep(musicInfo, "musicInfo");
  const setMusicUrl = keep(musicUrl, "musicUrl");
  const setMusicPath = keep(musicPath, "musicPath");
  const setLyrics = keep(lyrics, "lyrics");

  /** Makes a track the current one. It loads only when "initPlay" is emitted. */
  function setTrack(track: MusicInfo, address: string, timeline?: string | unknown[]) {
    setMusicInfo(track);
    setMusicUrl(address);
    setMusicPath(address);
    if (timeline !== undefined) setLyrics(timeline);
  }

  function setMusicListData(list: MusicInfo[]) {
    musicListData.value = list;
    // Songs are fetched again before they play, so only their ids are stored: that keeps long lists fast to write.
    storage.set(
      "musicListData",
      list.map((entry) => (entry.songId ? { songId: entry.songId } : entry)),
    );
  }

  const isTrackInList = () => musicListData.value.some((entry) => identityOf(entry) === identityOf(musicInfo.value));

  function setSchedule(position: Schedule) {
    schedule.value = position;
    // The end of a session removes the stored track; a reading that comes later must not bring its position back.
    if (storage.has("musicUrl")) storage.set("schedule", position);
  }

  return {
    musicInfo,
    musicUrl,
    musicPath,
    lyrics,
    lyricLine,
    lastSongId,
    musicListData,
    musicQueue,
    musicListtype,
    playType,
    playState,
    loading,
    schedule,
    isEvent,
    dragButtonPosition,
    soundQualityIndex,
    eqDefault: equaliserPresets(),
    setMusicInfo,
    setMusicUrl,
    setMusicPath,
    setLyrics,
    setTrack,
    setMusicListData,
    setMusicListtype: keep(musicListtype, "musicListtype"),
    setSchedule,
    setPlayType: set(playType),
    setPlayState: set(playState),
    setLoading: set(loading),
    setDragButtonPosition: set(dragButtonPosition),
    ...feedState(setMusicListData, isTrackInList),
    ...mediaButtonState(),
  };
});
