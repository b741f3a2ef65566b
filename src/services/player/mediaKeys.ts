/*
 * Routes media keys to the player and keeps the system's track display in step with the store.
 * Play without a song and pause during loading show a toast instead of acting.
 */
import { watch } from "vue";
import { events } from "@/events";
import { showToast } from "@/kit/dialogs";
import { onMediaKeys, showTrack } from "@/kit/mediaSession";
import { translate } from "@/locale";
import { globalStore } from "@/store/global";
import { displayArtist } from "@/locale/artist";
import { trackCover } from "@/utils/pictures";
import { pauseMusic, resumeMusic } from "./controls";
import { playerSecond } from "./playerSecond";
import { stepTrack } from "./steps";

/** Handles the media keys of headsets, cars, keyboards and the lock screen, and shows the current track there. */
export function bindMediaKeys() {
  const store = globalStore();
  onMediaKeys({
    play() {
      if (store.musicInfo.fileUrl || store.musicInfo.musicUrl) resumeMusic();
      else showToast(translate("other.noSongSelected"));
    },
    pause() {
      if (store.loading) showToast(translate("music.songLoading"));
      else pauseMusic();
    },
    next: () => void stepTrack("next"),
    previous: () => void stepTrack("previous"),
    // The key's position is scaled to the player's unit: 90 becomes 90000 on Android and stays 90
    // on iOS.
    seek: (position) => events.emit("seekTo", position * playerSecond()),
  });
  // `immediate` covers a track chosen before binding. A track without a title doesn't call
  // `showTrack`.
  watch(
    () => store.musicInfo,
    (track) => track.title && showTrack({ title: track.title, artist: displayArtist(track.nickName, ""), cover: trackCover(track) }),
    { immediate: true },
  );
}
