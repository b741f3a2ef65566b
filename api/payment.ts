import { type Data, type Id, get, post } from "./operation";

export interface PaymentOrder {
  totalAmount: number;
  /** 1: an order of the shop. 3: points. */
  orderType: 1 | 3;
  /** The order's id on the app server; points have none. */
  orderNo?: Id;
}

export interface PaymentStatus {
  /** 10: unpaid. 20: paid. */
  paymentStatus: number;
  outTradeNo: string;
}

export interface ReceiptOrder extends PaymentOrder {
  receiptData: string;
  productId: string;
  subject: string;
}

interface PaypalOrder {
  clientId: string;
  environment: string;
  paypalOrderId: string;
  /** Some replies hold the id one level down. */
  data?: { paypalOrderId?: string };
}

/** `body` and `subject` name the order on the payment sheet. */
export const paymentApi = {
  createWxOrder: post("/pay/wx/createOrder", "once")
    .takes<PaymentOrder & { body: string }>()
    .answers<Data<{ prepayid: string }> & { payNo: string }>(),
  getWxStatus: get("/pay/wx/status/:payNo", "reads").answers<Data<PaymentStatus>>(),

  createAlipayOrder: post("/pay/alipay/createOrder", "once")
    .takes<PaymentOrder & { subject: string }>()
    .answers<Data<{ outTradeNo: string; orderString: string }>>(),
  getAlipayStatus: get("/pay/alipay/status/:payNo", "reads").answers<Data<PaymentStatus>>(),

  createPaypalOrder: post("/paypal/createOrder", "once").takes<PaymentOrder & { subject: string }>().answers<Data<PaypalOrder>>(),
  capturePaypalOrder: post("/paypal/captureOrder", "repeatable")
    .takes<{ paypalOrderId: string }>()
    .answers<Data<{ status: string; outTradeNo: string }>>(),

  /** Checks the receipt of an in-app purchase and records it as a paid order. */
  verifyReceipt: post("/pay/iap/verifyReceipt", "repeatable").takes<ReceiptOrder>().answers<Data<{ payNo: string }>>(),

  /** Credits the points of a paid order, once. */
  addPaidPoints: post("/pay/addPoints", "remembered").takes<{ outTradeNo: string; pointsToAdd: number }>(),
};
