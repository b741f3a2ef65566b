import { onScopeDispose, ref, watch } from "vue";
import type { SoundSource } from "./audioFocus";
import { showPlayback } from "./mediaSession";
import { useSound } from "./useSound";

interface InnerAudioOptions extends Partial<Pick<SoundSource, "keys" | "track">> {
  /** As in `useSound`. */
  isMain?: boolean;
  onEnded?(): void;
  /** The position in seconds, a few times a second. */
  onTimeUpdate?(position: number): void;
  /** The source couldn't be loaded or decoded. Playing again loads it anew. */
  onError?(): void;
}

/** A component's own audio player, apart from the app's music player. Set `isPlaying` to pause and resume it. */
export function useInnerAudio({ onEnded, onError, onTimeUpdate, ...sound }: InnerAudioOptions = {}) {
  const audio = new Audio();
  const isPlaying = ref(false);
  const isAudible = useSound(isPlaying, sound);
  /** Counts the calls of `play`, since a new source must be started even while the old one plays. */
  const starts = ref(0);

  /** Sets the source without starting it. */
  const load = (url: string) => void (audio.src = url);
  const seek = (seconds: number) => void (audio.currentTime = seconds);

  function play(url: string) {
    load(url);
    starts.value += 1;
    isPlaying.value = true;
  }

  watch([isAudible, starts], () => {
    if (!isAudible.value) return audio.pause();
    if (audio.error) audio.load();
    audio.play().catch((error: DOMException) => {
      // A bad source fires the error event, and an abort comes from a newer play or pause.
      if (error.name === "NotAllowedError") isPlaying.value = false;
    });
  });

  const listeners = new AbortController();
  function stopOn(event: "ended" | "error", handler?: () => void) {
    const stop = () => {
      isPlaying.value = false;
      handler?.();
    };
    audio.addEventListener(event, stop, listeners);
  }
  stopOn("ended", onEnded);
  stopOn("error", onError);
  audio.addEventListener("timeupdate", () => onTimeUpdate?.(audio.currentTime), listeners);
  // The system pauses too, for a call or an unplugged headset.
  audio.addEventListener(
    "pause",
    () => {
      if (audio.paused) isPlaying.value = false;
    },
    listeners,
  );
  showPlayback(audio);

  onScopeDispose(() => {
    listeners.abort();
    audio.pause();
    audio.removeAttribute("src");
    audio.load();
  });

  return { isPlaying, load, play, seek };
}
