/*
 * Maps one position in a reactive song list to a single audio player. The next and previous keys
 * and the end of a song go through `choose`, which moves the position and starts the file; pausing
 * and going on only flip `isPlaying`.
 */
import type { SongRow } from "@api/songs";
import { type Ref, computed, ref } from "vue";
import { showToast } from "@/kit/dialogs";
import { useInnerAudio } from "@/kit/useInnerAudio";
import { translate } from "@/locale";

/** Plays the songs in order and stops after the last. It holds the media keys, so that they can't start the app's own music. */
export function useYouthPlayer(songs: Readonly<Ref<SongRow[]>>) {
  const index = ref<number>();
  const song = computed(() => (index.value === undefined ? undefined : songs.value[index.value]));

  const { isPlaying, play } = useInnerAudio({
    isMain: true,
    keys: { play: resume, next: () => step(1), previous: () => step(-1) },
    track: () => song.value && { title: song.value.title, artist: song.value.nickName, cover: song.value.coverUrl },
    onEnded: () => step(1),
    onError: () => showToast(translate("showToast.loadFailed")),
  });

  function choose(position: number) {
    // Past either end there is no song, so the position stays and nothing new plays.
    const chosen = songs.value[position];
    if (!chosen) return;
    index.value = position;
    play(chosen.fileUrl);
  }

  // With nothing chosen, -1 + 1 starts at song 0, while a step back gives -2 and does nothing.
  const step = (by: number) => choose((index.value ?? -1) + by);

  function resume() {
    if (song.value) isPlaying.value = true;
    else choose(0);
  }

  function toggle() {
    if (isPlaying.value) isPlaying.value = false;
    else resume();
  }

  return { index, song, isPlaying, choose, toggle };
}
