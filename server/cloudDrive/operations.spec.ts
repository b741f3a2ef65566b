/*
 * Follows files through the cloud drive: a share is opened with its codes, saved into another
 * user's drive, played, shared again and deleted. Two signed-in users play owner and stranger, and
 * a fresh `ApiClient` plays a visitor. Before each test the records are reopened and both users
 * sign in anew; tests about time move only `Date`, so requests still complete.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";
import { files } from "./records";

/**
 * The codes of a share that the seed provides; a test of wrong codes overrides `extractCode`.
 */
const seeded = { shareCode: "rainwood", extractCode: "7788" };
const day = 86_400_000;

let anna: ApiClient;
let ben: ApiClient;

const drive = (client: ApiClient) => client.call("GET /cloud-music/list");
const usedBy = async (client: ApiClient) => (await client.call("GET /cloud-space/info")).data.totalSize;

beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

afterEach(() => vi.useRealTimers());

test("five wrong codes lock a share for ten minutes", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  // One after another, so that the failures are counted in order.
  for (const extractCode of ["1", "2", "3", "4", "5"]) await ben.call("POST /cloud-share/access", { ...seeded, extractCode });
  // Carries the right code and uses the other operation: the lock covers saving as well as
  // opening.
  expect((await ben.call("POST /cloud-share/save", seeded)).msg).toMatch(/^Too many/);
  // Exactly ten minutes, so the lock must be over at that moment and not just after it.
  vi.advanceTimersByTime(10 * 60_000);
  expect((await ben.call("POST /cloud-share/access", seeded)).code).toBe(200);
});

test("saving a share copies its files into another drive once, and they play there", async () => {
  // Opening a share needs no session, only its codes.
  expect((await new ApiClient().call("POST /cloud-share/access", seeded)).data).toMatchObject({
    title: "Music from 林间听雨",
    fileCount: 4,
  });
  await anna.call("POST /cloud-share/save", seeded);
  // Saved twice on purpose: the total below stays 4, not 8.
  await anna.call("POST /cloud-share/save", seeded);
  const { rows, total } = await drive(anna);
  expect(total).toBe(4);
  // The space in use must equal the sum of the file sizes, so the repeated save may not be charged
  // either.
  expect(await usedBy(anna)).toBe(rows.reduce((sum: number, row: { fileSize: number }) => sum + row.fileSize, 0));
  expect((await anna.call(`GET /cloud-music/${rows[0].fileId}/play-url`)).data.playUrl).toMatch(/^http.+\.mp3$/);
  expect((await anna.call("GET /cloud-music/search?keyword=%E4%B8%80%E8%8B%87")).data.cloudMusics).toMatchObject({ total: 1 });
  // The other user's drive stays empty: the copies belong to whoever saved them.
  expect(await drive(ben)).toMatchObject({ rows: [], total: 0 });
});

test("a share isn't saved into a drive that lacks the room for it", async () => {
  const { totalSize, maxSize } = (await anna.call("GET /cloud-space/info")).data;
  // Fills the drive to one byte below its limit: with 0 of 1000 used, the file gets 999. It is
  // added straight to the records, with no upload needed.
  files.add({ ...files.get(1)!, userId: anna.userId, fileSize: maxSize - totalSize - 1 });
  expect((await anna.call("POST /cloud-share/save", seeded)).msg).toBe("Your cloud drive is full");
  // Only the filler is there: a share that doesn't fit is refused as a whole, not saved in part.
  expect((await drive(anna)).total).toBe(1);
});

test("only their owner plays, shares and deletes files", async () => {
  await anna.call("POST /cloud-share/save", seeded);
  const [{ fileId }] = (await drive(anna)).rows;
  expect((await ben.call(`GET /cloud-music/${fileId}/play-url`)).code).toBe(500);
  expect((await ben.call("POST /cloud-share/create", { fileIds: [fileId], expireDays: 7 })).code).toBe(500);
  // The reply isn't checked; what counts is that the owner's total is still 4 afterwards.
  await ben.call("DELETE /cloud-music", { fileIds: [String(fileId)] });
  expect((await drive(anna)).total).toBe(4);
  // Ids are sent as text here and as numbers when a share is created; both forms have to work.
  await anna.call("DELETE /cloud-music", { fileIds: [String(fileId)] });
  expect((await drive(anna)).total).toBe(3);
  // Without a session the drive answers 401, unlike the 500 for another user's file.
  expect((await new ApiClient().call("GET /cloud-music/list")).code).toBe(401);
});

// A share for 7 days is open on day 6 and closed on day 8. An `expireDays` of 0 means no end, so
// it is still open after 400 days.
test.each([
  [7, 6, 200],
  [7, 8, 500],
  [0, 400, 200],
])("a share for %i days is open after %i days: %i", async (expireDays, days, code) => {
  await anna.call("POST /cloud-share/save", seeded);
  const [{ fileId, title }] = (await drive(anna)).rows;
  const { shareCode, extractCode } = (await anna.call("POST /cloud-share/create", { fileIds: [fileId], expireDays })).data;
  // Tried while the share is surely open, so the message is about the code and not about expiry. A
  // single wrong try doesn't lock it.
  expect((await ben.call("POST /cloud-share/access", { shareCode, extractCode: "0" })).msg).toBe("The extraction code is wrong");
  // The clock jumps only after the share exists, so its term runs from the real present.
  vi.useFakeTimers({ now: Date.now() + days * day, toFake: ["Date"] });
  // A visitor has no token that the jump in time could expire, so the code tells of the share
  // alone.
  const opened = await new ApiClient().call("POST /cloud-share/access", { shareCode, extractCode });
  expect(opened.code).toBe(code);
  // A share of one file goes by that file's title.
  if (code === 200) expect(opened.data).toMatchObject({ title, fileCount: 1 });
});
