import { storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import type { SongTaskBatch } from "@/store/creation/types";
import { isCurrentUser } from "./points";

/**
 * The song batches, in the store and in storage. Each change is stored at once, since the app may end at any moment,
 * and touches only its own entry, since other browser tabs keep theirs in the same list.
 */

export const storedBatches = () => storage.get("task-batch") || [];

const indexIn = (list: SongTaskBatch[], { taskBatchId }: SongTaskBatch) => list.findIndex((other) => other.taskBatchId === taskBatchId);

function changeLists(change: (list: SongTaskBatch[]) => void) {
  const stored = storedBatches();
  change(stored);
  storage.set("task-batch", stored);
  change(musicCreateStore().taskBatch);
}

/** Adds a batch, or replaces it in its place. */
export function putBatch(entry: SongTaskBatch) {
  changeLists((list) => {
    const index = indexIn(list, entry);
    list[index < 0 ? list.length : index] = { ...entry };
  });
}

export function removeBatch(entry: SongTaskBatch) {
  changeLists((list) => {
    const index = indexIn(list, entry);
    if (index >= 0) list.splice(index, 1);
  });
}

/** False once the batch was forgotten or its user has left. Reactive. */
export const isWanted = (entry: SongTaskBatch) => isCurrentUser(entry.userId) && indexIn(musicCreateStore().taskBatch, entry) >= 0;

/** Changes a batch, without bringing back one that is no longer wanted. */
export function updateBatch(entry: SongTaskBatch, change: Partial<SongTaskBatch>) {
  Object.assign(entry, change);
  if (isWanted(entry)) putBatch(entry);
}
