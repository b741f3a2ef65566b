import { ref } from "vue";

/** Seek state shared by a page's progress bar and its video cell. */
export function useVideoSeek() {
  /** In seconds. */
  const seek = ref(0);
  /** The video's length in whole seconds. */
  const duration = ref(0);

  return {
    seek,
    duration,
    loadedmetadata(length: { duration: number }) {
      seek.value = 0;
      duration.value = Math.floor(length.duration);
    },
    /** Seeks to a ratio between 0 (start) and 1 (end). */
    seekTo(ratio: number) {
      const seconds = Math.floor(ratio * duration.value);
      // The cell seeks only when the value changes, so seeking to the same second needs a different value.
      seek.value = seconds === seek.value ? seconds + 0.001 : seconds;
    },
  };
}
