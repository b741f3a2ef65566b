import type { Id } from "@api/operation";
import { type ShopOrder, payTypes } from "@api/shopOrders";
import type { StartedPayment } from "@/kit/payment";
import { storage } from "@/storage";
import { type PaymentState, checkPayment, startPayment } from "./payment";

type Bill = Pick<ShopOrder, "orderId" | "payType" | "payAmount">;

const stored = () => storage.get("shopPayments") || [];

/** Pays an order through the channel that it names, with the rules of `startPayment`. */
export function payShopOrder({ orderId, payType, payAmount }: Bill, isWanted: () => boolean): Promise<boolean> {
  const channel = payType === payTypes.alipay ? "alipay" : "wxpay";
  // Only an order that is still unpaid is asked about, so a few payments are enough.
  const onOpening = (payment: StartedPayment) => storage.set("shopPayments", [...stored(), { ...payment, orderId }].slice(-10));
  const onUnpaid = ({ paymentId }: StartedPayment) =>
    storage.set(
      "shopPayments",
      stored().filter((payment) => payment.paymentId !== paymentId),
    );
  return startPayment(channel, {
    title: "购买商品",
    totalAmount: payAmount,
    orderNo: orderId,
    orderType: 1,
    isWanted,
    onOpening,
    onUnpaid,
  });
}

/** What has become of an order's money: "open" while some may still arrive, or nobody can tell. */
export async function checkShopPayments(orderId: Id): Promise<PaymentState["state"]> {
  const payments = stored().filter((payment) => String(payment.orderId) === String(orderId));
  const states = await Promise.all(
    payments.map((payment) =>
      checkPayment(payment).then(
        ({ state }) => state,
        () => "open",
      ),
    ),
  );
  return (["paid", "open"] as const).find((state) => states.includes(state)) ?? "closed";
}
