import { delay } from "es-toolkit";
import type { BatchState, SongServiceReply } from "@api/songService";
import { showToast } from "@/kit/dialogs";
import { withLock } from "@/kit/locks";
import { translate } from "@/locale";
import { getSongTaskState } from "@/request/music-create/songService";
import { isCurrentUser, storage } from "@/storage";
import type { SongTaskBatch } from "@/store/creation/types";
import { loadUserPoint } from "../userPoints";
import { dropBatch, isWanted, putBatch, storedBatches, updateBatch } from "./batches";
import { type FinishOptions, finishBatch } from "./finishBatch";
import { dropTexts, showWaitingTexts } from "./songTexts";

/** In ms, from one answer to the next poll. */
const pollPause = 10_000;
/** After so many in a row the service has lost the batch. */
const mostEmptyReplies = 3;

/** Polls until the batch has ended, and returns the last reply. Returns undefined when the batch is no longer wanted. */
async function waitForTaskCompletion(entry: SongTaskBatch): Promise<SongServiceReply<BatchState> | undefined> {
  let emptyReplies = 0;
  while (isWanted(entry)) {
    const reply = await getSongTaskState(entry.taskBatchId);
    if (reply?.data) {
      emptyReplies = 0;
      updateBatch(entry, { items: reply.data.items ?? [] });
      if (reply.data.taskStatus === "finished") return reply;
    } else if (reply) {
      emptyReplies += 1;
      if (emptyReplies === mostEmptyReplies) return reply;
    }
    await delay(pollPause);
  }
  return undefined;
}

async function generateMusic(entry: SongTaskBatch, options: FinishOptions) {
  // A charged batch has its finished clips in the entry, and is delivered even if the service has forgotten it.
  const reply = entry.isCharged ? {} : await waitForTaskCompletion(entry);
  if (reply && isWanted(entry)) await finishBatch(entry, reply, options);
  if (isWanted(entry)) return;
  dropBatch(entry);
  if (entry.savedClipIds?.length) dropTexts(entry.taskBatchId);
  else showWaitingTexts();
}

/** One run at a time works on a batch, across all browser tabs. */
function claim(taskBatchId: string, work: () => Promise<void>) {
  withLock(`song-batch:${taskBatchId}`, work).catch((error: unknown) => console.error(`[creation] batch ${taskBatchId} broke off`, error));
}

/** Lists a batch that the service has accepted, and sees it through in the background. */
export function startBatch(entry: SongTaskBatch, options: FinishOptions) {
  putBatch(entry);
  claim(entry.taskBatchId, () => generateMusic(entry, options));
}

async function resume(taskBatchId: string) {
  // Read again: the run that held the lock may have gone on with the batch, or ended it.
  const stored = storedBatches().find((entry) => entry.taskBatchId === taskBatchId);
  if (!stored) return;
  const entry = { userId: storage.get("user-id"), ...stored };
  // After a new login no balance is cached, and none is read once the batch is listed.
  if (entry.isCharged) await loadUserPoint();
  if (!isCurrentUser(entry.userId)) return dropBatch(entry);
  showToast(translate("other.lastSongTaskDetected"));
  putBatch(entry);
  await generateMusic(entry, {});
}

/** Takes up the batches that an earlier run of the app or an earlier session has left. */
export function retyrTaskBatch() {
  if (!storage.get("user-id")) return;
  for (const { taskBatchId } of storedBatches()) if (taskBatchId) claim(taskBatchId, () => resume(taskBatchId));
}
