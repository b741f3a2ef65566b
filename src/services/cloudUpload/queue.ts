import { Semaphore } from "es-toolkit";
import { shallowReactive } from "vue";
import type { Id } from "@api/operation";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { storage } from "@/storage";
import { type LocalMusicItem, isSystemAudioItem } from "@/store/localMusic/items";
import { type UploadOptions, type UploadResult, uploadMusicToCloud, uploadingUser, withoutExtension } from "./uploadMusic";

export interface UploadState {
  uploadStatus: "waiting" | "uploading" | "success" | "error";
  /** Whole percent. */
  uploadProgress: number;
}

type QueueOptions = Omit<UploadOptions, "onProgress">;

/** By user and path, and in memory only: after a restart nothing waits or runs. */
const uploadStateRegistry = shallowReactive(new Map<string, UploadState>());
/** Requested and not ended, by the same keys. An upload enters before the login prompt, when it has no state yet. */
const activeUploads = new Set<string>();
/** First in, first out. The text "other.batchUploadStarted" names the limit. */
const cloudUploadQueue = new Semaphore(2);

const keyOf = (path: string, userId: Id = storage.get("user-id")) => `${userId} ${path}`;

/** The current user's upload of a song. Reactive, so a row that reads it follows its upload. */
export const uploadStateOf = (path: string) => uploadStateRegistry.get(keyOf(path));

export const isUploadPending = (path: string) => activeUploads.has(keyOf(path));

function setUploadState(key: string, uploadStatus: UploadState["uploadStatus"], uploadProgress = 0) {
  uploadStateRegistry.set(key, { uploadStatus, uploadProgress });
}

/** Why a song can never be uploaded; undefined when it can. */
export function uploadObstacle(item: LocalMusicItem) {
  if (!item.path) return "other.uploadCloudFailed";
  if (item.unavailable) return "other.localAudioUnavailable";
  return isSystemAudioItem(item) ? "other.systemLocalAudioUploadNotSupported" : undefined;
}

function runUpload(item: LocalMusicItem, userId: Id, { silent, skipSpaceCheck }: QueueOptions) {
  const key = keyOf(item.path, userId);
  setUploadState(key, "uploading");
  return uploadMusicToCloud({
    filePath: item.path,
    fileName: item.name,
    title: withoutExtension(item.name ?? ""),
    artist: item.artist || item.author,
    duration: (item.duration ?? 0) / 1000,
    fileSize: item.size,
    contentUri: item.uri,
    userId,
    silent,
    skipSpaceCheck,
    onProgress: (percent) => setUploadState(key, "uploading", percent),
  });
}

async function enqueueCloudUpload(item: LocalMusicItem, options: QueueOptions): Promise<UploadResult> {
  const userId = options.userId ?? (await uploadingUser());
  if (!userId) return { success: false, cancelled: true };
  setUploadState(keyOf(item.path, userId), "waiting");
  await cloudUploadQueue.acquire();
  try {
    const result = await runUpload(item, userId, options);
    if (result.success) setUploadState(keyOf(item.path, userId), "success");
    return result;
  } finally {
    cloudUploadQueue.release();
  }
}

/** Uploads a song of the phone when its turn has come. It goes on after the page that asked has closed. */
export async function uploadLocalItemToCloud(item: LocalMusicItem, options: QueueOptions = {}): Promise<UploadResult> {
  const obstacle = uploadObstacle(item);
  const key = keyOf(item.path, options.userId);
  if (obstacle || activeUploads.has(key)) {
    if (!options.silent) showToast(translate(obstacle ?? "other.uploadingToCloud"));
    return obstacle ? { success: false } : { success: false, queued: true };
  }

  activeUploads.add(key);
  const result = await enqueueCloudUpload(item, options).catch((error: unknown) => ({ success: false, error }));
  activeUploads.delete(key);
  if (!result.success) setUploadState(key, "error");
  return result;
}
