import { type Ref, watch } from "vue";
import { type ShopOrder, orderStates } from "@api/shopOrders";
import { useCountdown } from "@/composables/useCountdown";
import { timeUntil } from "@/locale/serverTime";
import { checkShopPayments } from "@/services/payShopOrder";
import type { OrderActions } from "../parts/useOrderActions";

/**
 * The seconds left to pay an order. At 0 the order is cancelled, unless money may be on its way; silently when it was overdue as it
 * arrived.
 */
export function usePaymentDeadline(
  order: Ref<ShopOrder | undefined>,
  { cancel, paying }: Pick<OrderActions, "cancel" | "paying">,
  reload: () => unknown,
) {
  const { secondsLeft, running, start } = useCountdown();
  const isUnpaid = () => order.value?.orderStatus === orderStates.unpaid;
  // A payment loads the order again when it ends.
  const mayCancel = () => isUnpaid() && !paying.busy.value;
  // Cancelling loads the order again, which must not start another request. After a failure the next load may.
  let isSettled = false;

  async function settle(silent: boolean) {
    if (isSettled || !mayCancel()) return;
    isSettled = true;
    const payment = await checkShopPayments(order.value!.orderId);
    if (payment === "paid") reload();
    // The user may have begun to pay during the check.
    else isSettled = payment === "closed" && mayCancel() && (await cancel(order.value!, { silent }));
  }

  watch(order, () => {
    const remainingTime = isUnpaid() ? timeUntil(order.value!.paymentDeadline) : 0;
    if (!remainingTime) void settle(true);
    start(remainingTime / 1000);
  });
  watch(running, (isRunning) => {
    if (!isRunning) void settle(false);
  });

  return secondsLeft;
}
