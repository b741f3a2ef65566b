/*
 * Runs the queue, batch, credential and confirmation code against a disk held in a map and mocked
 * network calls. Songs go in through the queue or the batch, and the outcome is read from the
 * user's upload state, the toast, the disk map and the arguments of the mocked calls. Modules keep
 * their state between tests, so each test starts with a new user, and songs get new paths unless a
 * test names one.
 */
import { delay } from "es-toolkit";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { dialogs, hideToast, toast } from "@/kit/dialogs";
import { temporaryFiles } from "@/kit/files";
import { HttpError } from "@/kit/http";
import { mediaStore } from "@/kit/mediaStore";
import { uploadFile } from "@/kit/transfer";
import { translate } from "@/locale";
import { getCloudSpaceInfo } from "@/request/cloudDrive";
import { confirmCloudMusic, getCosSts } from "@/request/cloudUpload";
import { storage } from "@/storage";
import type { LocalMusicItem } from "@/store/localMusic/items";
import { batchUploadToCloud } from "./batch";
import { extractConfirmFileId } from "./confirmReply";
import { createProgressThrottle } from "./cosUpload";
import { getStsCredentials } from "./credentials";
import { isUploadPending, uploadLocalItemToCloud, uploadStateOf } from "./queue";

/**
 * Vitest moves the vi.mock calls above the imports, so the map that their factories use has to be
 * hoisted with them.
 */
const disk = vi.hoisted(() => new Map<string, File>());
vi.mock("@/kit/disk", () => ({
  pathsOnDisk: async () => [...disk.keys()],
  readFromDisk: async (path: string) => disk.get(path),
  writeToDisk: async (path: string, file: File) => disk.set(path, file),
  removeFromDisk: async (path: string) => disk.delete(path),
}));
vi.mock("@/kit/transfer", () => ({ uploadFile: vi.fn() }));
vi.mock("@/request/cloudDrive", () => ({ getCloudSpaceInfo: vi.fn() }));
vi.mock("@/request/cloudUpload", () => ({ getCosSts: vi.fn(), confirmCloudMusic: vi.fn() }));

const credentials = { tmpSecretId: "id", tmpSecretKey: "key", sessionToken: "token" };
const stsData = { credentials, bucket: "b", cosRegion: "r", keyPrefix: "drive/" };
const stored = { status: 200, data: "" };

/** A new user for each test, so that no cached credentials serve. */
let userId = 0;
/**
 * Isn't set back between tests, so no two songs share a default path, by which upload states are
 * looked up.
 */
let songCount = 0;

function song(fields: Partial<LocalMusicItem> = {}): LocalMusicItem {
  return { path: `/storage/${(songCount += 1)}/01.mp3`, name: "01.mp3", format: "MP3", size: 60, duration: 61_900, ...fields };
}

const statusOf = ({ path }: LocalMusicItem) => uploadStateOf(path)?.uploadStatus;
const confirmed = () => vi.mocked(confirmCloudMusic).mock.calls.map(([{ items }]) => items[0]!);
const leaveFree = (bytes: number) =>
  vi.mocked(getCloudSpaceInfo).mockResolvedValue({ code: 200, data: { totalSize: 1000 - bytes, maxSize: 1000 } });

/** Keeps every transfer open until its entry in the returned list is called. */
function holdTransfers() {
  const ends: (() => void)[] = [];
  vi.mocked(uploadFile).mockImplementation(() => new Promise((resolve) => ends.push(() => resolve(stored))) as never);
  return ends;
}

beforeEach(() => {
  // The reset comes first, because it would also drop the default answers set below.
  vi.resetAllMocks();
  hideToast();
  storage.set("user-id", (userId += 1));
  mediaStore.install({
    open: async (path) => (path.startsWith("/storage/") ? new File(["sound"], "01.mp3") : undefined),
    contentUriOf: async () => "",
  });
  leaveFree(1000);
  vi.mocked(getCosSts).mockResolvedValue({ code: 200, data: stsData });
  vi.mocked(uploadFile).mockResolvedValue(stored);
  vi.mocked(confirmCloudMusic).mockResolvedValue({ code: 200, data: { fileIds: [7] } });
});
afterEach(() => vi.useRealTimers());

// Has to stay the first test that copies a song: leftovers are removed once per loaded module,
// before the first copy. The final disk size of 0 covers both the leftover and this song's own
// copy.
test("a song is copied, stored and confirmed, and its copy removed, as is one that a restart has left", async () => {
  disk.set("/data/app/files/cloud_upload_1_0_1.mp3", new File(["sound"], "01.mp3"));
  const item = song({ path: "/storage/100% a.b.mp3", name: "100% a.b.mp3", author: " Mira " });
  expect(await uploadLocalItemToCloud(item)).toMatchObject({ success: true, data: { fileId: "7" } });
  const { path, fields } = vi.mocked(uploadFile).mock.lastCall![0];
  expect(path).toMatch(/\/files\/cloud_upload_\d+_\d+_\d+\.mp3$/);
  expect(confirmed()).toEqual([{ cosKey: fields!.key, title: "100% a.b", artist: "Mira", duration: 61, fileSize: 60 }]);
  expect([statusOf(item), toast.value?.text, disk.size]).toEqual(["success", translate("other.uploadCloudSuccess"), 0]);

  storage.set("user-id", "next");
  expect(statusOf(item)).toBeUndefined();
});

