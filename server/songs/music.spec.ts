/*
 * Checks songs, favourites, playlists, history, searches and the feed through the server's own
 * operations, as two users and a visitor. Each test opens the records afresh and signs Anna and
 * Ben in after that; the visitor has no account and is shared by the tests. Replies carry their
 * result in code, so a refusal is a code other than 200. Some feed tests read several pages in a
 * row and change skips, blocks or songs in between, so the order of their calls matters.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import sharp from "sharp";
import { beforeEach, expect, test } from "vitest";
import { createServerApp } from "../app";
import { openRecords, saveNow } from "../core/records";
import { ApiClient } from "../testing";
import { moods, styles } from "./tags";

let anna: ApiClient;
let ben: ApiClient;
const visitor = new ApiClient();

beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

const titles = (reply: { rows: { title: string }[] }) => reply.rows.map((row) => row.title);
const ids = (reply: { rows: { songId: number }[] }) => reply.rows.map((row) => row.songId);

/**
 * saveSong trims the title, and takes a second save with the same clipId for a retry.
 */
const clip = { title: "  Tide  ", fileUrl: "http://localhost/media/uploads/a.mp3", clipId: "c1", songType: 1, status: 20 };

// These work without an account, even the POST calls for plays, history and taste. Only the code
// is compared, not the data.
test.each([
  "GET /system/song/1",
  "GET /system/song/list?userId=101",
  "GET /system/song/getSearchSong?keyword=rain",
  "GET /system/song/listByTag?dictValue=more",
  "GET /system/favorites/check?songId=1",
  "GET /system/dict/data/type/song_style",
  "GET /system/dict/data/type/music_mood_type",
  "GET /playlist/playlists-by-tag?tagId=&pageNum=1&pageSize=10",
  "GET /playlist/scene-tags",
  "GET /playlist/recommended-playlists",
  "GET /playlist/detail/1",
  "GET /api/charts/rank",
  "GET /api/charts/getChartsById/1",
  "GET /search/hot?random=false",
  "GET /video/video/userMvList/102",
  "GET /system/notice/getNotices",
  "GET /app/popup/config?platform=0&appChannel=1&appVersion=1.0.00",
  "GET /activity/list?pageSize=1",
  "GET /apikey/public/deepSeek",
  "GET /product/sku/virtual/list?productType=2",
  "POST /system/song/play/1",
  "POST /api/history/add?songId=1",
  "POST /music/aesthetic/update-preference",
])("%s answers visitors", async (operation) => {
  expect(await visitor.call(operation)).toMatchObject({ code: 200 });
});

// The loop reads the same styles and moods that the dictionary operations reply with, so a new tag
// without songs fails here.
test("every style and mood that users can choose has songs", async () => {
  for (const { dictValue } of [...styles, ...moods]) {
    const { rows } = await visitor.call(`GET /system/song/listByTag?dictValue=${encodeURIComponent(dictValue)}`);
    expect(rows.length, dictValue).toBeGreaterThan(2);
  }
});

test("every song has lyrics for each sung line of its recording", async () => {
  const { rows } = await visitor.call("GET /system/song/list?pageSize=200");
  // An empty lineLyric in the timeline marks a sung line for which the song has no words.
  const silent = rows.filter((song: { lyricsTimeline: string }) => /"lineLyric":""/.test(song.lyricsTimeline));
  expect(titles({ rows: silent })).toEqual([]);
});

test("a favourite shows in the list, the count and the feed until it is removed", async () => {
  // The song may already have favourites from the seed, so the later count is compared with this
  // one and not with a fixed number.
  const before = (await anna.call("GET /system/song/2")).data.favoriteCount;
  await anna.call("POST /system/favorites", { songId: 1 });
  await anna.call("POST /system/favorites", { songId: 2 });
  await anna.call("POST /system/favorites", { songId: 2 });
  expect(ids(await anna.call("GET /system/favorites/user/list"))).toEqual([2, 1]);
  expect((await ben.call("GET /system/song/2")).data.favoriteCount).toBe(before + 1);
  expect(await ben.call("GET /system/favorites/check?songId=2")).toMatchObject({ data: false });
  const { rows } = await anna.call("GET /playlist/playlists-by-tag?pageSize=200");
  expect(rows.find((row: { song?: { songId: number } }) => row.song?.songId === 2).isFavorite).toBe(true);

  await anna.call("DELETE /system/favorites", { songId: 2 });
  expect(ids(await anna.call("GET /system/favorites/user/list"))).toEqual([1]);
});

