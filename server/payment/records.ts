import { randomBytes } from "node:crypto";
import { collection } from "../core/records";

export type Currency = "CNY" | "USD";

export interface Payment {
  /** The trade number, for the app as well as for the payment service. */
  outTradeNo: string;
  /** The payment service's own name for it, which only the payer's sheet gets. */
  serviceId: string;
  userId: number;
  title: string;
  amount: number;
  currency: Currency;
  /** 1: an order of the shop. 3: points. */
  orderType: number;
  orderNo?: number | string;
  paid: boolean;
  /** What was bought has been handed out. */
  credited: boolean;
}

export type Purchase = Pick<Payment, "userId" | "title" | "currency" | "orderType" | "orderNo">;

export const payments = collection<Payment>("payments", "outTradeNo");

/** What the phone's own store has sold. */
interface Receipt extends Pick<Payment, "amount" | "currency"> {
  receipt: string;
  productId: string;
  /** The payment that it has become, once a user has handed it in. */
  outTradeNo?: string;
}

export const receipts = collection<Receipt>("storeReceipts", "receipt");

export function openPayment(order: Purchase & { amount: number }): Payment {
  const outTradeNo = `${Date.now()}${randomBytes(4).readUInt32BE()}`;
  return payments.add({ ...order, outTradeNo, serviceId: randomBytes(16).toString("hex"), paid: false, credited: false });
}

export const paymentAtService = (serviceId: unknown) => payments.find((payment) => payment.serviceId === serviceId);

/** What the payer's sheet shows. */
export const billOf = ({ title, amount, currency }: Payment) => ({
  title,
  amount: `${currency === "CNY" ? "¥" : "$"}${amount.toFixed(2)}`,
});
