/*
 * Keeps the songs, their plays and the marks of favourites, and turns songs into the rows that
 * clients read. A list typically runs through a filter such as publicSongs, then mostPlayed or
 * newest, then songPage, which builds rows for the asked page alone. Neither songRow nor songPage
 * checks who may see a song, so callers have to filter first.
 */
import { omit } from "es-toolkit";
import type { SongRow } from "@api/songs";
import { commentCount } from "../comments/records";
import { marks } from "../core/marks";
import { type Call, page, refuse } from "../core/operation";
import { collection } from "../core/records";
import { type User, users } from "../users/records";
import { seededCreations, seededSongMarks, seededSongs } from "./seed";
import { tagName } from "./tags";
import type { Song } from "./types";

export type { Song };

export const songs = collection<Song>("songs", "songId", () => [...seededSongs(), ...seededCreations()]);
const plays = collection<{ songId: number; count: number }>("plays", "songId");
export const favourites = marks<number>("favourites", () => seededSongMarks(3, 20));

/**
 * Plays that come with the song plus those that countPlay has counted.
 */
const playsOf = (song: Song) => (song.earlierPlays ?? 0) + (plays.get(song.songId)?.count ?? 0);

export function countPlay(songId: number) {
  const count = (plays.get(songId)?.count ?? 0) + 1;
  plays.add({ songId, count });
}

export const tagsOf = (song: Song) => `${song.style},${song.moodScene}`.split(",").filter(Boolean);

/**
 * 20 is public; any other status leaves the song to its author, and a visitor without an account
 * gets only public ones.
 */
export const mayPlay = (song: Song, user?: User) => song.status === 20 || song.userId === user?.userId;

/** A song that the caller may play; refuses the call if there is none. */
export function songFor(call: Call, songId: unknown): Song {
  const song = songs.get(songId);
  return song && mayPlay(song, call.visitor) ? song : refuse("This song is no longer available", "这首歌已经听不到了", call);
}

/** The songs of a list that still exist and are visible to the caller. */
export const songsVisibleTo = (call: Call, songIds: number[]) =>
  songIds.flatMap((songId) => songs.get(songId) ?? []).filter((song) => mayPlay(song, call.visitor));

export const publicSongs = () => songs.filter((song) => song.status === 20);

/** A song as lists and players read it. */
export function songRow(song: Song, call: Pick<Call, "locale">): SongRow {
  const author = users.get(song.userId);
  // The two earlier counts aren't sent as such; favoriteCount adds one of them to the marks of
  // users.
  return {
    ...omit(song, ["earlierFavorites", "earlierPlays"]),
    nickName: author?.nickName ?? "",
    avatarUrl: author?.avatar ?? "",
    styleLabel: song.style
      .split(",")
      .filter(Boolean)
      .map((value) => tagName(value, call.locale))
      .join(","),
    favoriteCount: (song.earlierFavorites ?? 0) + favourites.count(song.songId),
    comments: commentCount("song", song.songId),
  };
}

/** The asked page of a list of songs. */
export function songPage(list: Song[], call: Call, defaultSize?: number) {
  const { rows, total } = page(list, call.query, defaultSize);
  return { total, rows: rows.map((song) => songRow(song, call)) };
}

const recordingOf = (song?: Song) => song?.fileUrl.split("?")[0];

/** Moves songs of the same recording away from one another, and keeps the order otherwise. */
export function spreadRecordings(list: Song[]): Song[] {
  const waiting = [...list];
  const ordered: Song[] = [];
  while (waiting.length > 0) {
    // Takes the first waiting song whose recording differs from the last one placed: A, A, B
    // becomes A, B, A. If none differs, -1 is raised to 0, so the loop still moves on and the rest
    // follow as they stand.
    const next = waiting.findIndex((song) => recordingOf(song) !== recordingOf(ordered.at(-1)));
    ordered.push(...waiting.splice(Math.max(next, 0), 1));
  }
  return ordered;
}

const byPlays = (a: Song, b: Song) => playsOf(b) - playsOf(a);
/**
 * Spreading comes after sorting, so a song can stand behind one with fewer plays.
 */
export const mostPlayed = (list: Song[]) => spreadRecordings(list.toSorted(byPlays));
/**
 * Times are compared as text; at equal times, the higher songId comes first.
 */
export const newest = (list: Song[]) => list.toSorted((a, b) => b.createTime.localeCompare(a.createTime) || b.songId - a.songId);
