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
  /** Whose drive holds the song, after a success. */
  ownerId?: Id;
}

type QueueOptions = Omit<UploadOptions, "onProgress">;

/** By path, and in memory only: after a restart nothing waits or runs. */
const uploadStateRegistry = shallowReactive(new Map<string, UploadState>());
/** Requested and not ended. A path enters before the login prompt, when it has no state yet. */
const activeUploadPaths = new Set<string>();
/** First in, first out. The text "other.batchUploadStarted" names the limit. */
const cloudUploadQueue = new Semaphore(2);

/** Reactive, so a row that reads it follows its upload. One user's success isn't shown to the next. */
export function uploadStateOf(path: string): UploadState | undefined {
  const state = uploadStateRegistry.get(path);
  return state?.ownerId && state.ownerId !== storage.get("user-id") ? undefined : state;
}

export const isUploadPending = (path: string) => activeUploadPaths.has(path);

function setUploadState(
  path: string,
  uploadStatus: UploadState["uploadStatus"],
  uploadProgress = uploadStateOf(path)?.uploadProgress ?? 0,
) {
  uploadStateRegistry.set(path, { uploadStatus, uploadProgress });
}

/** Why a song can never be uploaded; undefined when it can. */
export function uploadObstacle(item: LocalMusicItem) {
  if (!item.path) return "other.uploadCloudFailed";
  if (item.unavailable) return "other.localAudioUnavailable";
  return isSystemAudioItem(item) ? "other.systemLocalAudioUploadNotSupported" : undefined;
}

function runUpload(item: LocalMusicItem, userId: Id, { silent, skipSpaceCheck }: QueueOptions) {
  setUploadState(item.path, "uploading", 0);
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
    onProgress: (percent) => setUploadState(item.path, "uploading", percent),
  });
}

async function enqueueCloudUpload(item: LocalMusicItem, options: QueueOptions): Promise<UploadResult> {
  const userId = options.userId ?? (await uploadingUser());
  if (!userId) return { success: false, cancelled: true };
  setUploadState(item.path, "waiting", 0);
  await cloudUploadQueue.acquire();
  try {
    const result = await runUpload(item, userId, options);
    if (result.success) uploadStateRegistry.set(item.path, { uploadStatus: "success", uploadProgress: 100, ownerId: userId });
    return result;
  } finally {
    cloudUploadQueue.release();
  }
}

/** Uploads a song of the phone when its turn has come. It goes on after the page that asked has closed. */
export async function uploadLocalItemToCloud(item: LocalMusicItem, options: QueueOptions = {}): Promise<UploadResult> {
  const obstacle = uploadObstacle(item);
  if (obstacle || isUploadPending(item.path)) {
    if (!options.silent) showToast(translate(obstacle ?? "other.uploadingToCloud"));
    return obstacle ? { success: false } : { success: false, queued: true };
  }

  activeUploadPaths.add(item.path);
  const result = await enqueueCloudUpload(item, options).catch((error: unknown) => ({ success: false, error }));
  activeUploadPaths.delete(item.path);
  if (!result.success) setUploadState(item.path, "error");
  return result;
}
