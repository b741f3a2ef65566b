import { showPlayback } from "./mediaSession";
import { createEqualiser } from "./playerEqualiser";

/** Leads from a file's path to an address that the browser can load, which is freed after use. */
export interface AddressBook {
  addressOf(path: string): Promise<string>;
  freeAddress(address: string): void;
}

const addressesOnly: AddressBook = { addressOf: async (path) => path, freeAddress: () => undefined };

/** One audio element as a player of tracks. Times are seconds. */
export function createPlayerEngine(audio: HTMLAudioElement, { addressOf, freeAddress }: AddressBook = addressesOnly) {
  const equaliser = createEqualiser(audio);
  /** What the element holds: the track as it was asked for, and where it comes from. */
  let url = "";
  let address = "";
  /** Grows with every load and stop, so that a load notices that it came too late. */
  let turn = 0;
  let opening = false;
  /** The track may be heard and measured: it was loaded and not stopped since. */
  let open = false;
  /** The sound shall run. When the element pauses all the same, the system did it. */
  let wanted = false;
  let answer: ((success: boolean) => void) | undefined;
  let onEnd = () => {};
  let onInterruption = () => {};

  // Filters may only read sound that was fetched this way.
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
    wanted = false;
    onInterruption();
  }

  for (const event of ["loadedmetadata", "durationchange"]) audio.addEventListener(event, () => hasLength() && settle(true));
  audio.addEventListener("error", () => {
    if (answer) settle(false);
    else if (wanted) interrupt();
  });
  audio.addEventListener("pause", () => {
    if (wanted && !opening && audio.paused && !audio.ended) interrupt();
  });
  audio.addEventListener("ended", () => {
    wanted = false;
    onEnd();
  });

  /** A stopped track starts over. */
  function reopen() {
    if (open) return;
    audio.currentTime = 0;
    open = true;
  }

  function play() {
    wanted = true;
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
      if (wanted && error.name === "NotAllowedError") interrupt();
    });
  }

  function pause() {
    wanted = false;
    audio.pause();
  }

  function stop() {
    turn += 1;
    opening = false;
    open = false;
    answer = undefined;
    pause();
  }

  /** Answers once the length is known, or with a failure. A load that another one replaced isn't answered. */
  async function load(next: string, start: boolean, done: (success: boolean) => void) {
    stop();
    const ownTurn = turn;
    opening = true;
    wanted = start;
    const isHere = next === url && hasLength() && !audio.error;
    const nextAddress = await (isHere ? address : addressOf(next));
    if (turn !== ownTurn) {
      if (!isHere) freeAddress(nextAddress);
      return;
    }
    opening = false;
    answer = done;
    if (isHere) {
      reopen();
      settle(true);
    } else {
      freeAddress(address);
      url = next;
      address = nextAddress;
      open = true;
      audio.src = address;
    }
    if (wanted) play();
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
    /** Nothing while no track is ready. */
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
