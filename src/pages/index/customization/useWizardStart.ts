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
  /** Taken once, and kept here for another try. */
  const shared = fromShare ? takePendingCustomShare() : undefined;
  const bringsDesign = Boolean(fromShare ? shared : orderId);
  /** Hides the wizard until the design that it was opened with is applied. The user's own last one would pass for it. */
  const designStatus = ref<RequestStatus>(bringsDesign ? "loading" : "ready");
  /** Of the models and options. */
  const status = ref<RequestStatus>("loading");
  let isClosed = false;
  onScopeDispose(() => (isClosed = true));

  const incomingDesign = async () => shared ?? (await getOrderDesign({ orderId: orderId! }).catch(() => undefined))?.data;

  async function init() {
    if (bringsDesign) designStatus.value = "loading";
    status.value = "loading";
    const isLoaded = await store.getDataList();
    status.value = isLoaded ? "ready" : "failed";
    if (!bringsDesign) return;
    const design = isLoaded ? await incomingDesign() : undefined;
    const isApplied = design && (await applyCustomConfig(store, design, () => !isClosed));
    await delay(restAfterRestoring);
    if (isClosed) return;
    // An order that the server refuses has no design to wait for.
    const isMissing = !isLoaded || (design?.spuId && !isApplied);
    designStatus.value = isMissing ? "failed" : "ready";
    if (isApplied && !shared) onOrderRestored();
  }

  void init();
  return { designStatus, status, init };
}
