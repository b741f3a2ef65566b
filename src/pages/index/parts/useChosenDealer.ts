import { computed, ref } from "vue";
import { useRequest } from "@/composables/useRequest";
import { onPageShow } from "@/kit/usePage";
import { getDealerList } from "@/request/customOrders";
import { storage } from "@/storage";

/** The dealer that the user has chosen. It is read at every show, so it follows the dealer chooser. */
export function useChosenDealer({ fallsBackToFirst = false } = {}) {
  const deId = ref("");
  const dealers = useRequest(async () => (await getDealerList()).rows ?? [], { immediate: false });

  onPageShow(() => {
    deId.value = String(storage.get("de-id"));
    if (deId.value) void dealers.reload();
  });

  return computed(() => {
    const rows = (deId.value && dealers.data.value) || [];
    return rows.find((dealer) => String(dealer.deId) === deId.value) ?? (fallsBackToFirst ? rows[0] : undefined);
  });
}
