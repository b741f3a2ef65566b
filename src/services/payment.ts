import { delay } from "es-toolkit";
import type { PaymentOrder } from "@api/payment";
import { showToast } from "@/kit/dialogs";
import { type PaymentProvider, type ReportedPayment, paymentSheet } from "@/kit/payment";
import { isIOS } from "@/kit/system";
import { translate } from "@/locale";
import { capturePaypalOrder, createAlipayOrder, createPaypalOrder, createWxOrder, getAlipayStatus, getWxStatus } from "@/request/payment";
import { settings } from "@/settings";
import { parseJson } from "@/utils/parseJson";

interface PaymentRequest extends Partial<PaymentOrder> {
  /** Names the order on the payment sheet. */
  title: string;
  onReported?: OnReported;
}

/** Called before the server is asked, so that a caller can check the payment again if no confirmation comes. */
type OnReported = (payment: ReportedPayment) => void;

/** Called with the trade number of a confirmed payment. */
type OnPaid = (outTradeNo: string) => void;

/** An order that the server has created, ready for its payment sheet. */
interface Checkout {
  openSheet(): Promise<{ rawdata?: string }>;
  /** PayPal has none: its sheet's answer names the payment. */
  payNo?: string;
}

export type PaymentState = { state: "paid"; outTradeNo: string } | { state: "open" | "closed" };

const unpaid = 10;
const paid = 20;
const mostQueries = 10;
const queryPause = 500;

/** Runs one payment from its order to its confirmation. When it returns false, the failure has been shown. */
export async function startPayment(payType: PaymentProvider = "wxpay", request: PaymentRequest, onPaid?: OnPaid): Promise<boolean> {
  try {
    const checkout = await createOrder(payType, request);
    if (checkout) return await openPaymentSheet(payType, checkout, request.onReported, onPaid);
    showToast(translate("other.createPayOrderFail"));
  } catch (error) {
    console.warn("[payment] broke off", error instanceof Error ? error.message : "");
    showToast(translate("other.payAbnormalRetry"));
  }
  return false;
}

const checkouts: Record<PaymentProvider, (title: string, order: PaymentOrder) => Promise<Checkout | undefined>> = {
  async wxpay(body, order) {
    const { data, payNo } = await createWxOrder({ body, ...order });
    if (!data) return undefined;
    return { openSheet: () => paymentSheet.use().request("wxpay", data), payNo };
  },
  async alipay(subject, order) {
    const { data } = await createAlipayOrder({ subject, ...order });
    if (!data) return undefined;
    return { openSheet: () => paymentSheet.use().request("alipay", data.orderString), payNo: data.outTradeNo };
  },
  async paypal(subject, order) {
    const { data } = await createPaypalOrder({ subject, ...order });
    if (!data) return undefined;
    const returnUrl = `${isIOS() ? settings.iosScheme : settings.androidScheme}://paypalpay`;
    const openSheet = () =>
      paymentSheet.use().request("paypal", {
        clientId: data.clientId,
        orderId: data.data?.paypalOrderId ?? data.paypalOrderId ?? "",
        returnUrl,
        cancelUrl: returnUrl,
        userAction: "continue",
        currency: "USD",
        environment: data.environment,
      });
    return { openSheet };
  },
};

async function createOrder(payType: PaymentProvider, { title, totalAmount = 0.01, orderType = 1, orderNo }: PaymentRequest) {
  // An old order may name a way to pay that this version doesn't know.
  return payType in checkouts ? checkouts[payType](title, { totalAmount, orderType, orderNo }) : undefined;
}

async function openPaymentSheet(payType: PaymentProvider, checkout: Checkout, onReported?: OnReported, onPaid?: OnPaid): Promise<boolean> {
  const answer = await checkout.openSheet().catch(() => undefined);
  if (!answer) {
    showToast(translate("other.payFail"));
    return false;
  }
  const paymentId = checkout.payNo ?? paypalOrderIdIn(answer.rawdata);
  if (paymentId) onReported?.({ payType, paymentId });
  const outTradeNo = paymentId && (await pollPaymentStatus({ payType, paymentId }));
  if (!outTradeNo) {
    showToast(translate("other.payResultVerifyFail"));
    return false;
  }
  onPaid?.(outTradeNo);
  return true;
}

const paypalOrderIdIn = (rawdata = "") => parseJson<{ orderId?: string }>(rawdata)?.orderId;

/** Polls until the server confirms the payment; PayPal's is captured once. Returns the trade number, or undefined. */
async function pollPaymentStatus(payment: ReportedPayment): Promise<string | undefined> {
  for (let query = 0; query < mostQueries; query += 1) {
    const status = await checkPayment(payment).catch(() => undefined);
    if (status?.state === "paid") return status.outTradeNo;
    if (status?.state !== "open" || payment.payType === "paypal") return undefined;
    await delay(queryPause);
  }
  showToast(translate("other.payStatusQueryTimeout"));
  return undefined;
}

/** Asks the server once what has become of a payment. Rejects when the call fails. */
export async function checkPayment({ payType, paymentId }: ReportedPayment): Promise<PaymentState> {
  if (payType === "paypal") {
    // PayPal only authorises the payment; the server captures it.
    const { data } = await capturePaypalOrder({ paypalOrderId: paymentId });
    return data.status === "COMPLETED" ? { state: "paid", outTradeNo: data.outTradeNo } : { state: "open" };
  }
  const { data } = await (payType === "wxpay" ? getWxStatus : getAlipayStatus)({ payNo: paymentId });
  if (data.paymentStatus === paid) return { state: "paid", outTradeNo: data.outTradeNo };
  return { state: data.paymentStatus === unpaid ? "open" : "closed" };
}
