import type { MusicInfo } from "@api/songs";

/** 0: the list in a loop. 1: one song again and again. 2: shuffle. */
export const playModes = [0, 1, 2] as const;
export type PlayMode = (typeof playModes)[number];

/** The playback position; milliseconds on Android, seconds on iOS. */
export interface Schedule {
  durationTime: number;
  currentTime: number;
  bufferTrack?: number;
  url?: string;
}

export const addressOfFile = (entry: MusicInfo) => entry.path || entry.musicUrl || entry.fileUrl;

/** A key that identifies a track of any kind within a list. */
export const identityOf = (entry: MusicInfo) => entry.songId || entry.fileId || entry.id || addressOfFile(entry);
