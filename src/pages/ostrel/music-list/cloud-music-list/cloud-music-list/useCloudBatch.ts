/*
 * Connects the selection in the drive's list with downloading and deleting. Both actions check
 * that they may start, then go through `run`, which marks the batch as busy, shows the mask and
 * reports how many files succeeded and failed. A download keeps the selection; a successful
 * deletion clears it.
 */
import type { CloudMusicItem } from "@api/cloudDrive";
import { useBatchSelection } from "@/composables/useBatchSelection";
import { showToast, withLoading } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { cloudItemKey } from "@/services/cloudDrive";
import { confirmDeletion, downloadMany } from "./fileActions";
import type { useCloudDrive } from "./useCloudDrive";

type DoneText = "other.batchDownloadDone" | "other.batchDeleteDone";

/** The drive's batch mode: its selection, and downloading or deleting that. */
export function useCloudBatch({ rows, deleteFiles }: ReturnType<typeof useCloudDrive>) {
  const batch = useBatchSelection({ rows: () => rows.value, keyOf: cloudItemKey, busyText: "other.batchOperatingPleaseWait" });

  // A busy batch is refused without a message, an empty selection with one.
  function canStart(): boolean {
    if (batch.isBusy) return false;
    if (batch.selectedCount === 0) showToast(translate("other.pleaseSelectSongs"));
    return batch.selectedCount > 0;
  }

  /** Works on the rows selected now, behind a mask. `work` returns how many of them succeeded. */
  async function run(maskText: MessageKey, doneText: DoneText, work: (files: CloudMusicItem[]) => Promise<number>) {
    // Read once, because a deletion clears the selection before the failures are counted from this
    // list.
    const files = batch.selectedList;
    batch.isBusy = true;
    const success = await withLoading(translate(maskText), () => work(files));
    batch.isBusy = false;
    showToast(translate(doneText, { success, fail: files.length - success }), { duration: 2500 });
  }

  async function handleBatchDownload() {
    if (canStart()) await run("other.batchDownloading", "other.batchDownloadDone", downloadMany);
  }

  async function handleBatchDelete() {
    if (!canStart() || !(await confirmDeletion(translate("other.confirmBatchDeleteCloud", { count: batch.selectedCount })))) return;
    await run("other.batchDeleting", "other.batchDeleteDone", async (files) => {
      // A deletion succeeds or fails as a whole. On failure the selection stays, and all files
      // count as failed.
      if (!(await deleteFiles(files))) return 0;
      batch.clearSelection();
      return files.length;
    });
  }

  return { batch, handleBatchDownload, handleBatchDelete };
}
