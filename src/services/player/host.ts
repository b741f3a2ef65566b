import { effectScope, onScopeDispose } from "vue";
import { events, type InitPlay } from "@/events";
import { addSoundSource, requestKeys, takeAudioFocus } from "@/kit/audioFocus";
import { audioPlayer } from "@/kit/player";
import { isLoggedIn, storage } from "@/storage";
import { globalStore } from "@/store/global";
import { kindOf, playModes } from "@/store/music";
import { onUserChange } from "@/store/session";
import { loadTrack } from "./controls";
import { syncFeed } from "./feed";
import { changePreference, reportPlay } from "./listeningReports";
import { musicSource } from "./musicSource";
import { phonePlayer } from "./phonePlayer";
import { createPositionPoll } from "./positionPoll";
import { forgetDue, isEntryDue, keepIndex } from "./steps";
import { startNextTrack } from "./trackEnd";
import { createTrackLoader } from "./trackLoader";
import { beginTrackSelection, hasEntryGone, isFetchingEntry, playCloudMusic } from "./tracks";

/**
 * The one part of the app that drives the player. Other modules put a track into the playback
 * store and emit a player event. Its scope is detached, so that it outlives the page that starts it.
 */
export function startPlayerHost() {
  const scope = effectScope(true);
  if (!globalStore().isEvent) scope.run(runHost);
  return scope;
}

function runHost() {
  const store = globalStore();
  store.isEvent = true;
  storage.remove("isInitPlay");

  const player = phonePlayer();
  const source = musicSource();
  const loader = createTrackLoader(player, { loaded, failed: giveUp });
  const poll = createPositionPoll(player, playDone);
  /** The URL of the loaded track. */
  let loadedUrl = "";
  /** The song that `store.schedule` refers to, for listening reports; null for files. */
  let reportedSongId: number | null = null;
  /** A song counts as played when it starts, not when it is only prepared. */
  let uncountedSongId: number | undefined;

  events.on("initPlay", initPlay);
  events.on("toPlay", toPlay);
  events.on("toPause", toPause);
  events.on("stop", stop);
  events.on("seekTo", seekTo);
  events.on("progressChanged", player.equalise);
  events.on("getCurrentPosition", player.getCurrentPosition);
  player.onEnd(playDone);
  audioPlayer
    .use()
    .adapters()
    .onInterruption(() => {
      store.setPlayState(false);
      toPause();
    });
  initGlobalStorage();
  onScopeDispose(addSoundSource(source));
  requestKeys(source);
  syncFeed();
  onUserChange((previous) => {
    if (previous) reportedSongId = null;
  });

  /** Restores the last run's track, paused. It is loaded at the first play. */
  function initGlobalStorage() {
    store.schedule = storage.get("schedule") || store.schedule;
    store.musicPath = storage.get("musicPath");
    store.musicListtype = Object.values(playModes).find((mode) => mode === storage.get("musicListtype")) ?? playModes.loop;
    store.musicListData = storage.get("musicListData") || [];
    store.lyrics = storage.get("lyrics");
    store.musicUrl = storage.get("musicUrl");
    const musicInfo = storage.get("musicInfo");
    if (!musicInfo) return;
    store.musicInfo = musicInfo;
    reportedSongId = store.lastSongId;
    store.setPlayState(false);
    store.setLoading(false);
    events.emit("toPause");
  }

  /** The first track of a run resumes at its saved position. */
  const isResumed = (url: string) => !storage.get("isInitPlay") && url === store.schedule.url;

  function initPlay(request: InitPlay) {
    beginTrackSelection();
    keepIndex();
    poll.stop();
    if (isLoggedIn() && !isResumed(request.url)) changePreference(reportedSongId);
    reportedSongId = null;
    loadedUrl = "";
    if (request.playStart) takeAudioFocus(source);
    store.setLoading(true);
    loader.executeInitPlay({ ...request });
  }

  function loaded({ url, playStart }: InitPlay) {
    const { songId, title } = store.musicInfo;
    loadedUrl = url;
    reportedSongId = songId ?? null;
    uncountedSongId = songId;
    if (isResumed(url)) {
      if (store.schedule.currentTime > 0) events.emit("seekTo", store.schedule.currentTime);
    } else if (url !== store.schedule.url) {
      store.schedule = { ...store.schedule, currentTime: 0 };
      storage.remove("schedule");
    }
    storage.set("isInitPlay", true);
    if (playStart) play();
    poll.update(url);
    if (title) store.setLyric(title);
  }

  /** Loading failed for good: unlocks the controls. */
  function giveUp() {
    store.setLoading(false);
    store.setPlayState(false);
  }

  function play() {
    player.play();
    if (uncountedSongId) reportPlay(uncountedSongId);
    uncountedSongId = undefined;
  }

  function toPlay() {
    takeAudioFocus(source);
    // It starts when it has come.
    if (isFetchingEntry()) return;
    forgetDue();
    if (hasEntryGone()) beginTrackSelection();
    if (loader.isLoading()) {
      loader.setPlayStart(true);
    } else if (loadedUrl && loadedUrl === store.musicUrl) {
      play();
      poll.update(loadedUrl);
    } else {
      void loadCurrentTrack();
    }
  }

  async function loadCurrentTrack() {
    store.setLoading(true);
    if (kindOf(store.musicInfo) === "cloud") {
      // The saved URL has expired: fetch a new one, but keep the saved position.
      const isSaved = store.schedule.url === store.musicUrl;
      const isLatest = beginTrackSelection();
      await playCloudMusic(store.musicInfo, isLatest, false).catch(() => false);
      if (!isLatest()) return;
      if (isSaved) store.schedule = { ...store.schedule, url: store.musicUrl };
    }
    loadTrack();
  }

  function toPause() {
    poll.stop();
    player.pause();
    if (isFetchingEntry() || hasEntryGone()) return;
    // A song that a page is fetching must neither open nor start now.
    if (!isEntryDue()) beginTrackSelection();
    if (loader.isLoading()) loader.setPlayStart(false);
    else store.setLoading(false);
  }

  function stop() {
    beginTrackSelection();
    poll.stop();
    loader.cancel();
    player.stop();
  }

  function seekTo(position: number) {
    forgetDue();
    player.seek(position);
    // A restored track that isn't loaded yet will start at this position.
    const url = loadedUrl ? store.schedule.url : store.musicUrl;
    store.setSchedule({ ...store.schedule, currentTime: position, url });
  }

  function playDone() {
    stop();
    void startNextTrack();
  }
}