test("a song whose confirmation got no answer is stored once: the next try only confirms it", async () => {
  const item = song();
  // Without an answer the app can't know whether the server took the confirmation, so the stored
  // object's key is kept for the next try.
  vi.mocked(confirmCloudMusic).mockRejectedValueOnce(new HttpError("request:fail"));
  expect(await uploadLocalItemToCloud(item)).toMatchObject({ success: false });
  expect(await uploadLocalItemToCloud(item)).toMatchObject({ success: true });
  expect(uploadFile).toHaveBeenCalledOnce();
  expect(confirmed()[1]).toEqual(confirmed()[0]);
  await uploadLocalItemToCloud(item);
  expect(uploadFile).toHaveBeenCalledTimes(2);
});

test("another app's display name brings no folder into the cache path or the key", async () => {
  const hostile = Object.defineProperty(new File(["sound"], "x"), "name", { value: "../..\\other/song.mp3" });
  mediaStore.install({ open: async () => hostile, contentUriOf: async () => "" });
  await uploadLocalItemToCloud(song({ path: "content://chat/1" }));
  expect(confirmed()[0]!.cosKey).toMatch(/^drive\/\w+\/song\.mp3$/);
  expect(temporaryFiles().map(({ path }) => path)).toEqual([expect.stringMatching(/^\/data\/app\/cache\/cloud_upload_\d+_song\.mp3$/)]);
});

test("two songs upload at a time, each under a key of its own, and none twice at once", async () => {
  const ends = holdTransfers();
  const songs = [song(), song(), song()];
  const uploads = songs.map((item) => uploadLocalItemToCloud(item));
  await vi.waitUntil(() => ends.length === 2, 10_000);
  // 57 lies within the 20 to 99 that a running transfer may report, and 37 above the last value
  // passed, 20, so the throttle lets it through at once.
  vi.mocked(uploadFile).mock.calls[0]![0].onProgress!(57);
  expect(songs.map(statusOf)).toEqual(["uploading", "uploading", "waiting"]);
  expect(uploadStateOf(songs[0]!.path)?.uploadProgress).toBe(57);
  expect(await uploadLocalItemToCloud(songs[2]!)).toEqual({ success: false, queued: true });

  // The end of one transfer frees its place for the third song. The loop below ends the first
  // again, which does nothing, as a promise settles once.
  ends[0]!();
  await vi.waitUntil(() => ends.length === 3, 10_000);
  for (const end of ends) end();
  await Promise.all(uploads);
  // All three files are called 01.mp3, so the difference has to come from another part of the key.
  expect(new Set(confirmed().map(({ cosKey }) => cosKey)).size).toBe(3);
}, 30_000);

test("running and waiting uploads fail once another user has logged in, who sees nothing of them", async () => {
  const ends = holdTransfers();
  const songs = [song(), song(), song()];
  const uploads = songs.map((item) => uploadLocalItemToCloud(item));
  await vi.waitUntil(() => ends.length === 2, 10_000);
  storage.set("user-id", "next");
  expect(songs.map(({ path }) => isUploadPending(path))).toEqual([false, false, false]);
  // Both transfers succeed here, yet neither is confirmed, because the user has changed since they
  // began.
  for (const end of ends) end();
  await Promise.all(uploads);
  expect([songs.map(statusOf), toast.value]).toEqual([[undefined, undefined, undefined], null]);
  // Back as the first user the failures show, and the count is still 2: the waiting song failed
  // without starting a transfer.
  storage.set("user-id", userId);
  expect([songs.map(statusOf), ends.length, confirmed()]).toEqual([["error", "error", "error"], 2, []]);
}, 30_000);

// Each cause is a function because the table is built before beforeEach runs, whose reset would
// wipe answers set any earlier. The full drive is one byte short of the song's 60, and a long
// refusal is cut to 300 characters.
test.each<[string, () => unknown, string]>([
  ["a full drive", () => leaveFree(59), translate("other.cloudSpaceInsufficient")],
  ["refused credentials", () => vi.mocked(getCosSts).mockRejectedValueOnce({ code: 500, msg: "Refused" }), "Refused"],
  [
    "credentials without a token",
    () =>
      vi.mocked(getCosSts).mockResolvedValueOnce({ code: 200, data: { ...stsData, credentials: { ...credentials, sessionToken: "" } } }),
    translate("other.uploadCloudFailed"),
  ],
  ["a refused form", () => vi.mocked(uploadFile).mockResolvedValueOnce({ status: 403, data: "x".repeat(400) }), "x".repeat(300)],
  ["a silent refusal", () => vi.mocked(uploadFile).mockResolvedValueOnce({ status: 502, data: "" }), "PostObject HTTP 502"],
  [
    "a cut connection",
    () => vi.mocked(uploadFile).mockRejectedValueOnce(new HttpError("uploadFile:fail")),
    translate("other.networkUnstable"),
  ],
])("%s says so, leaves no copy, and the song can be tried again", async (_, breakIt, text) => {
  const item = song();
  breakIt();
  await uploadLocalItemToCloud(item);
  expect([statusOf(item), toast.value?.text, disk.size, confirmed()]).toEqual(["error", text, 0, []]);
  // The full drive's answer is a lasting one, unlike the single-use failures of the other rows, so
  // it is replaced here. 60 free bytes are just enough for a song of 60.
  leaveFree(60);
  expect((await uploadLocalItemToCloud(item)).success).toBe(true);
});

