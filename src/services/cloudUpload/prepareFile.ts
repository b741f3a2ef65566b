import { Mutex, TimeoutError, once, randomInt, withTimeout } from "es-toolkit";
import { pathsOnDisk } from "@/kit/disk";
import { copyFile, plainPath, removeFile, temporaryFolder } from "@/kit/files";
import { mediaStore } from "@/kit/mediaStore";
import { plainForm } from "./uploadPaths";

interface PreparedFile {
  absolutePath: string;
  /** It is a temporary copy. */
  shouldRemoveCache: boolean;
}

const systemPartition = /^\/(my_product|system|vendor|product|oem)\//i;
const sharedStorage = /\/(storage|sdcard)\//i;
const appStorage = /\/(apps|cache|files)\//i;

/** In ms. */
const copyTimeout = 120_000;
const tickInterval = 800;

/** One copy at a time in the whole app. */
const copyLock = new Mutex();
let copyCount = 0;

function makeCacheFileName(path: string): string {
  const extension = /\.([a-z\d]{1,8})$/i.exec(path)?.[1]!.toLowerCase() ?? "bin";
  return `cloud_upload_${Date.now()}_${copyCount++ % 100_000}_${randomInt(1000)}.${extension}`;
}

export const removeCacheFile = (path: string) => removeFile(path).catch(() => undefined);

/** The app may have been closed in mid-upload, which left the copy on the phone. */
const removeOldCopies = once(async () => {
  const paths = await pathsOnDisk().catch(() => []);
  await Promise.all(paths.filter((path) => path.startsWith(plainPath("_doc/cloud_upload_"))).map(removeCacheFile));
});

/** A copy can't be stopped: one that ends after its time-out is removed then. */
async function copyInTime(source: string, destination: string, timeoutMessage: string): Promise<string> {
  const copying = copyFile(source, destination);
  await withTimeout(() => copying, copyTimeout).catch((error: unknown) => {
    if (!(error instanceof TimeoutError)) throw error;
    void copying.then(() => removeCacheFile(destination)).catch(() => undefined);
    throw new TimeoutError(timeoutMessage);
  });
  return destination;
}

/** Reads through the media store where it can, which also opens files that the file system refuses. */
async function copyToAppCacheInBackground(path: string, contentUri = ""): Promise<string> {
  const copyFrom = (source: string) => copyInTime(source, temporaryFolder + makeCacheFileName(path), "android io copy timeout");
  const lookUp = () => mediaStore.use().contentUriOf(path);
  const uri = contentUri || (await lookUp().catch(() => ""));
  return uri ? copyFrom(uri).catch(() => copyFrom(path)) : copyFrom(path);
}

function copyToAppStorage(path: string, contentUri: string): Promise<string> {
  if (systemPartition.test(path)) return copyToAppCacheInBackground(path, contentUri);
  return copyInTime(path, plainPath(`_doc/${makeCacheFileName(path)}`), "copyTo timeout").catch((error: unknown) => {
    if (error instanceof TimeoutError) throw error;
    return copyToAppCacheInBackground(path);
  });
}

/** An upload can read only the app's own storage, so any other file is copied there first. That reports 12 to 19 percent. */
export async function prepareUploadFile(uploadPath: string, onProgress: (percent: number) => void, contentUri = ""): Promise<PreparedFile> {
  const path = plainForm(uploadPath);
  const isOwn = appStorage.test(path) && !systemPartition.test(path) && !sharedStorage.test(path);
  if (isOwn) return { absolutePath: path, shouldRemoveCache: false };

  // A copy reports no progress of its own.
  let percent = 12;
  onProgress(percent);
  const ticks = setInterval(() => {
    if (percent < 18) onProgress((percent += 1));
  }, tickInterval);
  await copyLock.acquire();
  try {
    await removeOldCopies();
    const absolutePath = await copyToAppStorage(path, contentUri);
    onProgress(19);
    return { absolutePath, shouldRemoveCache: true };
  } finally {
    clearInterval(ticks);
    copyLock.release();
  }
}
