import type { InitPlay, PlayerGains } from "@/events";
import { audioPlayer } from "@/kit/player";
import type { AndroidPlayer, IosPlayer } from "@/kit/playerTypes";
import { isAndroid } from "@/kit/system";

/** The player's position report, in its own unit: milliseconds on Android, seconds on iOS. */
export interface Reading {
  /** -1 while no track is ready. */
  duration: number;
  position: number;
  /** How much of the track is buffered, in percent. */
  buffer: number;
  ended: boolean;
}

/** One interface over the Android and the iOS player. */
export interface PhonePlayer {
  /** Calls back with whether the track loaded, or with undefined for an empty reply. */
  load(request: InitPlay, gains: number[], answer: (success: boolean | undefined) => void): void;
  /** Android only. On iOS, `Reading.ended` reports the end. */
  onEnd(listener: () => void): void;
  /** Calls back with the platform's raw reply, which `read` parses. */
  getCurrentPosition(answer: (position: unknown) => void): void;
  read(position: unknown): Reading;
  equalise(gains: PlayerGains): void;
  seek(position: number): void;
  play(): void;
  pause(): void;
  stop(): void;
}

const android = (adapter: AndroidPlayer): PhonePlayer => ({
  load: ({ url, playStart }, gains, answer) =>
    adapter.initPlay(url, gains, playStart, (text) => answer(text ? JSON.parse(text).success === true : undefined)),
  onEnd: adapter.setOnCompletionListener,
  getCurrentPosition: adapter.getCurrentPosition,
  read(text) {
    const { duration, currentPosition, bufferProgress } = JSON.parse(String(text));
    return { duration, position: currentPosition, buffer: bufferProgress, ended: false };
  },
  equalise: (gains) => {
    if (Array.isArray(gains)) adapter.progressChanged(gains);
  },
  seek: adapter.seekTo,
  play: adapter.toPlay,
  pause: adapter.toPause,
  stop: adapter.stop,
});

const ios = (adapter: IosPlayer): PhonePlayer => ({
  load: ({ url, playStart }, gains, answer) => adapter.initPlay(url, gains, playStart, (reply) => answer(reply?.result)),
  onEnd: () => undefined,
  getCurrentPosition: adapter.getCurrentPosition,
  read(answer) {
    const { totalDuration, currentTime } = answer as { totalDuration: number; currentTime: number };
    return {
      duration: totalDuration,
      position: currentTime,
      buffer: 0,
      ended: totalDuration > 0 && currentTime >= totalDuration - 0.01,
    };
  },
  equalise: (gains) => {
    if (!Array.isArray(gains)) adapter.progressChanged(gains.value, gains.index);
  },
  seek: adapter.seekTo,
  play: adapter.toPlay,
  pause: adapter.toPause,
  stop: adapter.toStop,
});

export function phonePlayer(): PhonePlayer {
  const adapters = audioPlayer.use().adapters();
  return isAndroid() ? android(adapters.android) : ios(adapters.ios);
}
