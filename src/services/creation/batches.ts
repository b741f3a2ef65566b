import { uniqBy } from "es-toolkit";
import { isCurrentUser, storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import type { SongTaskBatch } from "@/store/creation/types";

/**
 * The song batches, in the store and in storage. Each change is stored at once, since the app may end at any moment,
 * and touches only its own entry, since other browser tabs keep theirs in the same list.
 * The end of a session takes "task-batch" along, so a charged batch is also kept in "paid-batches" until its songs are saved.
 */

type StoredList = "task-batch" | "paid-batches";
type Change = (list: SongTaskBatch[]) => void;

const stored = (key: StoredList) => storage.get(key) || [];
const indexIn = (list: SongTaskBatch[], { taskBatchId }: SongTaskBatch) => list.findIndex((other) => other.taskBatchId === taskBatchId);

function putting(entry: SongTaskBatch): Change {
  return (list) => {
    const index = indexIn(list, entry);
    list[index < 0 ? list.length : index] = { ...entry };
  };
}

function removing(entry: SongTaskBatch): Change {
  return (list) => {
    const index = indexIn(list, entry);
    if (index >= 0) list.splice(index, 1);
  };
}

function changeStored(key: StoredList, change: Change) {
  const list = stored(key);
  change(list);
  if (list.length > 0) storage.set(key, list);
  else storage.remove(key);
}

function changeSessionLists(change: Change) {
  changeStored("task-batch", change);
  change(musicCreateStore().taskBatch);
}

/** What an earlier run of the app has left, and what the user has paid for in an earlier session. */
export function storedBatches() {
  const paid = stored("paid-batches").filter((entry) => isCurrentUser(entry.userId));
  return uniqBy([...paid, ...stored("task-batch")], (entry) => entry.taskBatchId);
}

/** Adds a batch, or replaces it in its place. */
export const putBatch = (entry: SongTaskBatch) => changeSessionLists(putting(entry));

/** Takes a batch out of this session. A charged one waits for its user's return. */
export const dropBatch = (entry: SongTaskBatch) => changeSessionLists(removing(entry));

/** Removes a batch for good. */
export function endBatch(entry: SongTaskBatch) {
  dropBatch(entry);
  changeStored("paid-batches", removing(entry));
}

/** False once the batch was forgotten or its session has ended, even if the same user is back. Reactive. */
export const isWanted = (entry: SongTaskBatch) =>
  isCurrentUser(entry.userId) && [musicCreateStore().taskBatch, stored("task-batch")].every((list) => indexIn(list, entry) >= 0);

/** Changes a batch, without bringing back one that is no longer wanted. */
export function updateBatch(entry: SongTaskBatch, change: Partial<SongTaskBatch>) {
  Object.assign(entry, change);
  if (entry.isCharged) changeStored("paid-batches", putting(entry));
  if (isWanted(entry)) putBatch(entry);
}
