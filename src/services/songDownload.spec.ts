/*
 * Runs the song download against a pretended phone. `phone` installs the system facts and the
 * permission answer, while transfer and publishing are mocks, so no file is written. The tests
 * then read the path handed to `downloadFile`, the latest toast and the open dialogs. Each test
 * starts on Android level 35, where no permission is asked; one that needs another phone calls
 * `phone` again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { dialogs, toast } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { publishFile } from "@/kit/publish";
import { type SystemInfo, system, systemInfo } from "@/kit/system";
import { downloadFile } from "@/kit/transfer";
import { translate } from "@/locale";
import { downloadCloudFile, downloadSong, mayWriteMusic } from "./songDownload";

vi.mock("@/kit/transfer", () => ({ downloadFile: vi.fn() }));
// It has to return a promise, because `saveToMusicFolder` chains a `catch` to the result.
vi.mock("@/kit/publish", () => ({ publishFile: vi.fn(async () => undefined) }));

const info = systemInfo();
const request = vi.fn();
const openSettings = vi.fn();

/**
 * `permission` is the answer to a request: 1 grants it, 0 refuses it and -1 refuses it for good.
 * Resetting both mocks also clears their calls, so counts start at zero after each call of
 * `phone`.
 */
function phone(kind: Partial<SystemInfo>, permission = 1) {
  system.install({ info: () => ({ ...info, ...kind }) });
  permissions.install({ request, openSettings });
  request.mockReset().mockResolvedValue(permission);
  vi.mocked(downloadFile)
    .mockReset()
    .mockResolvedValue({ status: 200, path: "" } as never);
}

beforeEach(() => phone({ platform: "android", apiLevel: 35 }));

const savedAs = () => vi.mocked(downloadFile).mock.lastCall?.[0].path;

// "Rock & Roll [Live]" loses &, [ and ], and the two spaces left in the middle become one
// underscore. The query is cut off before the last slash is sought, so "c.exe" in the signature
// can't supply the extension. "m-4" isn't purely letters and digits and falls back to mp3.
test.each([
  ["Rock & Roll [Live]", "https://cdn.example/a/1.mp3", "Rock_Roll_Live.mp3"],
  ["../../夏日 100%", "https://cdn.example/a/1.FLAC?sign=a.b/c.exe", "....夏日_100.FLAC"],
  ["Tide", "https://cdn.example/a.b/song", "Tide.mp3"],
  ["Tide", "https://cdn.example/song.", "Tide.mp3"],
  ["Tide", "https://cdn.example/song.m-4", "Tide.mp3"],
  ["?!", "https://cdn.example/song.wav", "music.wav"],
])('"%s" from %s becomes %s', async (title, url, name) => {
  await downloadSong(url, title);
  expect(savedAs()).toBe(`/storage/emulated/0/Music/${name}`);
});

test("an iPhone keeps songs among the app's documents", async () => {
  phone({ platform: "ios" });
  await downloadSong("https://cdn.example/1.mp3", "Tide");
  expect(savedAs()).toBe("_doc/Tide.mp3");
});

// 34 is the last level that asks, so at 35 even an answer of 0 is irrelevant.
test.each([
  [35, 0, 0, true],
  [34, 1, 1, true],
  [34, 0, 1, false],
])("Android %i with the answer %i asks %i times; it downloads: %s", async (apiLevel, answer, asked, downloads) => {
  phone({ platform: "android", apiLevel }, answer);
  await downloadSong("https://cdn.example/1.mp3", "Tide");
  expect(request).toHaveBeenCalledTimes(asked);
  expect(vi.mocked(downloadFile).mock.calls.length > 0).toBe(downloads);
});

test("a permission refused for good leads to the settings", async () => {
  phone({ platform: "android", apiLevel: 34 }, -1);
  const download = downloadSong("https://cdn.example/1.mp3", "Tide");
  // The download stays pending until the dialog is answered, so awaiting it first would hang the
  // test. Accepting the dialog opens the settings but doesn't turn the -1 into a grant, hence no
  // download.
  await vi.waitFor(() => expect(dialogs).toHaveLength(1));
  dialogs[0]!.answer(true as never);
  await download;
  expect(openSettings).toHaveBeenCalled();
  expect(downloadFile).not.toHaveBeenCalled();
});

test("a failed download shows a toast and publishes no file", async () => {
  // `phone` doesn't reset this mock, so calls from earlier tests would still count.
  vi.mocked(publishFile).mockClear();
  vi.mocked(downloadFile).mockResolvedValue({ status: 404, path: "" } as never);
  await downloadSong("https://cdn.example/1.mp3", "Tide");
  expect(toast.value?.text).toBe(translate("other.audioDownloadFailed"));
  expect(publishFile).not.toHaveBeenCalled();
});

// Both names are made in the same tick, so a plain clock reading could give them the same time;
// `uniqueTimestamp` has to keep them apart.
test("files of a batch with the same title get different names", async () => {
  await Promise.all([1, 2].map((id) => downloadCloudFile(`https://cdn.example/${id}.m4a?sign=a.b`, "Tide")));
  const paths = vi.mocked(downloadFile).mock.calls.map(([{ path }]) => path);
  expect(paths[0]).toMatch(/Music\/Tide_\d{13}\.m4a$/);
  expect(paths[1]).not.toBe(paths[0]);
});

test("a permission refused for good fails a batch without a dialog", async () => {
  phone({ platform: "android", apiLevel: 34 }, -1);
  expect(await mayWriteMusic({ offersSettings: false })).toBe(false);
  expect(dialogs).toHaveLength(0);
});
