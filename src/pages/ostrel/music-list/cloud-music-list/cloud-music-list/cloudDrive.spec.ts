/*
 * Runs the cloud drive and its batch mode against a small server held in memory. The mocked
 * requests read and change one array, so a deletion shifts the later pages just as it would on a
 * real server. Most tests load, delete or search, and then compare the rows in the drive with that
 * array. Any file that is skipped or repeated makes the two differ.
 */
import { range } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { dialogs, toast } from "@/kit/dialogs";
import { deleteCloudMusic, getCloudMusicList, getCloudMusicPlayUrl, getCloudSpaceInfo, searchCloudMusic } from "@/request/cloudDrive";
import { downloadCloudFile, mayWriteMusic } from "@/services/songDownload";
import { setLocale } from "@/locale";
import type { Paging } from "@api/operation";
import { useCloudBatch } from "./useCloudBatch";
import { useCloudDrive } from "./useCloudDrive";

vi.mock("@/request/cloudDrive");
vi.mock("@/services/songDownload");

/**
 * What the server holds. `openDrive` fills it anew for each test, and the mocked deletion replaces
 * it.
 */
let stored: { fileId: number }[];

/**
 * Cuts the page from what is stored at the moment of the call, so the same page number can give
 * other files after a deletion.
 */
const pageOf = ({ pageNum = 1, pageSize = 20 }: Paging = {}) => ({
  rows: stored.slice((pageNum - 1) * pageSize, pageNum * pageSize),
  total: stored.length,
});

/**
 * Stores files with the ids 1 to `count` and loads the first page of 20.
 */
async function openDrive(count: number) {
  stored = range(1, count + 1).map((fileId) => ({ fileId }));
  const drive = useCloudDrive();
  await drive.initData();
  return drive;
}

beforeEach(() => {
  vi.resetAllMocks();
  setActivePinia(createPinia());
  vi.spyOn(console, "warn").mockReturnValue();
  setLocale("en");
  vi.mocked(getCloudMusicList).mockImplementation(async (paging) => pageOf(paging) as never);
  vi.mocked(searchCloudMusic).mockImplementation(async (paging) => ({ data: { cloudMusics: pageOf(paging) } }) as never);
  vi.mocked(getCloudSpaceInfo).mockImplementation(async () => ({ data: { totalSize: stored.length, maxSize: 100 } }) as never);
  // The keys arrive as strings while the stored ids are numbers, hence the conversion.
  vi.mocked(deleteCloudMusic).mockImplementation(async (keys) => {
    stored = stored.filter(({ fileId }) => !(keys as string[]).includes(String(fileId)));
    return { code: 200 } as never;
  });
});

describe("paging", () => {
  // 45 files fill pages of 20, 20 and 5, so three requests are enough. With 20 files the first
  // page already reaches the total, and no second one is needed to find that out.
  test.each([
    [20, 1],
    [45, 3],
  ])("%i files take %i requests", async (count, requests) => {
    const drive = await openDrive(count);
    // Asks more often than there are pages; the surplus calls must not reach the server.
    for (const _ of range(4)) await drive.getList();
    expect(getCloudMusicList).toHaveBeenCalledTimes(requests);
    expect(drive.rows.value).toEqual(stored);
  });

  test("the list tries a failed later page again, and a search doesn't", async () => {
    const drive = await openDrive(45);
    vi.mocked(getCloudMusicList).mockRejectedValueOnce(new Error("offline"));
    await drive.getList();
    // The page number stays at 1, so the next call asks for page 2 again.
    expect(drive.page).toMatchObject({ pageNum: 1, more: "loadmore" });

    await drive.search(" tide ");
    vi.mocked(searchCloudMusic).mockRejectedValueOnce(new Error("offline"));
    await drive.getList();
    // The spaces around the keyword are gone by the time it is sent.
    expect(searchCloudMusic).toHaveBeenLastCalledWith({ keyword: "tide", pageNum: 2, pageSize: 20 });
    expect(drive.page.more).toBe("failed");
  });

  test("no file is skipped or repeated after a deletion", async () => {
    const drive = await openDrive(50);
    await drive.getList();
    // 40 files are loaded, and 37 remain. The server's third page now starts at file 44, so going
    // straight on to it would lose the files 41 to 43.
    await drive.deleteFiles(drive.rows.value.slice(0, 3));
    await drive.getList();
    await drive.getList();
    expect(drive.rows.value).toEqual(stored);
    expect(drive.space.value.usedSize).toBe(47);
  });

  test("no file is skipped when the next page is asked for during a deletion", async () => {
    const drive = await openDrive(45);
    let answer = () => {};
    // Holds the reply for page 2 until `answer` is called. The page is cut only then, after the
    // deletion, and so starts at file 22 instead of 21.
    vi.mocked(getCloudMusicList).mockImplementationOnce(
      (paging) => new Promise((resolve) => (answer = () => resolve(pageOf(paging) as never))),
    );
    const deletion = drive.deleteFiles([{ fileId: 1 }]);
    // Not awaited, because it can't finish before `answer` is called further down.
    const secondPage = drive.getList();
    await deletion;
    answer();
    await secondPage;
    for (const _ of range(4)) await drive.getList();
    // The late page alone would leave out file 21, which has moved up to the first page.
    expect(drive.rows.value).toEqual(stored);
  });

  test("the list goes on after a deletion and a failed request, and ends after a failed reload", async () => {
    const drive = await openDrive(45);
    await drive.deleteFiles([{ fileId: 1 }]);
    vi.mocked(getCloudMusicList).mockRejectedValue(new Error("offline"));
    await drive.getList();
    expect(drive.page.more).toBe("loadmore");
    await drive.initData();
    // A failed reload keeps what was there: 20 loaded rows less the deleted one, and a total of
    // 44.
    expect([drive.page.more, drive.rows.value.length, drive.total.value]).toEqual(["failed", 19, 44]);
  });

  test("a return keeps the loaded pages until the drive has changed", async () => {
    const drive = await openDrive(45);
    await drive.getList();
    await drive.refresh();
    // Nothing has changed on the server, so both pages stay and the user keeps their place.
    expect(drive.rows.value).toHaveLength(40);
    // A new file at the front moves each later one by a place, so the old pages no longer fit and
    // the list starts again with 20 rows.
    stored = [{ fileId: 99 }, ...stored];
    await drive.refresh();
    expect(drive.rows.value).toEqual(stored.slice(0, 20));
    for (const _ of range(3)) await drive.getList();
    expect(drive.rows.value).toEqual(stored);
  });

  test("a file that is deleted twice on a slow line counts once", async () => {
    const drive = await openDrive(25);
    const file = drive.rows.value.slice(0, 1);
    // Both deletions start before either has been answered, and both succeed. The total must still
    // drop by one, from 25 to 24.
    await Promise.all([drive.deleteFiles(file), drive.deleteFiles(file)]);
    expect(drive.total.value).toBe(24);
  });

  test("deleting every loaded row brings the rest", async () => {
    const drive = await openDrive(25);
    await drive.deleteFiles(drive.rows.value);
    // The 20 loaded files are gone and 5 remain on the server. The test doesn't ask for them; it
    // waits until the drive has fetched them by itself.
    await vi.waitFor(() => expect(drive.rows.value).toHaveLength(5));
  });
});

