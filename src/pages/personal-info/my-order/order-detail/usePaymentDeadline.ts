import { type Ref, watch } from "vue";
import { type ShopOrder, orderStates } from "@api/shopOrders";
import { useCountdown } from "@/composables/useCountdown";
import { timeUntil } from "@/locale/serverTime";
import type { OrderActions } from "../parts/useOrderActions";

/** The seconds left to pay an order. At 0 the order is cancelled; silently when it was overdue as it arrived. */
export function usePaymentDeadline(order: Ref<ShopOrder | undefined>, cancel: OrderActions["cancel"]) {
  const { secondsLeft, running, start } = useCountdown();
  const isUnpaid = () => order.value?.orderStatus === orderStates.unpaid;
  // Cancelling loads the order again, which must not start another request. After a failure the next load may.
  let isCancelled = false;

  async function cancelOnce(silent: boolean) {
    if (isCancelled || !isUnpaid()) return;
    isCancelled = true;
    isCancelled = await cancel(order.value!, { silent });
  }

  watch(order, () => {
    const remainingTime = isUnpaid() ? timeUntil(order.value!.paymentDeadline) : 0;
    if (!remainingTime) void cancelOnce(true);
    start(remainingTime / 1000);
  });
  watch(running, (isRunning) => {
    if (!isRunning) void cancelOnce(false);
  });

  return secondsLeft;
}
