import { type PaymentOrders, type PaymentProvider, paymentSheet } from "@/kit/payment";
import { askSystem } from "./systemSheet";

const names: Record<PaymentProvider, string> = { wxpay: "WeChat Pay", alipay: "Alipay", paypal: "PayPal" };

interface Bill {
  title: string;
  amount: string;
}

/** What the app server got from the payment service to name this payment. */
function idIn(provider: PaymentProvider, orderInfo: PaymentOrders[PaymentProvider]): string {
  if (typeof orderInfo === "string") return new URLSearchParams(orderInfo).get("prepay_id") ?? "";
  return provider === "wxpay" ? (orderInfo as { prepayid: string }).prepayid : (orderInfo as PaymentOrders["paypal"]).orderId;
}

/** Lets the phone's owner pay, cancel, or meet a payment that goes wrong. */
export function installPayment() {
  paymentSheet.install({
    async request(provider, orderInfo) {
      const id = idIn(provider, orderInfo);
      const address = `/outside/payments/${encodeURIComponent(id)}`;
      const response = await fetch(address);
      if (!response.ok) throw new Error(`${provider}: no such payment`);
      const { title, amount }: Bill = await response.json();
      const answer = await askSystem({
        kind: "sheet",
        title: amount,
        text: `${names[provider]} · ${title}`,
        options: [
          { label: "Pay", value: "paid", tone: "primary" },
          { label: "Pay, but the shop never hears of it", value: "unheard" },
          { label: "Let the payment fail", value: "refused" },
          { label: "Cancel", value: "cancelled", tone: "quiet" },
        ],
        cancelValue: "cancelled",
      });
      if (answer === "cancelled") throw new Error(`${provider}: cancelled by the user`);
      if (answer === "refused") throw new Error(`${provider}: payment refused`);
      if (answer === "paid" && !(await fetch(address, { method: "POST" })).ok)
        throw new Error(`${provider}: the order can no longer be paid`);
      return { rawdata: JSON.stringify({ orderId: id }) };
    },
  });
}
