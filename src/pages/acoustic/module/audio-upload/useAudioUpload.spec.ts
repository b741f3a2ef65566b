/*
 * Runs the upload queue against a fake server and a real file picker input. `open` creates the
 * queue and adds `pick`, which plays the user's part in choosing a file. Uploads echo the file's
 * content, so the tests can tell from the addresses handed to the speaker which files went there,
 * and in which order.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { hideToast, toast } from "@/kit/dialogs";
import { fileAt } from "@/kit/files";
import { setLocale } from "@/locale";
import { uploadAudio } from "@/request/speaker";
import { uploadToServer } from "@/request/upload";
import { storage } from "@/storage";
import { useAudioUpload } from "./useAudioUpload";

vi.mock("@/request/speaker");
vi.mock("@/request/upload");

/** An uploaded file's address is its content. */
function open(duringUpload: (content: string) => unknown = () => undefined) {
  // `duringUpload` runs while an entry is still uploading, so a test can pick, remove, switch user
  // or throw in the middle of a run.
  const page = useAudioUpload();
  vi.mocked(uploadToServer).mockImplementation((async (path: string) => {
    const content = await (await fileAt(path))!.text();
    await duringUpload(content);
    return content;
  }) as never);

  async function pick(name: string, content = name) {
    // Not awaited yet: the promise settles after the change event below, and the input has to
    // exist before that event can be sent.
    const picking = page.chooseAudio();
    const input = document.querySelector("input")!;
    // The name is defined on the file itself, so that it arrives exactly as the test gives it,
    // even empty or with slashes.
    Object.defineProperty(input, "files", { value: [Object.defineProperty(new File([content], ""), "name", { value: name })] });
    input.dispatchEvent(new Event("change"));
    await picking;
  }
  return { ...page, pick };
}

const handedOver = () => vi.mocked(uploadAudio).mock.calls.map(([{ cosUrl }]) => cosUrl);

beforeEach(() => {
  vi.resetAllMocks();
  setLocale("zh-Hans");
  // A run remembers the user id it starts with, so there has to be one to compare with.
  storage.set("user-id", 1);
});
// The toast is shared module state and would leak into the next test.
afterEach(hideToast);

test.each([
  ["Song.MP3", /^Song\.MP3$/],
  ["../../files/a.flac", /^a\.flac$/],
  ["", /^audio_\d+\.mp3$/],
])("the document %j is listed, from the cache", async (name, listed) => {
  const { fileList, pick } = open();
  await pick(name);
  expect(fileList.value).toMatchObject([
    { name: expect.stringMatching(listed), path: expect.stringMatching(/^\/data\/app\/cache\/[\w.]+$/) },
  ]);
});

test("another format is refused", async () => {
  const { fileList, pick } = open();
  // The last extension decides: this name ends in "aiff", whatever stands before it.
  await pick("a.mp3.aiff");
  expect([fileList.value, toast.value?.text]).toEqual([[], "不支持该音频格式"]);
});

test("a newer file of the same name is uploaded with its own content", async () => {
  const { pick, startUpload } = open();
  await pick("a.mp3", "old");
  await pick("a.mp3", "new");
  // The second start finds the first one running and returns, so each file is handed over once.
  // Entries are told apart by path, not by name.
  await Promise.all([startUpload(), startUpload()]);
  expect([handedOver(), toast.value?.text]).toEqual([["old", "new"], "2 个文件上传成功"]);
});

test("a run takes files picked meanwhile, skips removed ones and leaves failed ones listed for good", async () => {
  const page = open(async (content) => {
    if (content === "bad.mp3") throw new Error("upload:fail");
    if (content !== "first.mp3") return;
    // Index 2 is "removed.mp3": failed and uploading entries keep their places until the run ends.
    page.remove(page.fileList.value[2]!);
    await page.pick("late.mp3");
  });
  for (const name of ["bad.mp3", "first.mp3", "removed.mp3"]) await page.pick(name);
  await page.startUpload();
  expect(page.uploadedList.value.map(({ name }) => name)).toEqual(["first.mp3", "late.mp3"]);
  expect([page.fileList.value, toast.value?.text]).toMatchObject([[{ name: "bad.mp3", status: "error" }], "1 个文件上传失败"]);
  expect(page.canUpload.value).toBe(false);
  await page.startUpload();
  // The three uploads are "bad.mp3", "first.mp3" and "late.mp3". The second start adds none, since
  // a failed entry is no longer pending.
  expect(uploadToServer).toHaveBeenCalledTimes(3);
});

test("nothing reaches the speaker of a user who logs in during the run", async () => {
  // The user changes during the first upload. That file then fails before the speaker is asked,
  // and the loop ends before the second file.
  const { pick, startUpload } = open(() => storage.set("user-id", 2));
  await pick("a.mp3");
  await pick("b.mp3");
  await startUpload();
  expect(handedOver()).toEqual([]);
  expect(uploadToServer).toHaveBeenCalledTimes(1);
});
