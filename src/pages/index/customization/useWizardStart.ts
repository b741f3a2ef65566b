import { delay } from "es-toolkit";
import { onScopeDispose, ref } from "vue";
import type { Id } from "@api/operation";
import type { RequestStatus } from "@/composables/useRequest";
import { getOrderDesign } from "@/request/customOrders";
import { takePendingCustomShare } from "@/services/shares/customShares";
import { customizationStore } from "@/store/customization";
import { applyCustomConfig } from "./restoreDesign";

/** In ms. */
const restAfterRestoring = 100;

/** Loads the models and options, and applies the design that the wizard was opened with. */
export function useWizardStart({ orderId, fromShare }: { orderId?: Id; fromShare?: unknown }, onOrderRestored: () => void) {
  const store = customizationStore();
  const bringsDesign = Boolean(fromShare || orderId);
  /** Taken once, and kept here for another try. */
  const shared = fromShare ? takePendingCustomShare() : undefined;
  /** The wizard is hidden while a design is restored. */
  const loading = ref(bringsDesign);
  const status = ref<RequestStatus>("loading");
  let isClosed = false;
  onScopeDispose(() => (isClosed = true));

  async function incomingDesign() {
    if (fromShare || !orderId) return shared;
    return (await getOrderDesign({ orderId }).catch(() => undefined))?.data;
  }

  async function init() {
    loading.value = bringsDesign;
    status.value = "loading";
    const isLoaded = await store.getDataList();
    const design = store.dataList.length > 0 && (await incomingDesign());
    // A late reply must not overwrite what the user has chosen since.
    const isApplied = design && !isClosed && (await applyCustomConfig(store, design));
    if (bringsDesign) await delay(restAfterRestoring);
    loading.value = false;
    status.value = isLoaded ? "ready" : "failed";
    if (isApplied && !fromShare && !isClosed) onOrderRestored();
  }

  void init();
  return { loading, status, init };
}
