/*
 * Builds the playlists that the collection starts with. Editorial ones get their songs by matching
 * tags against the seeded songs, while the example user's name song ids directly. Ids follow from
 * the position in the two lists, editorial first.
 */
import { seededSongs } from "../songs/seed";
import { exampleUser } from "../users/seed";
import type { Playlist } from "./types";

const recommended: [title: string, titleEn: string, tags: string[]][] = [
  ["雨天适合慢一点", "Rain Makes It Slower", ["rainy_walk", "coffee_time"]],
  ["深夜电台", "Radio After Midnight", ["late_night_think", "lonely"]],
  ["一路向海", "All the Way to the Sea", ["driving_travel", "beach_vacation"]],
  ["安静地做一件事", "One Quiet Thing", ["focus_study", "peaceful"]],
  ["山河入弦", "Rivers on Strings", ["chinese_style", "world_music"]],
  ["早安，新的一天", "Good Morning, Day", ["morning_awake", "fresh"]],
  ["动起来", "On the Move", ["workout_fitness", "dance"]],
  ["睡前十分钟", "Ten Minutes to Sleep", ["sleep", "meditation"]],
];

/**
 * With eight editorial playlists before them these get ids 9 and 10. A ninth editorial one would
 * shift both ids and take the cover numbered 9, which is used here.
 */
const ofExampleUser = [
  { title: "Sunday Kitchen", coverUrl: "", songIds: [5, 12, 19] },
  { title: "Night Drive", coverUrl: "/media/covers/playlist-9.png", songIds: [1, 7, 10, 15, 17, 22, 27, 33] },
];

/** The editorial playlists, which are public, and the example user's. */
export function seededPlaylists(): Playlist[] {
  const songs = seededSongs();
  // One shared tag is enough. Tags are compared whole after splitting at the commas, so "sleep"
  // doesn't match a longer tag that contains it.
  const editorial = recommended.map(([title, titleEn, tags], index) => ({
    playlistId: index + 1,
    userId: 0,
    title,
    titleEn,
    coverUrl: `/media/covers/playlist-${index + 1}.png`,
    songIds: songs
      .filter((song) => tags.some((tag) => `${song.style},${song.moodScene}`.split(",").includes(tag)))
      .map((song) => song.songId),
  }));
  const own = ofExampleUser.map((playlist, index) => ({
    ...playlist,
    playlistId: editorial.length + index + 1,
    userId: exampleUser.userId,
  }));
  return [...editorial, ...own];
}
