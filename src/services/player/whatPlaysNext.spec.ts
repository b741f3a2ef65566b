/*
 * Checks which track follows when one ends or when next or previous is pressed, in a list and in
 * the home feed. A list case replays what the user did before, ends or steps the track, and
 * compares the loaded address and the stored index in three play modes. A feed case fills the
 * store directly and checks the row on screen with the playing or loading state. Requests, page
 * opening, the clock and the random number are all replaced, so that each result is fixed.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { MusicInfo } from "@api/songs";
import { openPage } from "@/kit/pages";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { playModes, playTypes } from "@/store/music";
import { startTrack } from "./controls";
import { openCloudFileInPlayer, openLocalFileInPlayer, openSingleSongInPlayer, openSongInPlayer, playNext } from "./openSong";
import { stepTrack } from "./steps";
import { startOn } from "./testing";

// Vitest moves this call above the imports. `song` can still be used inside, because it is only
// read when a request is made.
vi.mock("@/request", () => ({
  ifRefused: vi.fn(),
  apiRequest: vi.fn(async ({ url }: { url: string }) => {
    // The first number in the URL is taken as the id, so a cloud request for 14 is answered with
    // "/cloud/14.mp3".
    const id = Number(/\d+/.exec(url)?.[0]);
    return { code: 200, data: url.includes("cloud") ? { playUrl: `/cloud/${id}.mp3` } : song(id) };
  }),
}));
// Only `openPage` is replaced; the rest of the module stays real.
vi.mock("@/kit/pages", async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));

const song = (songId: number): MusicInfo => ({ songId, title: `Song ${songId}`, fileUrl: `/${songId}.mp3` });
const cloudFile = (fileId: number): MusicInfo => ({ fileId, title: `File ${fileId}`, isCloudMusic: true });

/** Song 1 is in the list twice, and a cloud file has the number of song 8. */
const songs = [1, 2, 1, 3].map(song);
const files = [8, 14, 15].map(cloudFile);

/**
 * Takes a row, not a song number, since rows 0 and 2 hold separate objects with the same number.
 */
const openSong = (row: number) => openSongInPlayer(songs[row]!, songs);

/** What the user has done before. */
const situations = {
  "the first song": () => openSong(0),
  "a song's second place in the list": () => openSong(2),
  "the last song": () => openSong(3),
  async "a song while another is queued"() {
    await openSong(1);
    playNext(song(9));
  },
  // Song 3 comes from the queue, though row 3 holds it too. The place must stay at row 1, so that
  // the list goes on at row 2 instead of wrapping to row 0.
  async "a queued song that is in the list too"() {
    await openSong(1);
    playNext(song(3));
    await stepTrack("next");
  },
  // No row holds song 7, so the place stays at row 1. In repeat one, its end repeats song 7, but
  // "next" returns to song 2.
  async "a song from outside the list"() {
    await openSong(1);
    await openSingleSongInPlayer(song(7));
  },
  async "a file on the phone"() {
    await openSong(1);
    await openLocalFileInPlayer({ name: "A", path: "/Music/a.mp3", albumId: 1 });
  },
  "a cloud file": () => openCloudFileInPlayer(files[1]!, files),
  // Song 8 must not be taken for file 8 in row 0. If it were, the music would go on with file 14
  // instead of file 15.
  async "a song with the number of a cloud file"() {
    await openCloudFileInPlayer(files[1]!, files);
    await openSingleSongInPlayer(song(8));
  },
};

beforeEach(() => {
  vi.useFakeTimers();
  // Makes shuffle pick the last row: 0.99 * 4 rounds down to row 3 in `songs`, and 0.99 * 3 to row
  // 2 in `files`.
  vi.spyOn(Math, "random").mockReturnValue(0.99);
  // The player page starts the track.
  vi.mocked(openPage).mockImplementation(async () => {
    if (globalStore().playType === playTypes.start) startTrack();
    return undefined as never;
  });
  localStorage.clear();
  storage.remove("schedule", "dailyMusicReward");
});

