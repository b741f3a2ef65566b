import songs from "./songs.json";

export interface LyricLine {
  /** Seconds from the start of the song. */
  time: number;
  endTime: number;
  lineLyric: string;
}

interface Track {
  slug: string;
  /** Its name in the folder `songs`. */
  file: string;
  seconds: number;
  titleEn: string;
  titleZh: string;
  /** Values of the server's dictionaries. */
  style: string;
  mood: string;
  instrumental: boolean;
  lyrics: readonly LyricLine[];
}

/** The songs in this folder, as `compose/make.ts` has written them. */
export const tracks: readonly Track[] = songs;
