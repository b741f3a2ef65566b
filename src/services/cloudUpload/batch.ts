import { chunk, delay, sumBy } from "es-toolkit";
import type { Id } from "@api/operation";
import { unlessDismissed } from "@/kit/dialogs";
import { translate } from "@/locale";
import { getCloudSpaceInfo } from "@/request/cloudDrive";
import { isLoggedIn } from "@/storage";
import type { LocalMusicItem } from "@/store/localMusic/items";
import { uploadLocalItemToCloud, uploadObstacle } from "./queue";
import { type UploadResult, uploadingUser } from "./uploadMusic";

export interface SpaceCheck {
  ok: boolean;
  /** Nobody is logged in, or the user has dismissed the mask. */
  cancelled?: boolean;
  /** No song has a size. */
  invalidSize?: boolean;
  insufficient?: boolean;
  error?: string;
  /** The bytes of the selection. */
  totalSize: number;
  /** The free bytes of the drive. */
  remain?: number;
  spaceInfo?: { totalSize: number; maxSize: number };
  userId?: Id;
}

export interface BatchResult extends Partial<SpaceCheck> {
  success: boolean;
  partial: boolean;
  /** None of the songs can be uploaded. */
  empty?: boolean;
  successCount: number;
  failCount: number;
  /** In the order of the songs; empty when the batch never started. */
  results: UploadResult[];
}

async function checkBatchCloudSpace(items: LocalMusicItem[]): Promise<SpaceCheck> {
  const totalSize = sumBy(items, ({ size }) => Number(size) || 0);
  const userId = await uploadingUser();
  if (!userId) return { ok: false, cancelled: true, totalSize };
  if (totalSize === 0) return { ok: false, invalidSize: true, totalSize, userId };
  const { data: spaceInfo, msg } = await getCloudSpaceInfo({ userId });
  if (!spaceInfo) return { ok: false, error: msg || translate("other.uploadCloudFailed"), totalSize, userId };
  const remain = Math.max(0, (Number(spaceInfo.maxSize) || 0) - (Number(spaceInfo.totalSize) || 0));
  return { ok: totalSize <= remain, insufficient: totalSize > remain, totalSize, remain, spaceInfo, userId };
}

/** Thousands of songs queued in one task would freeze the page. */
const songsPerTask = 100;

async function uploadAll(items: LocalMusicItem[], userId?: Id): Promise<UploadResult[]> {
  const uploads: Promise<UploadResult>[] = [];
  for (const songs of chunk(items, songsPerTask)) {
    if (uploads.length > 0) await delay(0);
    uploads.push(...songs.map((item) => uploadLocalItemToCloud(item, { userId, silent: true, skipSpaceCheck: true })));
  }
  return Promise.all(uploads);
}

/**
 * Checks the space once for all songs, behind a mask, and then queues each. It shows no toasts, and rejects only when the space call does.
 * The songs' progress is in `uploadStateOf`.
 */
export async function batchUploadToCloud(selection: LocalMusicItem[], onSpaceCheck?: (check: SpaceCheck) => void): Promise<BatchResult> {
  const items = selection.filter((item) => !uploadObstacle(item));
  const notStarted = { success: false, partial: false, successCount: 0, failCount: items.length, results: [] };
  if (items.length === 0) return { ...notStarted, empty: true };

  const checkSpace = () => checkBatchCloudSpace(items);
  // The mask would lie over a visitor's login prompt.
  const check = await (isLoggedIn() ? unlessDismissed(translate("other.checkingCloudSpace"), checkSpace) : checkSpace());
  if (!check) return { ...notStarted, cancelled: true };
  onSpaceCheck?.(check);
  if (!check.ok) return { ...check, ...notStarted };

  const results = await uploadAll(items, check.userId);
  const successCount = results.filter(({ success }) => success).length;
  const failCount = results.length - successCount;
  return { ...check, success: failCount === 0, partial: successCount > 0 && failCount > 0, successCount, failCount, results };
}
