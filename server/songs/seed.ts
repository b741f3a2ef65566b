import dayjs from "dayjs";
import type { LyricLine } from "@api/songs";
import { timeText } from "../core/times";
import { tracks } from "../media/songs";
import { people } from "../users/seed";
import { songsInTurn } from "./catalogue";
import type { Song } from "./types";

/** Puts other lyrics on a recording's timeline; lines repeat where the original's do. */
function reword(sung: readonly LyricLine[], words: string): LyricLine[] {
  const lines = words
    .trim()
    .split("\n")
    .map((line) => line.trim());
  const different = [...new Set(sung.map((line) => line.lineLyric))];
  return sung.map((line) => ({ ...line, lineLyric: lines[different.indexOf(line.lineLyric)] ?? "" }));
}

/** The seeded songs. */
export function seededSongs(): Song[] {
  const catalogue = songsInTurn();
  return catalogue.map(({ title, by, styles, moods, words, recording }, index) => {
    const track = tracks.find(({ slug }) => slug === recording)!;
    const lyrics = words ? reword(track.lyrics, words) : track.lyrics;
    const songId = index + 1;
    // The first song of each recording is the best known, in an order of its own.
    const place = Math.floor(index / tracks.length) * tracks.length + ((index * 7) % tracks.length);
    const plays = Math.round(52_000 / (3 + place));
    return {
      songId,
      userId: people.find(({ nickName }) => nickName === by)!.userId,
      title,
      // Several songs share a recording, but players know a song by its address.
      fileUrl: `/media/songs/${track.file}?song=${songId}`,
      ...(index % 3 < 2 && { fileUrlWav: `/media/songs/${track.slug}.wav` }),
      coverUrl: `/media/covers/${songId}.png`,
      lyric: track.instrumental ? "[Instrumental]" : lyrics.map((line) => line.lineLyric).join("\n"),
      lyricsTimeline: JSON.stringify(lyrics),
      style: styles,
      moodScene: moods,
      clipId: `clip-${songId}`,
      clipDuration: track.seconds,
      songType: songId % 3,
      status: 20,
      aiFlag: "AIGC",
      createTime: timeText(dayjs().subtract(index * 41 + 5, "hour")),
      earlierPlays: plays,
      earlierFavorites: Math.round(plays / (40 + (songId % 7) * 9)),
    };
  });
}
