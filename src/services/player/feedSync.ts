import { watch } from "vue";
import { globalStore } from "@/store/global";

/** The feed shows whether its song plays and where it is, whoever started, paused or moved it. */
export function syncFeed() {
  const store = globalStore();
  const rowSong = () => store.homeList[store.swiperCurrent]?.song;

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