test("a created song lands in its tier once, and only its author changes it", async () => {
  const { data: songId } = await anna.call("POST /system/song", clip);
  // The same clipId again, as in a retry: the counts below stay at one.
  await anna.call("POST /system/song", clip);
  const { data } = await anna.call("GET /system/song/getSongsGroupByType?pageNum=1&pageSize=20");
  expect(data.typeCountMap).toEqual({ 0: 0, 1: 1, 2: 0 });
  expect(data.advancedPage).toMatchObject({ total: 1, rows: [{ songId, title: "Tide", fileUrl: clip.fileUrl }] });

  expect((await ben.call("PUT /system/song/status", { songId, status: 30 })).code).not.toBe(200);
  expect((await ben.call("DELETE /system/song", { songIds: [songId] })).code).not.toBe(200);
  // 31 is neither public (20) nor private (30), so even the author is refused.
  expect((await anna.call("PUT /system/song/status", { songId, status: 31 })).code).not.toBe(200);
  expect((await anna.call("PUT /system/song/status", { songId, status: 30 })).code).toBe(200);
  expect((await ben.call(`GET /system/song/${songId}`)).code).not.toBe(200);
  // Search goes through public songs only, so the private song is gone for Ben, while its author
  // can still open it.
  expect(titles(await ben.call("GET /system/song/getSearchSong?keyword=tide"))).not.toContain("Tide");
  expect((await anna.call(`GET /system/song/${songId}`)).data.title).toBe("Tide");

  expect((await anna.call("DELETE /system/song", { songIds: [songId] })).code).toBe(200);
  expect((await anna.call(`GET /system/song/${songId}`)).code).not.toBe(200);
});

test("a playlist keeps its songs, and is its owner's alone", async () => {
  // Unencoded, the "&" would end the title and the "%" would start an escape.
  const { data: playlistId } = await anna.call(`GET /playlist/add?title=${encodeURIComponent("R&B 50%")}`);
  await anna.call("POST /playlist/addSong", { playlistId, songId: 3 });
  await anna.call("POST /playlist/addSong", { playlistId, songId: 5 });
  // Adding song 3 again changes neither the count of 2 nor the order.
  await anna.call("POST /playlist/addSong", { playlistId, songId: 3 });
  const { rows } = await anna.call("GET /playlist/getPlayListByUserId?pageSize=100");
  // The app finds a new playlist by strict comparison.
  expect(rows).toEqual([{ playlistId, title: "R&B 50%", coverUrl: "", songCount: 2 }]);
  expect(ids(await anna.call(`GET /playlist/detail/${playlistId}`))).toEqual([3, 5]);

  // All six calls start as the array is built and are awaited one by one. The last two are Anna's:
  // playlist 1 isn't hers, and a title of two spaces counts as empty.
  for (const attempt of [
    ben.call(`GET /playlist/detail/${playlistId}`),
    ben.call("POST /playlist/addSong", { playlistId, songId: 1 }),
    ben.call("POST /playlist/update", { playlistId, title: "Mine" }),
    ben.call(`GET /playlist/delete?playlistId=${playlistId}`),
    anna.call("POST /playlist/update", { playlistId: 1, title: "Editorial" }),
    anna.call("GET /playlist/add?title=%20%20"),
  ]) {
    expect((await attempt).code).not.toBe(200);
  }
  await anna.call("DELETE /playlist/removeSong", { playlistId, songId: 3 });
  expect(ids(await anna.call(`GET /playlist/detail/${playlistId}`))).toEqual([5]);
});

