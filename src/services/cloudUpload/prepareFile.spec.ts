/*
 * Checks which source a file is copied from, how copies queue and report progress, and what
 * happens when one takes too long. The copy itself is mocked and the timers are fake, so minutes
 * pass at once and the order of the copies shows in the mock's calls.
 */
import { delay } from "es-toolkit";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { copyFile, removeFile } from "@/kit/files";
import { mediaStore } from "@/kit/mediaStore";
import { prepareUploadFile } from "./prepareFile";

// The path helpers stay real. removeFile has to return a promise, since removeCacheFile calls
// catch on its result.
vi.mock(import("@/kit/files"), async (original) => ({ ...(await original()), copyFile: vi.fn(), removeFile: vi.fn(async () => {}) }));

const copy = vi.mocked(copyFile);
const sources = () => copy.mock.calls.map(([source]) => source);

function prepare(path: string, contentUri?: string) {
  const progress: number[] = [];
  // A failure becomes its message, so both outcomes can be compared as text and no rejection goes
  // unhandled while the timers advance.
  const outcome = prepareUploadFile(path, (percent) => progress.push(percent), contentUri).then(
    ({ absolutePath }) => absolutePath,
    (error: Error) => error.message,
  );
  return { progress, outcome };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  mediaStore.install({ open: async () => undefined, contentUriOf: async () => "content://found" });
});
afterEach(() => vi.useRealTimers());

test.each([
  ["file:///data/app/cache/a%20b.mp3", 0, [], /^\/data\/app\/cache\/a b\.mp3$/],
  ["/storage/files/a.MP3", 0, ["/storage/files/a.MP3"], /\/files\/cloud_upload_[\d_]+\.mp3$/],
  ["/var/a", 1, ["/var/a", "content://found"], /\/cache\/cloud_upload_[\d_]+\.bin$/],
  ["/vendor/files/a.ogg", 0, ["content://given"], /\/cache\/cloud_upload_[\d_]+\.ogg$/],
  ["/system/a.ogg", 1, ["content://given", "/system/a.ogg"], /\/cache\/cloud_upload_/],
  ["/sdcard/a.ogg", 3, ["/sdcard/a.ogg", "content://found", "/sdcard/a.ogg"], /^unreadable$/],
])("%s, with %i failing copies, is read from %j", async (path, failures, tried, result) => {
  // A mock records a call before it runs this, so the current copy is already counted: with 1
  // failure the first copy throws and the second succeeds.
  copy.mockImplementation(async () => {
    if (sources().length <= failures) throw new Error("unreadable");
  });
  expect(await prepare(path, "content://given").outcome).toMatch(result);
  expect(sources()).toEqual(tried);
});

test("copies run one at a time in their order, and tick while they wait", async () => {
  copy.mockImplementation(() => delay(2000));
  const paths = ["/storage/1.mp3", "/storage/2.mp3", "/storage/3.mp3"];
  const [first, , last] = paths.map((path) => prepare(path));
  await vi.advanceTimersByTimeAsync(1999);
  expect(sources()).toEqual([paths[0]]);
  await vi.runAllTimersAsync();
  expect(sources()).toEqual(paths);
  // The first copy ticks at 800 and 1600 ms and ends at 2000. The last waits 4000 ms and copies
  // for 2000, long enough for seven ticks, but ticks stop at 18, which leaves 19 for the finished
  // copy.
  expect(first!.progress).toEqual([12, 13, 14, 19]);
  expect(last!.progress).toEqual([12, 13, 14, 15, 16, 17, 18, 19]);
});

test.each([
  ["/storage/a.mp3", "copyTo timeout"],
  ["/system/a.mp3", "android io copy timeout"],
])("a slow copy of %s fails with '%s', lets the next one start, and is removed when it ends", async (path, message) => {
  mediaStore.install({ open: async () => undefined, contentUriOf: async () => "" });
  // Ends 10 s after the time-out of 120 s. By then the lock has passed to the next copy, and the
  // late file is removed only once it is complete.
  copy.mockImplementationOnce(() => delay(130_000)).mockResolvedValueOnce();
  const slow = prepare(path);
  prepare("/storage/next.mp3");
  await vi.advanceTimersByTimeAsync(119_999);
  expect(sources()).toEqual([path]);
  await vi.advanceTimersByTimeAsync(1);
  expect([await slow.outcome, sources()]).toEqual([message, [path, "/storage/next.mp3"]]);
  await vi.runAllTimersAsync();
  expect(removeFile).toHaveBeenCalledExactlyOnceWith(copy.mock.calls[0]![1]);
});
