import { toRaw } from "vue";
import { showToast } from "@/kit/dialogs";
import { isAndroid } from "@/kit/system";
import { translate } from "@/locale";
import { pauseMusic, playFrom } from "@/services/player/controls";
import { isCurrentTrack, resumeRow } from "@/services/player/feed";
import { followInPlayer } from "@/services/player/openSong";
import { stepTrack } from "@/services/player/steps";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import { addressOfTrack } from "@/store/music";
import type { MusicInfo } from "@api/songs";
import { guardTaps } from "@/utils/guardTaps";

/** What the controls of a feed row do. */

function toPause() {
  const store = globalStore();
  if (store.loading) {
    showToast(translate("music.songLoading"));
    return;
  }
  pauseMusic();
  store.isPlay = false;
}

/** Seeks to a ratio between 0 (start) and 1 (end), and plays from there. */
export function seekSong(song: MusicInfo, ratio: number) {
  const position = ratio * globalStore().schedule.durationTime;
  // The iOS player can't seek to the very end of a track.
  if (isCurrentTrack(song)) playFrom(isAndroid() ? position : position - 0.1);
  else resumeRow(song);
}

export const audioPlayChange = guardTaps((song: MusicInfo) => {
  if (globalStore().isPlay) toPause();
  else resumeRow(song);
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
  if (song && addressOfTrack(song)) followInPlayer(toRaw(song), { rid: song.songId, bgColor });
}
