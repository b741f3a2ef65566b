/*
 * Holds the gallery's list and the actions on it: loading, adding, deleting and sending an item to
 * the screen. Additions and deletions end with a silent reload, so the list follows the speaker
 * instead of being edited here. Two guards keep the loads apart: `loadingList` drops a load while
 * another runs, and `pendingChanges` holds back the reload on return to the page while a change is
 * under way.
 */
import { onScopeDispose, ref, shallowRef } from "vue";
import { keepServerWords } from "@/composables/serverWords";
import type { RequestStatus } from "@/composables/useRequest";
import { events } from "@/events";
import { showToast, withLoading } from "@/kit/dialogs";
import type { MediaKind } from "@/kit/media";
import { onPageReturn, usePage } from "@/kit/usePage";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { deleteCustomPreset, getDevicePresets, pickPresets, postMediaControl } from "@/request/speaker";
import { controlErrorMsg, knownSpeaker } from "@/services/speaker";
import { audioStore } from "@/store/audio";
import { isBlank } from "@/utils/speakerValues";
import { type MediaSource, addMedia } from "./addMedia";
import { type GalleryItem, galleryItems } from "./galleryItems";

/**
 * `silent` keeps the log entry but spares the user the message.
 */
function report(step: string, error: unknown, { silent = false } = {}) {
  console.warn(`[frame-gallery] ${step}`, error);
  if (!silent) showToast(controlErrorMsg(error));
}

/** The pictures or videos of a speaker's frame. They load at once, and again at each return to the page. */
export function useGallery(kind: MediaKind) {
  const { query } = usePage<"pages/acoustic/module/frame-gallery">();
  const store = audioStore();
  // The page's own id comes first; the store's device steps in when it is missing or empty.
  const deviceId = query.id || store.deviceInfo.deviceId;
  const hasSpeaker = () => Boolean(knownSpeaker(deviceId));

  const keepWords = keepServerWords();
  const list = shallowRef<GalleryItem[]>([]);
  /** Stays "ready" after the first list: a failed reload keeps what is shown. */
  const status = ref<RequestStatus>(deviceId ? "loading" : "ready");
  const syncing = ref(false);
  // A load asked for meanwhile is dropped and not queued.
  let loadingList = false;
  /** Adds and deletions under way. They reload by themselves, so the return from a picker doesn't. */
  let pendingChanges = 0;

  async function loadList({ silent = false } = {}) {
    if (!hasSpeaker() || loadingList) return;
    loadingList = true;
    const load = () => getDevicePresets(deviceId, "wallpaper");
    try {
      const presets = await (silent ? load() : withLoading(translate("showToast.loading"), load));
      list.value = galleryItems(pickPresets(presets, "wallpaper"), kind);
      status.value = "ready";
    } catch (error) {
      keepWords(error);
      // Only a first load can fail this way; a later success still turns "failed" into "ready".
      if (status.value === "loading") status.value = "failed";
      report("load presets", error, { silent });
    }
    // Reached after a failure too, because the catch above doesn't rethrow. Otherwise one failed
    // load would block the later ones.
    loadingList = false;
  }
  // For callers that show their own mask or run in the background. It doesn't reject when the
  // request fails.
  const reloadSilently = () => loadList({ silent: true });

  function trackChange<Result>(work: Promise<Result>) {
    pendingChanges += 1;
    // Counts down after a failure as well, or the page would stop reloading on return.
    return work.finally(() => (pendingChanges -= 1));
  }

  async function deleteInTurn(targets: GalleryItem[]) {
    try {
      await withLoading(translate("showToast.loading"), async () => {
        // One at a time, so that a failure ends the loop before the next item. `deleteItems` has
        // sorted out the items without a `resourceId`.
        for (const { resourceId } of targets) await deleteCustomPreset("wallpaper", resourceId!, deviceId);
        await reloadSilently();
      });
      showToast(translate("other.deleteSuccess"));
      return true;
    } catch (error) {
      report("batch delete", error);
      // Items ahead of the failed one are gone already, so the list is loaded again here too.
      await reloadSilently();
      return false;
    }
  }

  /** Asks first, and stops at the first failure. True when all are deleted. */
  async function deleteItems(selected: GalleryItem[]) {
    // Items that can't be deleted are left out quietly if others remain; with 4 selected and 1 of
    // them without an id, the question says 3.
    const targets = selected.filter(({ resourceId }) => !isBlank(resourceId));
    if (targets.length === 0) {
      showToast(translate(selected.length > 0 ? "other.presetCannotDelete" : "other.selectItemsToDelete"));
      return false;
    }
    const content = translate("other.confirmDeleteGalleryItems", { count: targets.length });
    // A "no" gives false before any deletion starts.
    return (await askToConfirm({ title: translate("other.notification"), content })) && trackChange(deleteInTurn(targets));
  }

  /** True when the speaker shows the item. */
  async function syncToScreen({ presetKey }: GalleryItem) {
    if (!presetKey) {
      showToast(translate("other.operationFailed"));
      return false;
    }
    // Stays true until the speaker answers, and is reset after a failure as well.
    syncing.value = true;
    try {
      await postMediaControl({ deviceId, type: kind, activeKey: presetKey });
      showToast(translate("other.syncToScreenSuccess"));
      return true;
    } catch (error) {
      report("sync", error);
      return false;
    } finally {
      syncing.value = false;
    }
  }

  if (deviceId) store.selectSpeaker(deviceId, query.name);
  void loadList();
  // `events.on` gives back its own unsubscribe function, so the listener ends with the scope.
  onScopeDispose(events.on("outcomeUnknown", reloadSilently));

  onPageReturn(() => {
    if (pendingChanges === 0) void loadList();
  });

  // The count rises in the same tick in which the picker is asked for, before the page can return
  // from it.
  const add = (source: MediaSource) => trackChange(addMedia(source, deviceId, reloadSilently));
  return { list, status, syncing, loadList, add, deleteItems, syncToScreen };
}