test("a visitor who declines to log in leaves the song failed, without a toast", async () => {
  storage.remove("user-id");
  const item = song();
  const upload = uploadLocalItemToCloud(item);
  // Gives the upload a turn of the event loop to open its login dialog; before that there is none
  // to answer.
  await delay(0);
  (dialogs[0]!.answer as (confirmed: boolean) => void)(false);
  expect([await upload, statusOf(item), toast.value]).toEqual([{ success: false, cancelled: true }, "error", null]);
});

test("a batch asks for space once, skips system audio and goes on after a failure", async () => {
  // The media store can't open the first path, and the system sound is left out before anything is
  // counted: three songs of 60 make 180, and one of them fails.
  const result = await batchUploadToCloud([song({ path: "/sdcard/gone.mp3" }), song(), song({ path: "/system/a.ogg" }), song()]);
  expect(result).toMatchObject({ success: false, partial: true, successCount: 2, failCount: 1, totalSize: 180 });
  expect([vi.mocked(getCloudSpaceInfo).mock.calls.length, toast.value]).toEqual([1, null]);
});

test("a long batch uploads every song, in the order of the selection", async () => {
  // More than the 100 songs queued in one task, so the batch pauses once in between. One byte each
  // keeps the total, 120, within the 1000 free; at the default 60 it would be 7200.
  const titles = Array.from({ length: 120 }, (_, index) => `no ${index}`);
  const result = await batchUploadToCloud(titles.map((name) => song({ name, size: 1 })));
  expect([result.successCount, confirmed().map(({ title }) => title)]).toEqual([120, titles]);
}, 30_000);

// Two songs of 60 need 120, more than the 100. Without sizes the sum is 0, and the batch stops
// before it asks for the space.
test.each([
  [60, { insufficient: true, remain: 100 }],
  [undefined, { invalidSize: true }],
])("a batch of two songs of %s bytes queues nothing when 100 are free", async (size, reason) => {
  leaveFree(100);
  const songs = [song({ size }), song({ size })];
  expect(await batchUploadToCloud(songs)).toMatchObject({ success: false, failCount: 2, ...reason });
  expect(songs.map(statusOf)).toEqual([undefined, undefined]);
});

const now = 1_800_000_000_000;

const anHourAgo = now / 1000 - 3600;

// A lifetime of 1800 s gives 1,800,000 less the margin of 60,000 ms, whether the end is in seconds
// or ms. With 30 s left the result would be negative and is raised to 60,000; with no end the
// default of 480,000 gives 420,000. A start time keeps the phone's clock out of the lifetime.
test.each([
  [undefined, now / 1000 + 1800, 1_740_000],
  [undefined, now + 1_800_000, 1_740_000],
  [undefined, now / 1000 + 30, 60_000],
  [undefined, undefined, 420_000],
  // The phone's clock is an hour fast.
  [anHourAgo, anHourAgo + 1800, 1_740_000],
])("credentials from %s to %s are reused for %i ms, by their user only", async (startTime, expiredTime, reuse) => {
  const fetches = vi.mocked(getCosSts).mockResolvedValue({ code: 200, data: { ...stsData, startTime, expiredTime } }).mock.calls;
  const counts = [];
  // Asks at the start, in the last ms of reuse and at its end, then as another user at that same
  // moment, who must cause a fetch of their own.
  for (const [later, user] of [0, reuse - 1, reuse, reuse].map((ms, index) => [ms, index < 3 ? userId : -userId] as const)) {
    vi.setSystemTime(now + later);
    await getStsCredentials(user);
    counts.push(fetches.length);
  }
  expect(counts).toEqual([1, 1, 2, 3]);
});

test("progress passes in steps of 3, after 120 ms, and at 100", () => {
  vi.setSystemTime(now);
  const passed: number[] = [];
  const report = createProgressThrottle((percent) => passed.push(percent));
  // The clock stands still here: 10 and 11 are less than 3 above the 9, 20 passes, and 21 is held
  // back until 120 ms have gone by.
  for (const percent of [9, 10, 11, 20, 21]) report(percent);
  vi.setSystemTime(now + 120);
  for (const percent of [21, 99, 100]) report(percent);
  expect(passed).toEqual([9, 20, 21, 99, 100]);
});

test.each([
  [5, "5"],
  [{ items: [], list: [{ music_id: 7 }] }, "7"],
  [["a"], "a"],
  [{ id: 1, items: [2] }, "1"],
  ["", null],
  [{ count: 1 }, null],
])("the file id in %j is %s", (data, fileId) => {
  expect(extractConfirmFileId({ data })).toBe(fileId);
});
