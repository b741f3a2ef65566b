import type { LyricLine } from "@api/songs";
import songs from "./songs.json";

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

/** The songs in this folder, as `art/music/make.ts` has written them. */
export const tracks: readonly Track[] = songs;
