import videoList from "./videos.json";

interface VideoClip {
  slug: string;
  /** Its name in the folder `videos`. */
  file: string;
  seconds: number;
  titleEn: string;
  titleZh: string;
  /** The slug of the song that it shows an excerpt of. */
  song: string;
}

/** The music videos in this folder, as `art/films/make.ts` has written them. */
export const videos: readonly VideoClip[] = videoList;
