import { addressOf, freeAddress } from "./files";
import { showPlayback } from "./mediaSession";
import { createEqualiser } from "./playerEqualiser";

/** One audio element as a player of tracks. Times are seconds. */
export function createPlayerEngine(audio: HTMLAudioElement) {
  const equaliser = createEqualiser(audio);
  /** The loaded track: the path that was requested, and the URL that it resolved to. */
  let url = "";
  let address = "";
  /** Incremented by every load and stop, to detect stale loads. */
  let loadId = 0;
  let opening = false;
  /** A track was loaded and has not been stopped since. */
  let open = false;
  /** If the element pauses while this is true, the system interrupted it. */
  let shouldPlay = false;
  let answer: ((success: boolean) => void) | undefined;
  let onEnd = () => {};
  let onInterruption = () => {};

  // Web Audio filters need a CORS-enabled source.
  audio.crossOrigin = "anonymous";
  audio.preload = "auto";
  showPlayback(audio);

  const hasLength = () => audio.readyState >= audio.HAVE_METADATA && Number.isFinite(audio.duration);

  function settle(success: boolean) {
    const reply = answer;
    answer = undefined;
    reply?.(success);
  }

  function interrupt() {
    shouldPlay = false;
    onInterruption();
  }

  for (const event of ["loadedmetadata", "durationchange"]) {
    audio.addEventListener(event, () => {
      if (hasLength()) settle(true);
    });
  }
  audio.addEventListener("error", () => {
    if (answer) settle(false);
    else if (shouldPlay) interrupt();
  });
  audio.addEventListener("pause", () => {
    if (shouldPlay && !opening && audio.paused && !audio.ended) interrupt();
  });
  audio.addEventListener("ended", () => {
    shouldPlay = false;
    onEnd();
  });

  /** A stopped track starts over. */
  function reopen() {
    if (open) return;
    audio.currentTime = 0;
    open = true;
  }

  function play() {
    shouldPlay = true;
    if (opening) return;
    reopen();
    equaliser.wake();
    if (audio.error) {
      // The network failed in the middle of the track: go on from there.
      const position = audio.currentTime;
      audio.load();
      audio.currentTime = position;
    }
    audio.play().catch((error: DOMException) => {
      if (shouldPlay && error.name === "NotAllowedError") interrupt();
    });
  }

  function pause() {
    shouldPlay = false;
    audio.pause();
  }

  function stop() {
    loadId += 1;
    opening = false;
    open = false;
    answer = undefined;
    pause();
  }

  /** Calls `done` once the length is known or the load fails, but never for a superseded load. */
  async function load(next: string, start: boolean, done: (success: boolean) => void) {
    stop();
    const ownLoadId = loadId;
    opening = true;
    shouldPlay = start;
    const isLoaded = next === url && hasLength() && !audio.error;
    const nextAddress = await (isLoaded ? address : addressOf(next));
    if (loadId !== ownLoadId) {
      if (!isLoaded) freeAddress(nextAddress);
      return;
    }
    opening = false;
    answer = done;
    if (isLoaded) {
      reopen();
      settle(true);
    } else {
      freeAddress(address);
      url = next;
      address = nextAddress;
      open = true;
      audio.src = address;
    }
    if (shouldPlay) play();
  }

  return {
    equaliser,
    load,
    play,
    pause,
    stop,
    seek(seconds: number) {
      // Without a track the element would keep the position for the next one.
      if (opening || !(answer || hasLength())) return;
      reopen();
      audio.currentTime = Math.max(0, seconds);
    },
    /** Undefined while no track is ready. */
    position() {
      if (!open || !hasLength()) return undefined;
      const { currentTime: time, duration: length, buffered, ended } = audio;
      const bufferedUntil = buffered.length > 0 ? buffered.end(buffered.length - 1) : 0;
      return { time, length, ended, buffered: Math.round((bufferedUntil / length) * 100) };
    },
    onEnd: (listener: () => void) => void (onEnd = listener),
    onInterruption: (listener: () => void) => void (onInterruption = listener),
  };
}
