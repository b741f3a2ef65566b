import dayjs from "dayjs";
import type { LyricLine } from "@api/songs";
import { timeText } from "../core/times";
import { tracks } from "../media/songs";
import { exampleUser, people } from "../users/seed";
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

/** The songs of the catalogue. */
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

const exampleCreations: [title: string, recording: string, tier: number, status: 20 | 30][] = [
  ["Postcards from the Roof", "rooftop-signal", 0, 20],
  ["Two Sugars", "second-cup", 0, 30],
  ["Sketch in Pale Blue", "window-study", 0, 30],
  ["写给夏天的信", "sea-wind-party", 0, 20],
  ["The Long Way North", "northbound-lights", 1, 20],
  ["Small Orbits", "paper-satellites", 1, 30],
  ["渡口", "boat-of-lanterns", 1, 30],
  ["Storm in the Kitchen", "loud-as-the-weather", 2, 20],
  ["Off the Edge of the Page", "where-the-map-ends", 2, 30],
];

/** The example user's own songs, in all three tiers. Their ids and ages follow the catalogue's. */
export function seededCreations(): Song[] {
  const catalogue = seededSongs();
  return exampleCreations.map(([title, recording, songType, status], index) => {
    const songId = catalogue.length + index + 1;
    const original = catalogue.find(({ fileUrl }) => fileUrl.includes(recording))!;
    return {
      ...original,
      songId,
      userId: exampleUser.userId,
      title,
      fileUrl: original.fileUrl.replace(/\d+$/, String(songId)),
      coverUrl: `/media/covers/${songId}.png`,
      clipId: `clip-${songId}`,
      songType,
      status,
      createTime: timeText(dayjs().subtract(songId * 41, "hour")),
      earlierPlays: 0,
      earlierFavorites: 0,
    };
  });
}

/** Every `step`th song of the catalogue, as marks of the example user. */
export const seededSongMarks = (step: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ userId: exampleUser.userId, thing: (index + 1) * step })).reverse();
