import { delay } from "es-toolkit";
import type { PaymentOrder } from "@api/payment";
import { showToast } from "@/kit/dialogs";
import { guardTopPage } from "@/kit/pages";
import { type PaymentProvider, type StartedPayment, paymentSheet } from "@/kit/payment";
import { isIOS } from "@/kit/system";
import { translate } from "@/locale";
import { isRefusal } from "@/request";
import { capturePaypalOrder, createAlipayOrder, createPaypalOrder, createWxOrder, getAlipayStatus, getWxStatus } from "@/request/payment";
import { settings } from "@/settings";
import { parseJson } from "@/utils/parseJson";

interface PaymentRequest extends Partial<PaymentOrder> {
  /** Names the order on the payment sheet. */
  title: string;
  /** False once the user has ended the loading mask. Then no sheet opens. */
  isWanted: () => boolean;
  /** Called before the sheet opens: the phone may close the app under it, and the user still pays. */
  onOpening?: (payment: StartedPayment) => void;
  /** The sheet was cancelled or has failed, so nothing was paid. */
  onUnpaid?: (payment: StartedPayment) => void;
  /** The sheet has succeeded, but nobody can tell whether the money has arrived. Without it, the user is told that the payment has failed. */
  onUnconfirmed?: (payment: StartedPayment) => void;
}

/** Called with the trade number of a confirmed payment. */
type OnPaid = (outTradeNo: string) => void;

/** An order that the server has created, ready for its payment sheet. */
interface Checkout {
  openSheet(): Promise<{ rawdata?: string }>;
  payment: StartedPayment;
}

export type PaymentState = { state: "paid"; outTradeNo: string } | { state: "open" | "closed" };

const unpaid = 10;
const paid = 20;
const mostQueries = 10;
const queryPause = 500;

/**
 * Runs one payment from its order to its confirmation. When it returns false, the failure has been shown, or the user has
 * left before there was a sheet.
 */
export async function startPayment(payType: PaymentProvider = "wxpay", request: PaymentRequest, onPaid?: OnPaid): Promise<boolean> {
  const openIfOnTop = guardTopPage();
  try {
    const checkout = await createOrder(payType, request);
    if (checkout) return (await openIfOnTop(() => request.isWanted() && openPaymentSheet(checkout, request, onPaid))) ?? false;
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
    return { openSheet: () => paymentSheet.use().request("wxpay", data), payment: { payType: "wxpay", paymentId: payNo } };
  },
  async alipay(subject, order) {
    const { data } = await createAlipayOrder({ subject, ...order });
    if (!data) return undefined;
    const payment = { payType: "alipay", paymentId: data.outTradeNo } as const;
    return { openSheet: () => paymentSheet.use().request("alipay", data.orderString), payment };
  },
  async paypal(subject, order) {
    const { data } = await createPaypalOrder({ subject, ...order });
    if (!data) return undefined;
    const orderId = data.data?.paypalOrderId ?? data.paypalOrderId ?? "";
    const returnUrl = `${isIOS() ? settings.iosScheme : settings.androidScheme}://paypalpay`;
    const openSheet = () =>
      paymentSheet.use().request("paypal", {
        clientId: data.clientId,
        orderId,
        returnUrl,
        cancelUrl: returnUrl,
        userAction: "continue",
        currency: "USD",
        environment: data.environment,
      });
    return { openSheet, payment: { payType: "paypal", paymentId: orderId } };
  },
};

async function createOrder(payType: PaymentProvider, { title, totalAmount = 0.01, orderType = 1, orderNo }: PaymentRequest) {
  // An old order may name a way to pay that this version doesn't know.
  return payType in checkouts ? checkouts[payType](title, { totalAmount, orderType, orderNo }) : undefined;
}

async function openPaymentSheet({ openSheet, payment }: Checkout, request: PaymentRequest, onPaid?: OnPaid): Promise<boolean> {
  request.onOpening?.(payment);
  const answer = await openSheet().catch(() => undefined);
  if (!answer) {
    request.onUnpaid?.(payment);
    showToast(translate("other.payFail"));
    return false;
  }
  const paymentId = payment.payType === "paypal" ? paypalOrderIdIn(answer.rawdata) : payment.paymentId;
  const status = paymentId ? await pollPaymentStatus({ ...payment, paymentId }) : undefined;
  if (status?.state === "paid") {
    onPaid?.(status.outTradeNo);
    return true;
  }
  if (!status && request.onUnconfirmed) request.onUnconfirmed(payment);
  else showToast(translate("other.payResultVerifyFail"));
  return false;
}

const paypalOrderIdIn = (rawdata = "") => parseJson<{ orderId?: string }>(rawdata)?.orderId;

/** Polls until the payment is paid or closed; PayPal's is captured once. Returns undefined when nobody can tell. */
async function pollPaymentStatus(payment: StartedPayment): Promise<PaymentState | undefined> {
  const isPaypal = payment.payType === "paypal";
  for (let query = 0; query < mostQueries; query += 1) {
    const status = await checkPayment(payment).catch((reason) =>
      isPaypal && isRefusal(reason) ? ({ state: "closed" } as const) : undefined,
    );
    if (status?.state !== "open" || isPaypal) return status;
    await delay(queryPause);
  }
  showToast(translate("other.payStatusQueryTimeout"));
  return undefined;
}

/** Asks the server what has become of a payment. Rejects when the call fails, and leaves it to the caller to tell. */
export async function checkPayment({ payType, paymentId }: StartedPayment): Promise<PaymentState> {
  if (payType === "paypal") {
    // PayPal only authorises the payment; the server captures it.
    const { data } = await capturePaypalOrder({ paypalOrderId: paymentId }, { isSilent: true });
    return data.status === "COMPLETED" ? { state: "paid", outTradeNo: data.outTradeNo } : { state: "open" };
  }
  const { data } = await (payType === "wxpay" ? getWxStatus : getAlipayStatus)({ payNo: paymentId }, { isSilent: true });
  if (data.paymentStatus === paid) return { state: "paid", outTradeNo: data.outTradeNo };
  return { state: data.paymentStatus === unpaid ? "open" : "closed" };
}
