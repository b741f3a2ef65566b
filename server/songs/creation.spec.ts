/*
 * Calls the server through ApiClient as two users and checks what they may earn, save, publish and
 * delete. Every test begins with newly opened records, an upload folder of its own and both users
 * signed in again, so none relies on what another has left behind. A refusal shows as a reply
 * whose code isn't 200, not as a thrown error.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { setUploadsFolder } from "../media/uploads";
import { drafts } from "../mvDrafts/records";
import { ApiClient } from "../testing";

let anna: ApiClient;
let ben: ApiClient;

beforeEach(async () => {
  openRecords();
  // mkdtempSync makes a new folder at each call, so files such as the lyrics file of the last test
  // don't mix between tests.
  setUploadsFolder(mkdtempSync(join(tmpdir(), "vornel-")));
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

test("a task is rewarded once a day, and no more than the balance can be spent", async () => {
  const balance = async () => (await anna.call("GET /points/selectUserPoints")).data.availablePoints;
  const start = await balance();
  expect((await anna.call("POST /system/sign/in")).code).toBe(200);
  // The reply to the second sign-in isn't checked; the balance below shows that it added no
  // reward.
  await anna.call("POST /system/sign/in");
  expect(await anna.call("GET /tasks/check?taskCode=SIGN_IN")).toMatchObject({ data: true });
  expect(await ben.call("GET /tasks/check?taskCode=SIGN_IN")).toMatchObject({ data: false });
  const { data: tasks } = await anna.call("GET /tasks/list");
  const { rewardPoints } = tasks.find((task: { taskCode: string }) => task.taskCode === "SIGN_IN");
  expect(await balance()).toBe(start + rewardPoints);

  // Refused in turn: a negative amount, a fraction, a changeType other than the one that spends,
  // and more than the balance.
  for (const change of [
    { points: -50, changeType: 2 },
    { points: 0.1, changeType: 2 },
    { points: 50, changeType: 1 },
    { points: 1e6, changeType: 2 },
  ]) {
    expect((await anna.call("POST /points/changeUserPoints", change)).code).not.toBe(200);
  }
  await anna.call("POST /points/changeUserPoints", { points: 50, changeType: 2, description: "Song" });
  // Also proves that the four refused changes took nothing.
  expect(await balance()).toBe(start + rewardPoints - 50);
});

test("a draft is updated under one id, and only its author sees it", async () => {
  const { data: draft } = await anna.call("POST /system/song/saveMvHistory", { songId: 1, content: "{}" });
  await anna.call("POST /system/song/saveMvHistory", { id: draft.id, songId: 1, content: '{"title":"Tide"}' });
  const { data: own } = await anna.call("GET /system/song/getMvHistoryByUserId");
  // toMatchObject compares the length of arrays too, so a second draft would fail here.
  expect(own).toMatchObject([{ id: draft.id, songId: 1, content: '{"title":"Tide"}' }]);
  expect((await ben.call(`GET /system/song/getMvHistory/${draft.id}`)).code).not.toBe(200);
  expect((await ben.call("POST /system/song/saveMvHistory", { id: draft.id, songId: 1, content: "" })).code).not.toBe(200);
  expect((await ben.call("POST /system/song/deleteMvHistory", { id: draft.id })).code).not.toBe(200);
});

test("a draft's pictures are stored as paths, so that they outlast a change of port", async () => {
  const content = '{"image":"http://localhost/media/covers/1.png"}';
  const { data } = await anna.call("POST /system/song/saveMvHistory", { songId: 1, content });
  // The reply carries the full address again, so the stored path is read from the records
  // directly.
  expect([data.content, drafts.get(data.id)!.content]).toEqual([content, '{"image":"/media/covers/1.png"}']);
});

test("a published video can be collected and uncollected, and deleted by its author", async () => {
  const mvFile = "http://localhost/media/uploads/a.mp4";
  await anna.call("POST /video/myvideo", { mvFile, mvCover: "", content: "Tide", aigc: "AIGC" });
  const { rows } = await anna.call("GET /video/myvideo/userList");
  expect(rows).toMatchObject([{ mvFile, content: "Tide", mvId: rows[0].myVideoId }]);
  const { mvId } = rows[0];
  const toggle = () => ben.call(`POST /video/collect/${mvId}`);
  expect((await toggle()).data).toEqual({ isCollections: true, collectionCount: 1 });
  expect((await ben.call("GET /video/collect/list")).data).toMatchObject([{ mvId, myVideoId: mvId, mvFile }]);
  expect((await toggle()).data).toEqual({ isCollections: false, collectionCount: 0 });
  // Ben tries while the video still exists, so the refusal is about the author and not about a
  // missing video.
  expect((await ben.call(`DELETE /video/myvideo/${mvId}`)).code).not.toBe(200);
  expect((await anna.call(`DELETE /video/myvideo/${mvId}`)).code).toBe(200);
});

test("timed words become lines, in the reply and in a lyrics file", async () => {
  const word = (text: string, start_s: number) => ({ word: text, start_s, end_s: start_s + 0.5 });
  // The heading leaves an empty part before "Still ", the two line breaks after "here" end one
  // line, and "and " opens the next at 62.
  const aligned_words = [word("[Verse]\nStill ", 59.996), word("here\n\n", 61), word("and ", 62), word("gone", 63)];
  const { lines, lrcUrl } = await anna.call("POST /system/song/processLyrics", { lyricsData: { aligned_words } });
  expect(lines).toEqual([
    { time: 59.996, endTime: 61.5, lineLyric: "Still here" },
    { time: 62, endTime: 63.5, lineLyric: "and gone" },
  ]);
  // 59.996 s is rounded to 6000 hundredths before it is split, which gives 01:00.00 and not
  // 00:60.00.
  expect(await anna.open(lrcUrl)).toBe("[01:00.00]Still here\n[01:02.00]and gone\n");
});
