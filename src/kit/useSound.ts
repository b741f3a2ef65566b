import { type ComputedRef, type Ref, computed, onScopeDispose, ref, watch } from "vue";
import { appInFront } from "./appLife";
import { type SoundSource, addSoundSource, releaseKeys, requestKeys, takeAudioFocus } from "./audioFocus";
import { usePage } from "./usePage";

type ElementRef = Readonly<Ref<Element | null>>;

interface SoundOptions extends Partial<Pick<SoundSource, "keys" | "track">> {
  /** For video: it sounds only while this element is seen. Without it, sound goes on under other pages and in the background. */
  element?: ElementRef;
  /** The screen is about this sound, so it has the keys even before it has played. */
  isMain?: boolean;
  /** For a recorder: when it stops, the keys go back to the sound before it. */
  returnsKeys?: boolean;
  /** For a muted video: it runs beside another sound and never has the keys. */
  isSilent?: boolean;
}

/**
 * For a component that plays or records by itself. `isPlaying` is what the user wants: the play and
 * pause keys set it, and it turns false when another sound starts. Play exactly while the result is true.
 */
export function useSound(
  isPlaying: Ref<boolean>,
  { element, isMain, returnsKeys, isSilent, keys, track }: SoundOptions = {},
): ComputedRef<boolean> {
  const isOnScreen = element ? useOnScreen(element) : ref(true);
  const isAudible = computed(() => isPlaying.value && isOnScreen.value && (!element || appInFront.value));
  if (isSilent) return isAudible;
  const pause = () => void (isPlaying.value = false);
  const source: SoundSource = {
    isPlaying: () => isAudible.value,
    pause,
    keys: { play: () => (isPlaying.value = true), pause, ...keys },
    track,
  };
  onScopeDispose(addSoundSource(source));

  watch(
    [isAudible, isOnScreen],
    ([audible, onScreen]) => {
      if (audible) takeAudioFocus(source);
      else if (!onScreen || returnsKeys) releaseKeys(source);
      else if (isMain) requestKeys(source);
    },
    { immediate: true },
  );
  return isAudible;
}

/** Its page is on top, and it isn't scrolled or swiped out of view. */
function useOnScreen(element: ElementRef) {
  const { isOnTop } = usePage();
  const isInView = ref(false);
  // An element that only touches the edge counts as intersecting, hence a threshold above 0.
  const threshold = 0.05;
  const observer = new IntersectionObserver((entries) => (isInView.value = entries.at(-1)!.intersectionRatio >= threshold), { threshold });
  watch(
    element,
    (target) => {
      observer.disconnect();
      if (target) observer.observe(target);
      else isInView.value = false;
    },
    { immediate: true, flush: "post" },
  );
  onScopeDispose(() => observer.disconnect());
  return computed(() => isInView.value && isOnTop());
}
