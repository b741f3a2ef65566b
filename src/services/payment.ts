import { delay } from "es-toolkit";
import type { PaymentOrder, PaymentStatus } from "@api/payment";
import { showToast } from "@/kit/dialogs";
import { type PaymentProvider, paymentSheet } from "@/kit/payment";
import { isIOS } from "@/kit/system";
import { translate } from "@/locale";
import { capturePaypalOrder, createAlipayOrder, createPaypalOrder, createWxOrder, getAlipayStatus, getWxStatus } from "@/request/payment";
import { settings } from "@/settings";

interface PaymentRequest extends Partial<PaymentOrder> {
  /** Names the order on the payment sheet. */
  title: string;
}

/** Called with the trade number of a confirmed payment. */
type OnPaid = (outTradeNo: string) => void;

/** An order that the server has created, ready for its payment sheet. */
interface Checkout {
  openSheet(): Promise<{ rawdata?: string }>;
  /** Returns the trade number once the server has confirmed the payment. */
  confirm(rawdata?: string): Promise<string | undefined>;
}

const unpaid = 10;
const paid = 20;
const mostQueries = 10;
const queryPause = 500;

/** Runs one payment from its order to its confirmation. When it returns false, the failure has been shown. */
export async function startPayment(payType: PaymentProvider = "wxpay", request: PaymentRequest, onPaid?: OnPaid): Promise<boolean> {
  try {
    const checkout = await createOrder(payType, request);
    if (checkout) return await openPaymentSheet(checkout, onPaid);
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
    return {
      openSheet: () => paymentSheet.use().request("wxpay", data),
      confirm: () => pollPaymentStatus(() => getWxStatus({ payNo })),
    };
  },
  async alipay(subject, order) {
    const { data } = await createAlipayOrder({ subject, ...order });
    if (!data) return undefined;
    return {
      openSheet: () => paymentSheet.use().request("alipay", data.orderString),
      confirm: () => pollPaymentStatus(() => getAlipayStatus({ payNo: data.outTradeNo })),
    };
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
    return { openSheet, confirm: capture };
  },
};

async function createOrder(payType: PaymentProvider, { title, totalAmount = 0.01, orderType = 1, orderNo }: PaymentRequest) {
  // An old order may name a way to pay that this version doesn't know.
  return payType in checkouts ? checkouts[payType](title, { totalAmount, orderType, orderNo }) : undefined;
}

async function openPaymentSheet({ openSheet, confirm }: Checkout, onPaid?: OnPaid): Promise<boolean> {
  const answer = await openSheet().catch(() => undefined);
  if (!answer) {
    showToast(translate("other.payFail"));
    return false;
  }
  const outTradeNo = await confirm(answer.rawdata);
  if (!outTradeNo) {
    showToast(translate("other.payResultVerifyFail"));
    return false;
  }
  onPaid?.(outTradeNo);
  return true;
}

/** Polls until the server confirms the payment. Returns the trade number, or undefined. */
async function pollPaymentStatus(getStatus: () => Promise<{ data: PaymentStatus }>): Promise<string | undefined> {
  for (let query = 0; query < mostQueries; query += 1) {
    const status = await getStatus().then(
      ({ data }) => data,
      () => null,
    );
    if (status?.paymentStatus === paid) return status.outTradeNo;
    if (status?.paymentStatus !== unpaid) return undefined;
    await delay(queryPause);
  }
  showToast(translate("other.payStatusQueryTimeout"));
  return undefined;
}

/** PayPal only authorises the payment; the server captures it. */
async function capture(rawdata = ""): Promise<string | undefined> {
  try {
    const { orderId } = JSON.parse(rawdata) as { orderId: string };
    const { data } = await capturePaypalOrder({ paypalOrderId: orderId });
    return data.status === "COMPLETED" ? data.outTradeNo : undefined;
  } catch {
    return undefined;
  }
}