describe("batch mode", () => {
  // Selects the loaded rows, which are all files as long as `count` is at most 20.
  async function selectAll(count: number) {
    const drive = await openDrive(count);
    const actions = useCloudBatch(drive);
    actions.batch.enterBatchMode();
    actions.batch.handleClickSelectAll();
    return { drive, ...actions };
  }

  test("downloads two at a time, counts what fails and keeps the selection", async () => {
    const { batch, handleBatchDownload } = await selectAll(5);
    vi.mocked(mayWriteMusic).mockResolvedValue(true);
    // File 2 gets an empty address and so fails before any download starts.
    vi.mocked(getCloudMusicPlayUrl).mockImplementation(async (key) => ({ data: { playUrl: key === "2" ? "" : `/${key}.mp3` } }) as never);
    let running = 0;
    let most = 0;
    vi.mocked(downloadCloudFile).mockImplementation(async (url) => {
      // `running` counts the downloads under way, and `most` keeps its peak. The timeout below
      // holds each download open long enough for another to overlap.
      most = Math.max(most, (running += 1));
      await new Promise((resolve) => setTimeout(resolve));
      running -= 1;
      return url !== "/4.mp3";
    });
    // The first call marks the batch as busy before it waits for anything, so the second one
    // returns at once.
    await Promise.all([handleBatchDownload(), handleBatchDownload()]);
    expect(most).toBe(2);
    // The files 1, 3 and 5 are saved; 2 has no address, and the download of 4 reports false.
    expect(toast.value?.text).toBe("Download done: 3 succeeded, 2 failed");
    expect(batch).toMatchObject({ isBatchMode: true, selectedCount: 5, isBusy: false });
  });

  test("a batch asks for the storage permission once, and a refusal fails every file", async () => {
    const { handleBatchDownload } = await selectAll(5);
    vi.mocked(mayWriteMusic).mockResolvedValue(false);
    await handleBatchDownload();
    expect(mayWriteMusic).toHaveBeenCalledTimes(1);
    expect(downloadCloudFile).not.toHaveBeenCalled();
    expect(toast.value?.text).toBe("Download done: 0 succeeded, 5 failed");
  });

  test("a failed deletion leaves the list as it was", async () => {
    const { drive, batch, handleBatchDelete } = await selectAll(3);
    vi.mocked(deleteCloudMusic).mockRejectedValue(new Error("offline"));
    const deletion = handleBatchDelete();
    // The deletion waits for this answer, so awaiting it any earlier would never end.
    dialogs[0]!.answer(true as never);
    await deletion;
    expect(toast.value?.text).toBe("Delete done: 0 succeeded, 3 failed");
    // The selection survives too, so the user can try the same files again.
    expect([drive.total.value, batch.selectedCount]).toEqual([3, 3]);
  });
});
