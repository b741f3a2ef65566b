import { shallowReactive, watch } from "vue";
import { type MediaKeys, type ShownTrack, onMediaKeys, showTrack } from "./mediaSession";

/** At most one source sounds, and the media keys and the lock screen belong to it. Components use `useSound`. */

export interface SoundSource {
  isPlaying(): boolean;
  /** Called whenever another source starts, so it must also cancel a start that is pending. */
  pause(): void;
  /** A key without a handler does nothing. */
  keys: Partial<MediaKeys>;
  /** What the lock screen shows. Reactive. */
  track?(): ShownTrack | undefined;
}

const sources = new Set<SoundSource>();
/** A stack: the last one gets the media keys, and the previous one again when it is released. */
const keyHolders = shallowReactive<SoundSource[]>([]);
const keyHolder = () => keyHolders.at(-1);

/** Returns a function that removes the source. */
export function addSoundSource(source: SoundSource): () => void {
  sources.add(source);
  return () => {
    sources.delete(source);
    releaseKeys(source);
  };
}

/** Call it before the source starts: pauses all others and takes the keys. */
export function takeAudioFocus(source: SoundSource) {
  for (const other of sources) if (other !== source) other.pause();
  takeKeys(source);
}

/** Takes the keys for a paused source, unless they belong to one that plays. */
export function requestKeys(source: SoundSource) {
  if (!keyHolder()?.isPlaying()) takeKeys(source);
}

function takeKeys(source: SoundSource) {
  if (keyHolder() === source) return;
  releaseKeys(source);
  keyHolders.push(source);
}

export function releaseKeys(source: SoundSource) {
  const index = keyHolders.indexOf(source);
  if (index >= 0) keyHolders.splice(index, 1);
}

onMediaKeys({
  play: () => keyHolder()?.keys.play?.(),
  pause: () => keyHolder()?.keys.pause?.(),
  next: () => keyHolder()?.keys.next?.(),
  previous: () => keyHolder()?.keys.previous?.(),
  seek: (position) => keyHolder()?.keys.seek?.(position),
});
watch(() => keyHolder()?.track?.(), showTrack);
