import { ref } from "vue";

/** What a page with a progress bar tells its video cell. */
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
    /** Goes to a place between 0, the start, and 1, the end. */
    seekTo(ratio: number) {
      const seconds = Math.floor(ratio * duration.value);
      // The cell goes where the value changes to, so the same second needs another value.
      seek.value = seconds === seek.value ? seconds + 0.001 : seconds;
    },
  };
}
