import dayjs from "dayjs";
import { timeText } from "../core/times";
import { videos as clips } from "../media/videos";
import { seededCreations, seededSongs } from "../songs/seed";
import { exampleUser } from "../users/seed";
import type { Video } from "./types";

/** All seeded videos share one background colour. */
const dusk = "#1f1145";

/** Videos are public, so the example user has none of a private song. */
const filmedCreations = () => seededCreations().filter(({ status }) => status === 20);

/** Each film shows the songs of the recording that it was made to. */
export function seededVideos(): Video[] {
  const filmed = [...seededSongs(), ...filmedCreations()].flatMap((song) => {
    const clip = clips.find((other) => song.fileUrl.includes(`/${other.song}.mp3`));
    return clip ? [{ song, clip }] : [];
  });
  return filmed.map(({ song, clip }, index) => ({
    mvId: index + 1,
    userId: song.userId,
    title: song.title,
    mvFile: `/media/videos/${clip.file}`,
    mvCover: `/media/videos/${clip.slug}.jpg`,
    bgColor: dusk,
    aspectRatio: "9:16",
    songId: song.songId,
    createTime: timeText(dayjs().subtract(index * 97 + 9, "hour")),
    earlierCollections: Math.round((song.earlierFavorites ?? 0) / 3),
  }));
}

export const seededVideoMarks = () => [2, 3, 5].map((mvId) => ({ userId: exampleUser.userId, thing: mvId }));
