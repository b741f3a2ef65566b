import { type Ref, watch } from "vue";
import { type ShopOrder, orderStates } from "@api/shopOrders";
import { useCountdown } from "@/composables/useCountdown";
import { timeUntil } from "@/locale/serverTime";
import { checkShopPayments } from "@/services/payShopOrder";
import type { OrderActions } from "../parts/useOrderActions";

/** By how much, in ms, two right clocks may drift apart during a countdown. */
const drift = 1000;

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
  // Cancelling loads the order again, which must not start another request. After a failure the next load may.
  let isSettled = false;
  /** By a clock that nobody can set. */
  let end = 0;

  async function settle(silent: boolean) {
    // A payment loads the order again when it ends.
    if (isSettled || paying.busy.value || !isUnpaid()) return;
    isSettled = true;
    const payment = await checkShopPayments(order.value!.orderId);
    if (payment === "paid") reload();
    else isSettled = payment === "closed" && (await cancel(order.value!, { silent }));
  }

  watch(order, () => {
    const remainingTime = isUnpaid() ? timeUntil(order.value!.paymentDeadline) : 0;
    if (!remainingTime) void settle(true);
    end = performance.now() + remainingTime;
    start(remainingTime / 1000);
  });
  watch(running, (isRunning) => {
    if (isRunning) return;
    // The phone's clock was set, or the phone has slept: a reply brings the server's time.
    if (performance.now() < end - drift) reload();
    else void settle(false);
  });

  return secondsLeft;
}
