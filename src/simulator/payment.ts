/*
 * Plays the payment sheet of three providers. A request finds the payment's id in the order, loads
 * its title and amount from the server, and asks the phone's owner what should happen. The choice
 * decides whether the server is told of the payment and whether the app gets a result or an error.
 */
import { type PaymentOrders, type PaymentProvider, paymentSheet } from "@/kit/payment";
import { systemText } from "./language";
import { askSystem } from "./systemSheet";

const nameOf = (provider: PaymentProvider) =>
  ({ wxpay: systemText("WeChat Pay", "微信支付"), alipay: systemText("Alipay", "支付宝"), paypal: "PayPal" })[provider];

interface Bill {
  title: string;
  amount: string;
}

/** What the app server got from the payment service to name this payment. */
function idIn(provider: PaymentProvider, orderInfo: PaymentOrders[PaymentProvider]): string {
  // An order in text form is read like a query string: "a=1&prepay_id=x7" gives "x7", and one
  // without that field gives "".
  if (typeof orderInfo === "string") return new URLSearchParams(orderInfo).get("prepay_id") ?? "";
  return provider === "wxpay" ? (orderInfo as { prepayid: string }).prepayid : (orderInfo as PaymentOrders["paypal"]).orderId;
}

/** Lets the phone's owner pay, cancel, or meet a payment that goes wrong. */
export function installPayment() {
  paymentSheet.install({
    async request(provider, orderInfo) {
      const id = idIn(provider, orderInfo);
      const address = `/outside/payments/${encodeURIComponent(id)}`;
      // The bill is loaded before the sheet opens, so an unknown payment fails without asking
      // anybody.
      const response = await fetch(address);
      if (!response.ok) throw new Error(`${provider}: no such payment`);
      const { title, amount }: Bill = await response.json();
      const answer = await askSystem({
        kind: "sheet",
        title: amount,
        text: `${nameOf(provider)} · ${title}`,
        options: [
          { label: systemText("Pay", "支付"), value: "paid", tone: "primary" },
          { label: systemText("Pay, but the shop never hears of it", "支付，但商家收不到通知"), value: "unheard" },
          { label: systemText("Let the payment fail", "让支付失败"), value: "refused" },
          { label: systemText("Cancel", "取消"), value: "cancelled", tone: "quiet" },
        ],
        cancelValue: "cancelled",
      });
      // Both of these answers end before the POST, so the server isn't told of a payment.
      if (answer === "cancelled") throw new Error(`${provider}: cancelled by the user`);
      if (answer === "refused") throw new Error(`${provider}: payment refused`);
      // Only "paid" reports to the server, and a refusal there becomes an error for the app.
      // "unheard" skips the POST and still returns the success below, so the app believes in a
      // payment that the server doesn't know of.
      if (answer === "paid" && !(await fetch(address, { method: "POST" })).ok)
        throw new Error(`${provider}: the order can no longer be paid`);
      return { rawdata: JSON.stringify({ orderId: id }) };
    },
  });
}
