/** 0: the list in a loop. 1: one song again and again. 2: shuffle. */
export type PlayMode = 0 | 1 | 2;

/** The playback position; milliseconds on Android, seconds on iOS. */
export interface Schedule {
  durationTime: number;
  currentTime: number;
  bufferTrack?: number;
  url?: string;
}
