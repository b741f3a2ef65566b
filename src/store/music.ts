import type { MusicInfo } from "@api/songs";

/** What follows a track: the next one of the list, the same one, or any one of the list. */
export const playModes = { loop: 0, repeatOne: 1, shuffle: 2 } as const;
export type PlayMode = (typeof playModes)[keyof typeof playModes];

/** What the player page does with the current track: it follows what plays, or it starts the track. */
export const playTypes = { follow: 0, start: 1 } as const;
export type PlayType = (typeof playTypes)[keyof typeof playTypes];

/** The playback position; milliseconds on Android, seconds on iOS. */
export interface Schedule {
  durationTime: number;
  currentTime: number;
  bufferTrack?: number;
  url?: string;
}

/** Where the current track, or a song, is played from. */
export const addressOfTrack = (track: MusicInfo) => track.fileUrl || track.musicUrl || "";

/** Where a file on the phone lies. */
export const addressOfFile = (entry: MusicInfo) => entry.path || entry.musicUrl || entry.fileUrl;

const cloudIdOf = (entry: MusicInfo) => entry.fileId || entry.id;

type TrackKind = "song" | "cloud" | "local" | "none";

export function kindOf(entry: MusicInfo | undefined): TrackKind {
  if (entry?.songId) return "song";
  if (entry?.isCloudMusic && cloudIdOf(entry)) return "cloud";
  return entry && addressOfFile(entry) ? "local" : "none";
}

/** A key that identifies a track within a list. Songs and cloud files have ids of their own, which may be equal. */
export function identityOf(entry: MusicInfo | undefined): string | undefined {
  const kind = kindOf(entry);
  if (!entry || kind === "none") return undefined;
  if (kind === "song") return `song ${entry.songId}`;
  return kind === "cloud" ? `cloud ${cloudIdOf(entry)}` : `local ${addressOfFile(entry)}`;
}
