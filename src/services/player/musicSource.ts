/*
 * Describes the music player as one sound source: whether it plays, how to pause it, what its keys
 * do and which track to show. The store is read when a member is called, not when the source is
 * created, so one source serves for successive tracks.
 */
import { events } from "@/events";
import type { SoundSource } from "@/kit/audioFocus";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { globalStore } from "@/store/global";
import { addressOfTrack } from "@/store/music";
import { displayArtist } from "@/locale/artist";
import { trackCover } from "@/utils/pictures";
import { pauseMusic } from "./controls";
import { playerSecond } from "./playerSecond";
import { play, stepTrack } from "./steps";

/** The music player among the app's sounds: what the keys of headsets, cars and the lock screen do to it. */
export function musicSource(): SoundSource {
  const store = globalStore();
  return {
    isPlaying: () => store.playState,
    pause: pauseMusic,
    keys: {
      play() {
        if (addressOfTrack(store.musicInfo)) play();
        else showToast(translate("other.noSongSelected"));
      },
      pause() {
        if (store.loading) showToast(translate("music.songLoading"));
        else pauseMusic();
      },
      next: () => void stepTrack("next"),
      previous: () => void stepTrack("previous"),
      // Scaled to the player's unit: 30 becomes 30000 on Android and stays 30 on iOS.
      seek: (position) => events.emit("seekTo", position * playerSecond()),
    },
    track() {
      const track = store.musicInfo;
      // A track without a title counts as nothing to show.
      return track.title ? { title: track.title, artist: displayArtist(track.nickName, ""), cover: trackCover(track) } : undefined;
    },
  };
}