test("history keeps each song once, the latest first", async () => {
  // Awaited one after another, since the list shows the order of the plays. Playing song 1 again
  // moves it ahead of song 2.
  for (const songId of [1, 2, 1]) await anna.call(`POST /api/history/add?songId=${songId}`);
  expect(ids(await anna.call("GET /api/history/list"))).toEqual([1, 2]);
  await anna.call("DELETE /api/history", { songId: 1 });
  expect(ids(await anna.call("GET /api/history/list"))).toEqual([2]);
});

test("a user's saved songs survive a restart, in order", async () => {
  const file = join(mkdtempSync(join(tmpdir(), "vornel-")), "state.json");
  openRecords(file);
  anna = await ApiClient.forUser("13800000021");
  // Marking 7 again moves it to the front, which gives 7, 4, 30. That is neither ascending nor
  // descending, so records that came back sorted by id would fail.
  for (const songId of [7, 30, 4, 7]) await anna.call("POST /system/favorites", { songId });
  const { data: playlistId } = await anna.call("GET /playlist/add?title=Sea");
  await anna.call("POST /playlist/addSong", { playlistId, songId: 9 });
  saveNow();
  // Opening the same file again stands for the restart, and saveNow has to come before it. Anna's
  // client is kept, so her sign-in has to survive too.
  openRecords(file);
  expect(ids(await anna.call("GET /system/favorites/user/list"))).toEqual([7, 4, 30]);
  expect(ids(await anna.call(`GET /playlist/detail/${playlistId}`))).toEqual([9]);
  expect((await anna.call("GET /playlist/add?title=Hills")).data).not.toBe(playlistId);
});

test("searched words are kept as typed, without repeats, and can be cleared", async () => {
  // The repeated "rain" comes to the front instead of being listed twice.
  for (const query of ["rain", "R&B 50%", "rain"]) await anna.call("POST /search/history", { query });
  expect((await anna.call("GET /search/history")).data).toEqual([{ query: "rain" }, { query: "R&B 50%" }]);
  expect((await ben.call("GET /search/history")).data).toEqual([]);
  await anna.call("DELETE /search/history/clear");
  expect((await anna.call("GET /search/history")).data).toEqual([]);
});

interface Row {
  song?: { songId: number; fileUrl: string; coverUrl: string; userId: number };
  video?: { mvId: number; userId: number };
}

test("the feed runs on for hundreds of rows in every listening mode, without gaps between its pages", async () => {
  const modes = ["", ...(await visitor.call("GET /playlist/scene-tags")).data.map((tag: { tagId: number }) => tag.tagId)];
  for (const mode of modes) {
    const pages: Row[][] = [];
    for (const pageNum of [1, 2, 3]) {
      pages.push((await anna.call(`GET /playlist/playlists-by-tag?tagId=${mode}&pageNum=${pageNum}&pageSize=150`)).rows);
      // Skips while paging change the next feed, not this one.
      await anna.call("POST /music/aesthetic/update-preference", { songId: 1, behaviorType: "SKIP", playProgress: 5 });
    }
    const rows = pages.flat();
    // Three full pages of 150; a single short page would fail this.
    expect(rows, `mode ${mode}`).toHaveLength(450);
    // Cuts the query off the address, since songs of one recording can differ there, and drops
    // rows without a song. Two songs with only a video between them therefore count as neighbours.
    const recordings = rows.flatMap((row) => row.song?.fileUrl.split("?")[0] ?? []);
    expect(recordings.some((recording, index) => recording === recordings[index + 1])).toBe(false);
    expect(rows.filter((row) => row.video).length, `videos in mode ${mode}`).toBeGreaterThan(20);
  }
});

