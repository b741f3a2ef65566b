/** The music on the lock screen, and the keys there, on keyboards and on headsets. */

export interface ShownTrack {
  title: string;
  artist?: string;
  cover?: string;
}

export interface MediaKeys {
  play(): void;
  pause(): void;
  next(): void;
  previous(): void;
  /** In seconds. */
  seek(position: number): void;
}

const session = () => ("mediaSession" in navigator ? navigator.mediaSession : undefined);

let handlers: MediaKeys | undefined;

/** Registers the one handler for all media keys. */
export function onMediaKeys(keys: MediaKeys) {
  handlers = keys;
  session()?.setActionHandler("play", keys.play);
  session()?.setActionHandler("pause", keys.pause);
  session()?.setActionHandler("nexttrack", keys.next);
  session()?.setActionHandler("previoustrack", keys.previous);
  session()?.setActionHandler("seekto", ({ seekTime = 0 }) => keys.seek(seekTime));
}

/** For keys that arrive through a plugin instead of the browser. */
export function pressMediaKey(key: Exclude<keyof MediaKeys, "seek">) {
  handlers?.[key]();
}

const artworkSize = 256;

/** The system decodes the artwork repeatedly on the main thread, so keep it small. */
async function artworkOf(cover: string): Promise<string> {
  const picture = Object.assign(new Image(), { crossOrigin: "anonymous", src: cover });
  await picture.decode();
  const side = Math.min(picture.naturalWidth, picture.naturalHeight);
  const canvas = Object.assign(document.createElement("canvas"), { width: artworkSize, height: artworkSize });
  const [left, top] = [(picture.naturalWidth - side) / 2, (picture.naturalHeight - side) / 2];
  canvas.getContext("2d")!.drawImage(picture, left, top, side, side, 0, 0, artworkSize, artworkSize);
  return canvas.toDataURL("image/jpeg", 0.85);
}

export function showTrack(track: ShownTrack | undefined) {
  const media = session();
  if (!media) return;
  if (!track) {
    media.metadata = null;
    return;
  }
  const { title, artist, cover } = track;
  const metadata = new MediaMetadata({ title, artist });
  media.metadata = metadata;
  // Debounced: audio loads first, and skipped tracks need no artwork.
  setTimeout(async () => {
    if (!cover || media.metadata !== metadata) return;
    const src = await artworkOf(cover).catch(() => new URL(cover, location.href).href);
    metadata.artwork = [{ src, sizes: `${artworkSize}x${artworkSize}` }];
  }, 1000);
}

let lastStarted: HTMLMediaElement | undefined;

/** Reports an element's state, until another one starts. The lock screen extrapolates the position between events. */
export function showPlayback(element: HTMLMediaElement) {
  const media = session();
  if (!media) return;
  const show = () => {
    if (!element.paused) lastStarted = element;
    if (lastStarted && lastStarted !== element) return;
    media.playbackState = element.paused ? "paused" : "playing";
    if (Number.isFinite(element.duration)) {
      media.setPositionState({ duration: element.duration, position: Math.min(element.currentTime, element.duration) });
    }
  };
  for (const event of ["play", "playing", "pause", "emptied", "seeked", "durationchange"]) element.addEventListener(event, show);
}
