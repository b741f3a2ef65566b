/*
 * Runs the upload or delete that the user picks for the selected local songs. `actOnSelection`
 * turns a tap away while the batch is busy or nothing is selected, then hands over to one of two
 * handlers. Uploading holds `isBusy` until the service is done and can report twice, after the
 * space check and after the result. Deleting asks first and empties the selection afterwards.
 */
import type { BatchSelection } from "@/composables/useBatchSelection";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { type BatchResult, type SpaceCheck, batchUploadToCloud } from "@/services/cloudUpload/batch";
import type { LocalMusicItem } from "@/store/localMusic/items";
import { isCurrentUser, storage } from "@/storage";
import { confirmRemoval, canUploadNow, deleteSongs } from "./songActions";

type Batch = BatchSelection<LocalMusicItem>;

function textOfCheck({ ok, insufficient, error }: SpaceCheck) {
  if (ok) return translate("other.batchUploadStarted");
  return insufficient ? translate("other.cloudSpaceInsufficient") : error || translate("other.uploadCloudFailed");
}

function textOfResult({ success, partial, successCount, failCount }: BatchResult) {
  // Tested before `success`, so a mixed batch shows both counts, such as 3 uploaded and 2 failed,
  // whatever `success` says.
  if (partial) return translate("other.batchUploadCloudPartial", { success: successCount, fail: failCount });
  return translate(success ? "other.batchUploadCloudSuccess" : "other.uploadCloudFailed");
}

async function handleBatchUpload(batch: Batch) {
  const candidates = batch.selectedList.filter(canUploadNow);
  if (candidates.length === 0) return showToast(translate("other.noSongsAvailableForUpload"));
  const userId = storage.get("user-id");
  /** The batch goes on after a log-out, but the next user isn't told of it. */
  const tell = (text: string) => {
    if (isCurrentUser(userId)) showToast(text);
  };
  batch.isBusy = true;
  try {
    const result = await batchUploadToCloud(candidates, (check) => {
      if (!check.cancelled) tell(textOfCheck(check));
    });
    if (result.ok) tell(textOfResult(result));
  } catch {
    tell(translate("other.uploadCloudFailed"));
  } finally {
    // Also runs after a failure. Otherwise `actOnSelection` would ignore further taps on this
    // batch.
    batch.isBusy = false;
  }
}

async function handleBatchDelete(batch: Batch) {
  const songs = batch.selectedList;
  if (!(await confirmRemoval(translate("other.confirmBatchDeleteLocal", { count: songs.length })))) return;
  deleteSongs(songs);
  batch.clearSelection();
}

export async function actOnSelection(batch: Batch, action: "upload" | "delete") {
  if (batch.isBusy) return;
  if (batch.selectedCount === 0) showToast(translate("other.pleaseSelectSongs"));
  else await (action === "upload" ? handleBatchUpload(batch) : handleBatchDelete(batch));
}