test("the feed's covers are large enough for a screen, and below 150 kB", async () => {
  const { rows }: { rows: Row[] } = await anna.call("GET /playlist/playlists-by-tag?pageSize=4");
  const covers = rows.flatMap(({ song }) => song?.coverUrl ?? []);
  // Without this, a page with no covers would pass the loop unchecked.
  expect(covers.length).toBeGreaterThan(1);
  for (const cover of covers) {
    // The cover's address is absolute, but the app is asked in-process and needs only path and
    // query.
    const { pathname, search } = new URL(cover);
    const picture = Buffer.from(await (await createServerApp().request(pathname + search)).arrayBuffer());
    expect((await sharp(picture).metadata()).width).toBe(1200);
    expect(picture.length).toBeLessThan(150_000);
  }
});

test("the feed leaves out blocked authors", async () => {
  await anna.call(`POST /system/relation/blacklist/${anna.userId}/104/true`);
  const { rows }: { rows: Row[] } = await anna.call("GET /playlist/playlists-by-tag?pageSize=200");
  expect(rows.some((row) => (row.song ?? row.video)?.userId === 104)).toBe(false);
});

test("what is withdrawn, deleted or blocked while a user scrolls the feed no longer comes, and the rows after it fill its page", async () => {
  const { data: deleted } = await ben.call("POST /system/song", clip);
  // Needs a clipId of its own, or saveSong would take it for a retry and return the first song's
  // id.
  const { data: withdrawn } = await ben.call("POST /system/song", { ...clip, clipId: "c2" });
  const read = async (pageNum: number): Promise<Row[]> =>
    (await anna.call(`GET /playlist/playlists-by-tag?pageNum=${pageNum}&pageSize=100`)).rows;
  // Page 1 is read first and its rows aren't used; pages 2 and 3 are read before and after the
  // changes.
  await read(1);
  const readOn = async () => [...(await read(2)), ...(await read(3))];
  const before = await readOn();
  await ben.call("PUT /system/song/status", { songId: withdrawn, status: 30 });
  await ben.call("DELETE /system/song", { songIds: [deleted] });
  await anna.call(`POST /system/relation/blacklist/${anna.userId}/104/true`);
  const isGone = ({ song, video }: Row) => [deleted, withdrawn].includes(song?.songId) || (song ?? video)?.userId === 104;
  // Both songs must stand on pages 2 and 3 at first, or their absence later would prove nothing.
  for (const songId of [deleted, withdrawn]) expect(before.map(({ song }) => song?.songId)).toContain(songId);
  // The prefix keeps a video from matching a song with the same number.
  const worksOf = (rows: Row[]) => rows.map(({ song, video }) => song?.songId ?? `video ${video?.mvId}`);
  const after = worksOf(await readOn());
  const kept = worksOf(before.filter((row) => !isGone(row)));
  // If 8 of the 200 rows are gone, the other 192 come first in their old order and 8 later ones
  // fill the pages.
  expect([after.length, after.slice(0, kept.length)]).toEqual([200, kept]);
});

test("tastes are kept for their owner and steer the feed", async () => {
  const choose = (client: ApiClient, userId: number, styles: string[]) =>
    client.call("PUT /system/user/updateUserPreference", {
      userId,
      userPreference: JSON.stringify({ song_style: styles, music_mood_type: [] }),
    });
  expect((await choose(ben, anna.userId, ["metal"])).code).not.toBe(200);
  expect(
    (
      await choose(
        anna,
        anna.userId,
        Array.from({ length: 11 }, () => "pop"),
      )
    ).code,
  ).not.toBe(200);
  // Neither of the two refused calls has stored anything.
  expect((await anna.call("GET /system/user/profile")).userPreferences).toBeUndefined();

  await choose(anna, anna.userId, ["metal"]);
  expect(JSON.parse((await anna.call("GET /system/user/profile")).userPreferences).song_style).toEqual(["metal"]);
  const { rows } = await anna.call("GET /playlist/playlists-by-tag");
  // style is text joined with ",", so this looks for "metal" within it; the first row has to be a
  // song.
  expect(rows[0].song.style).toContain("metal");
});
