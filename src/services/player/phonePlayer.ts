import type { InitPlay, PlayerGains } from "@/events";
import { type AndroidPlayer, type IosPlayer, audioPlayer } from "@/kit/player";
import { isAndroid } from "@/kit/system";

/** What the player says of its track, in its own unit: milliseconds on Android, seconds on iOS. */
export interface Reading {
  /** -1 while no track is ready. */
  duration: number;
  position: number;
  /** How much of the track is there, in percent. */
  buffer: number;
  ended: boolean;
}

/** The players of both systems in one form. */
export interface PhonePlayer {
  /** Answers whether the track is ready; an answer that says nothing is undefined. */
  load(request: InitPlay, gains: number[], answer: (success: boolean | undefined) => void): void;
  /** Runs at a track's end where the phone tells of it; elsewhere a reading does. */
  onEnd(listener: () => void): void;
  /** Answers in the phone's own form, which `read` understands. */
  getCurrentPosition(answer: (position: unknown) => void): void;
  read(position: unknown): Reading;
  equalise(gains: PlayerGains): void;
  seek(position: number): void;
  play(): void;
  pause(): void;
  stop(): void;
}

const android = (face: AndroidPlayer): PhonePlayer => ({
  load: ({ url, playStart }, gains, answer) =>
    face.initPlay(url, gains, playStart, (text) => answer(text ? JSON.parse(text).success === true : undefined)),
  onEnd: face.setOnCompletionListener,
  getCurrentPosition: face.getCurrentPosition,
  read(text) {
    const { duration, currentPosition, bufferProgress } = JSON.parse(String(text));
    return { duration, position: currentPosition, buffer: bufferProgress, ended: false };
  },
  equalise: (gains) => Array.isArray(gains) && face.progressChanged(gains),
  seek: face.seekTo,
  play: face.toPlay,
  pause: face.toPause,
  stop: face.stop,
});

const ios = (face: IosPlayer): PhonePlayer => ({
  load: ({ url, playStart }, gains, answer) => face.initPlay(url, gains, playStart, (reply) => answer(reply?.result)),
  onEnd: () => undefined,
  getCurrentPosition: face.getCurrentPosition,
  read(answer) {
    const { totalDuration, currentTime } = answer as { totalDuration: number; currentTime: number };
    return {
      duration: totalDuration,
      position: currentTime,
      buffer: 0,
      ended: totalDuration > 0 && currentTime >= totalDuration - 0.01,
    };
  },
  equalise: (gains) => !Array.isArray(gains) && face.progressChanged(gains.value, gains.index),
  seek: face.seekTo,
  play: face.toPlay,
  pause: face.toPause,
  stop: face.toStop,
});

export function phonePlayer(): PhonePlayer {
  const faces = audioPlayer.use().faces();
  return isAndroid() ? android(faces.android) : ios(faces.ios);
}
