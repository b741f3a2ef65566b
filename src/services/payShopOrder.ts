import { withTimeout } from "es-toolkit";
import type { Id } from "@api/operation";
import { type ShopOrder, payTypes } from "@api/shopOrders";
import { guardTopPage } from "@/kit/pages";
import type { StartedPayment } from "@/kit/payment";
import { storage } from "@/storage";
import { type PaymentState, checkPayment, startPayment } from "./payment";

/** In ms. */
const longestCheck = 5000;

type Bill = Pick<ShopOrder, "orderId" | "payType" | "payAmount">;

const stored = () => storage.get("shopPayments") || [];

/** Pays an order through the channel that it names, with the rules of `startPayment`. */
export async function payShopOrder({ orderId, payType, payAmount }: Bill, isWanted: () => boolean): Promise<boolean> {
  const openIfOnTop = guardTopPage();
  // An earlier payment may have arrived without a confirmation.
  if ((await checkShopPayments(orderId)) === "paid") return true;
  const channel = payType === payTypes.alipay ? "alipay" : "wxpay";
  // Only an order that is still unpaid is asked about, so a few payments are enough.
  const onOpening = (payment: StartedPayment) => storage.set("shopPayments", [...stored(), { ...payment, orderId }].slice(-10));
  const onUnpaid = ({ paymentId }: StartedPayment) =>
    storage.set(
      "shopPayments",
      stored().filter((payment) => payment.paymentId !== paymentId),
    );
  const request = { title: "购买商品", totalAmount: payAmount, orderNo: orderId, orderType: 1, isWanted, onOpening, onUnpaid } as const;
  return (await openIfOnTop(() => isWanted() && startPayment(channel, request))) ?? false;
}

/** What has become of an order's money: "open" while some may still arrive, or nobody can tell. */
export async function checkShopPayments(orderId: Id): Promise<PaymentState["state"]> {
  const payments = stored().filter((payment) => String(payment.orderId) === String(orderId));
  const states = await Promise.all(
    payments.map((payment) =>
      withTimeout(() => checkPayment(payment), longestCheck).then(
        ({ state }) => state,
        () => "open",
      ),
    ),
  );
  return (["paid", "open"] as const).find((state) => states.includes(state)) ?? "closed";
}