/** Each result is a track and the place in the list from which the music goes on. The random row of shuffle is the last. */
test.each<[keyof typeof situations, "end" | "next" | "previous", loop: string, repeatOne: string, shuffle: string]>([
  ["the first song", "end", "/2.mp3 @1", "/1.mp3 @0", "/3.mp3 @3"],
  ["the first song", "next", "/2.mp3 @1", "/1.mp3 @0", "/3.mp3 @3"],
  ["the first song", "previous", "/3.mp3 @3", "/1.mp3 @0", "/3.mp3 @3"],
  ["a song's second place in the list", "end", "/3.mp3 @3", "/1.mp3 @2", "/3.mp3 @3"],
  ["a song's second place in the list", "next", "/3.mp3 @3", "/1.mp3 @2", "/3.mp3 @3"],
  ["a song's second place in the list", "previous", "/2.mp3 @1", "/1.mp3 @2", "/3.mp3 @3"],
  ["the last song", "end", "/1.mp3 @0", "/3.mp3 @3", "/3.mp3 @3"],
  ["the last song", "next", "/1.mp3 @0", "/3.mp3 @3", "/3.mp3 @3"],
  ["the last song", "previous", "/1.mp3 @2", "/3.mp3 @3", "/3.mp3 @3"],
  ["a song while another is queued", "end", "/9.mp3 @1", "/9.mp3 @1", "/9.mp3 @1"],
  ["a song while another is queued", "next", "/9.mp3 @1", "/9.mp3 @1", "/9.mp3 @1"],
  ["a song while another is queued", "previous", "/1.mp3 @0", "/2.mp3 @1", "/3.mp3 @3"],
  ["a queued song that is in the list too", "end", "/1.mp3 @2", "/3.mp3 @1", "/3.mp3 @3"],
  ["a queued song that is in the list too", "next", "/1.mp3 @2", "/2.mp3 @1", "/3.mp3 @3"],
  ["a song from outside the list", "end", "/1.mp3 @2", "/7.mp3 @1", "/3.mp3 @3"],
  ["a song from outside the list", "next", "/1.mp3 @2", "/2.mp3 @1", "/3.mp3 @3"],
  ["a song from outside the list", "previous", "/1.mp3 @0", "/2.mp3 @1", "/3.mp3 @3"],
  ["a file on the phone", "end", "/1.mp3 @2", "/Music/a.mp3 @1", "/3.mp3 @3"],
  ["a file on the phone", "next", "/1.mp3 @2", "/2.mp3 @1", "/3.mp3 @3"],
  ["a cloud file", "end", "/cloud/15.mp3 @2", "/cloud/14.mp3 @1", "/cloud/15.mp3 @2"],
  ["a cloud file", "next", "/cloud/15.mp3 @2", "/cloud/14.mp3 @1", "/cloud/15.mp3 @2"],
  ["a cloud file", "previous", "/cloud/8.mp3 @0", "/cloud/14.mp3 @1", "/cloud/15.mp3 @2"],
  ["a song with the number of a cloud file", "end", "/cloud/15.mp3 @2", "/8.mp3 @1", "/cloud/15.mp3 @2"],
  ["a song with the number of a cloud file", "next", "/cloud/15.mp3 @2", "/cloud/14.mp3 @1", "/cloud/15.mp3 @2"],
])("%s, then %s: %s in a loop, %s in repeat one, %s in shuffle", async (situation, way, loop, repeatOne, shuffle) => {
  const results: string[] = [];
  // The order must match the three result columns of the table.
  for (const mode of [playModes.loop, playModes.repeatOne, playModes.shuffle]) {
    // `startOn` keeps the storage, so the index of the previous mode would carry over.
    storage.remove("musicIndex");
    const { player, store } = startOn("android");
    store.setMusicListtype(mode);
    await situations[situation]();
    // Gives the load time to be answered, which takes the fake player 10 ms.
    await vi.advanceTimersByTimeAsync(500);
    // Drops the loads of the situation itself, so that only what follows is compared.
    player.commands = [];
    if (way === "end") player.finish();
    else void stepTrack(way);
    await vi.advanceTimersByTimeAsync(500);
    // Several loads would be joined by commas, so a superfluous one fails the case as well.
    results.push(`${player.loads} @${storage.get("musicIndex")}`);
  }
  expect(results).toEqual([loop, repeatOne, shuffle]);
});

/** A feed of songs, named by letters, and videos ("."). The feed page starts the row that it is moved to. */
const feedOf = (rows: string) =>
  [...rows].map((name, index) => (name === "." ? { video: { mvId: index } } : { song: song(name.charCodeAt(0)) }));

/**
 * One feed in the notation of `feedOf`, with rows counted from 0.
 */
interface FeedCase {
  feed: string;
  row: number;
  /** The song that plays, if it isn't the one on screen. */
  playing?: string;
  way: "end" | "next" | "previous";
  /**
   * The row on screen afterwards. With "silence" the screen stays where it was and nothing plays.
   */
  next: number | "silence";
}

// When a song ends, a video in the row after it stops the music, as in "a.b", whereas "next" skips
// the video and goes to row 2. The feed doesn't start over at its end, so "aba" falls silent after
// row 2. Where there is no song to go to, as in "...", both buttons leave the row unchanged.
test.each<FeedCase>([
  { feed: "abac", row: 0, way: "end", next: 1 },
  { feed: "abac", row: 2, way: "end", next: 3 },
  { feed: "aba", row: 2, way: "end", next: "silence" },
  { feed: "aab", row: 1, way: "end", next: 2 },
  { feed: "a.b", row: 0, way: "end", next: "silence" },
  { feed: "a.ab", row: 1, playing: "a", way: "end", next: "silence" },
  { feed: ".ab", row: 0, playing: "a", way: "end", next: 2 },
  { feed: "a.b", row: 0, way: "next", next: 2 },
  { feed: "abac", row: 2, way: "previous", next: 1 },
  { feed: "...", row: 1, way: "next", next: 1 },
  { feed: "...", row: 1, way: "previous", next: 1 },
])("in the feed $feed, row $row is followed at its $way by $next", async ({ feed, row, playing = feed[row]!, way, next }) => {
  // The expected row is the same for each mode, since the play mode has no say in the feed.
  for (const mode of Object.values(playModes)) {
    const { player, store } = startOn("android");
    store.setMusicListtype(mode);
    Object.assign(store, { homeList: feedOf(feed), swiperCurrent: row, isHomePlay: true });
    // The letter becomes a number as in `feedOf`, "a" being 97, so that the current track matches
    // its row.
    if (playing !== ".") store.setTrack(song(playing.charCodeAt(0)), "/feed.mp3");
    store.setPlayState(playing !== ".");
    // Cleared here, so that a loading state found at the end comes from the step.
    store.setLoading(false);
    if (way === "end") player.finish();
    else void stepTrack(way);
    await vi.advanceTimersByTimeAsync(0);
    // Loading is expected only after a press that leads to another row. It stays off after an end,
    // and when the row doesn't change.
    if (next === "silence") expect([store.swiperCurrent, store.playState]).toEqual([row, false]);
    else expect([store.swiperCurrent, store.loading]).toEqual([next, way !== "end" && next !== row]);
  }
});
