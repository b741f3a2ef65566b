import { addressOf, freeAddress } from "./files";
import { createFaces } from "./playerFaces";
import { definePort } from "./port";

/**
 * The phone's one audio player. It shows a different face on each system, and it belongs to the
 * app: one module of the app drives it, everybody else asks that module.
 */

/** Answers are JSON text, times milliseconds, gains dB × 125. */
export interface AndroidPlayer {
  stop(): void;
  /** The listener runs once for every track that ends. */
  setOnCompletionListener(listener: () => void): void;
  /** Answers {success} once the length is known, or when the track can't be loaded. */
  initPlay(url: string, gains: number[], playStart: boolean, answer: (text: string) => void): void;
  /** Answers {duration, currentPosition, bufferProgress}; the duration is -1 while no track is ready, the buffer a percentage. */
  getCurrentPosition(answer: (text: string) => void): void;
  progressChanged(gains: number[]): void;
  seekTo(milliseconds: number): void;
  toPlay(): void;
  toPause(): void;
}

/** Answers are records, times seconds, gains dB. Nobody tells of a track's end: the position reaches the length. */
export interface IosPlayer {
  toStop(): void;
  initPlay(url: string, gains: number[], playStart: boolean, answer: (reply: { result: boolean }) => void): void;
  getCurrentPosition(answer: (position: { totalDuration: number; currentTime: number }) => void): void;
  progressChanged(gain: number, band: number): void;
  seekTo(seconds: number): void;
  toPlay(): void;
  toPause(): void;
}

export interface PlayerFaces {
  android: AndroidPlayer;
  ios: IosPlayer;
  /** Called when the system ends the sound by itself: a call comes in, or a page may not play yet. */
  onInterruption(listener: () => void): void;
}

let browserFaces: PlayerFaces | undefined;

export const audioPlayer = definePort<{ faces(): PlayerFaces }>("audio player", {
  faces: () => (browserFaces ??= createFaces(new Audio(), { addressOf, freeAddress })),
});
