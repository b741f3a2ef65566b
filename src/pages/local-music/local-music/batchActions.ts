import type { BatchSelection } from "@/composables/useBatchSelection";
import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { type BatchResult, type SpaceCheck, batchUploadToCloud } from "@/services/cloudUpload/batch";
import type { LocalMusicItem } from "@/store/localMusic/items";
import { isLoggedIn } from "@/storage";
import { confirmRemoval, canUploadNow, deleteSongs } from "./songActions";

type Batch = BatchSelection<LocalMusicItem>;

function announceSpaceCheck({ ok, cancelled, insufficient, error }: SpaceCheck) {
  hideLoading();
  if (ok) showToast(translate("other.batchUploadStarted"));
  else if (insufficient) showToast(translate("other.cloudSpaceInsufficient"));
  else if (!cancelled) showToast(error || translate("other.uploadCloudFailed"));
}

function announceResult({ success, partial, successCount, failCount }: BatchResult) {
  if (partial) showToast(translate("other.batchUploadCloudPartial", { success: successCount, fail: failCount }));
  else showToast(translate(success ? "other.batchUploadCloudSuccess" : "other.uploadCloudFailed"));
}

async function handleBatchUpload(batch: Batch) {
  const candidates = batch.selectedList.filter(canUploadNow);
  if (candidates.length === 0) return showToast(translate("other.noSongsAvailableForUpload"));
  batch.isBusy = true;
  // The mask would lie over a visitor's login prompt.
  if (isLoggedIn()) showLoading(translate("other.checkingCloudSpace"));
  try {
    const result = await batchUploadToCloud(candidates, announceSpaceCheck);
    if (result.ok) announceResult(result);
  } catch {
    showToast(translate("other.uploadCloudFailed"));
  } finally {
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
