/*
 * Makes a music video for half of the seeded songs, sharing six clips in turn.
 */
import dayjs from "dayjs";
import type { Video } from "../videos";
import { seededSongs } from "./songs";

const clips = ["tide", "lanterns", "rain-window", "night-drive", "paper-birds", "dancers"];

/** Every second song has its music video, in both languages. */
export function seededVideos(): Video[] {
  // Positions 0, 3, 4 and 7 stay, so even and odd ones are both kept. The index then starts
  // afresh: those four get the ids 1 to 4.
  return seededSongs()
    .filter((_, index) => index % 4 === 0 || index % 4 === 3)
    .map(({ songId, userId, title, earlierFavorites = 0 }, index) => ({
      mvId: index + 1,
      userId,
      title,
      mvFile: `/media/videos/${clips[index % clips.length]}.mp4`,
      mvCover: `/media/photos/mv-${index + 1}.png`,
      aspectRatio: "9:16",
      songId,
      createTime: dayjs()
        .subtract(index * 67 + 9, "hour")
        .format("YYYY-MM-DD HH:mm:ss"),
      earlierCollections: Math.round(earlierFavorites / 3),
    }));
}
