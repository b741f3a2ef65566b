import { delay } from "es-toolkit";
import { showToast } from "@/kit/dialogs";
import { type PaymentProvider, paymentSheet } from "@/kit/payment";
import { isIOS } from "@/kit/system";
import { escapeValue } from "@/kit/url";
import { translate } from "@/locale";
import { apiRequest } from "@/request";
import { settings } from "@/settings";

interface PaymentRequest {
  /** Names the order on the payment sheet. */
  title: string;
  totalAmount?: number;
  /** 1: an order of the shop. 3: points. */
  orderType?: 1 | 3;
  /** The order's id on the app server; points have none. */
  orderNo?: number | string;
}

/** Called with the trade number of a confirmed payment. */
type OnPaid = (outTradeNo: string) => void;

interface Created {
  orderString: string;
  outTradeNo: string;
  clientId: string;
  environment: string;
  paypalOrderId?: string;
  data?: { paypalOrderId?: string };
}

interface PaymentStatus {
  paymentStatus: number;
  outTradeNo: string;
}

const channels = {
  wxpay: { create: "/pay/wx/createOrder", titleField: "body", status: "/pay/wx/status/" },
  alipay: { create: "/pay/alipay/createOrder", titleField: "subject", status: "/pay/alipay/status/" },
  paypal: { create: "/paypal/createOrder", titleField: "subject" },
} as const;

const unpaid = 10;
const paid = 20;
const mostQueries = 10;
const queryPause = 500;

/** Runs one payment from its order to its confirmation. Every failure has been shown when it answers false. */
export async function startPayment(payType: PaymentProvider = "wxpay", request: PaymentRequest, onPaid?: OnPaid): Promise<boolean> {
  try {
    const created = await createOrder(payType, request);
    if (created?.data) return await openPaymentSheet(payType, created.data, created.payNo, onPaid);
    showToast(translate("other.createPayOrderFail"));
  } catch (error) {
    console.warn("[payment] broke off", error instanceof Error ? error.message : "");
    showToast(translate("other.payAbnormalRetry"));
  }
  return false;
}

async function createOrder(payType: PaymentProvider, { title, totalAmount = 0.01, orderType = 1, orderNo }: PaymentRequest) {
  // An old order may name a way to pay that this version doesn't know.
  if (!(payType in channels)) return undefined;
  const { create, titleField } = channels[payType];
  return apiRequest<Created | null, unknown, { payNo?: string }>({
    url: create,
    method: "post",
    data: { [titleField]: title, totalAmount, orderType, orderNo },
  });
}

function askToPay(payType: PaymentProvider, order: Created) {
  const sheet = paymentSheet.use();
  if (payType === "wxpay") return sheet.request("wxpay", order);
  if (payType === "alipay") return sheet.request("alipay", order.orderString);
  const returnUrl = `${isIOS() ? settings.iosScheme : settings.androidScheme}://paypalpay`;
  return sheet.request("paypal", {
    clientId: order.clientId,
    orderId: order.data?.paypalOrderId ?? order.paypalOrderId ?? "",
    returnUrl,
    cancelUrl: returnUrl,
    userAction: "continue",
    currency: "USD",
    environment: order.environment,
  });
}

async function openPaymentSheet(payType: PaymentProvider, order: Created, payNo = "", onPaid?: OnPaid): Promise<boolean> {
  const answer = await askToPay(payType, order).catch(() => undefined);
  if (!answer) {
    showToast(translate("other.payFail"));
    return false;
  }
  const outTradeNo =
    payType === "paypal" ? await capture(answer.rawdata) : await pollPaymentStatus(payType, payType === "wxpay" ? payNo : order.outTradeNo);
  if (!outTradeNo) {
    showToast(translate("other.payResultVerifyFail"));
    return false;
  }
  onPaid?.(outTradeNo);
  return true;
}

/** Asks until the server has heard of the payment. Answers with the trade number, or with nothing. */
async function pollPaymentStatus(payType: "wxpay" | "alipay", payNo: string): Promise<string | undefined> {
  for (let query = 0; query < mostQueries; query += 1) {
    const url = channels[payType].status + escapeValue(payNo);
    const status = await apiRequest<PaymentStatus | null>({ url }).then(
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

/** PayPal only promises the money; the server collects it. */
async function capture(rawdata = ""): Promise<string | undefined> {
  try {
    const { orderId } = JSON.parse(rawdata) as { orderId: string };
    const { data } = await apiRequest<{ status: string; outTradeNo: string }>({
      url: "/paypal/captureOrder",
      method: "post",
      data: { paypalOrderId: orderId },
    });
    return data.status === "COMPLETED" ? data.outTradeNo : undefined;
  } catch {
    return undefined;
  }
}
