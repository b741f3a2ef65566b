import { pointGoods } from "../points/goods";
import { shopOrderGoods } from "../shopOrders/goods";
import { type Payment, type Purchase, payments } from "./records";
import type { Goods } from "./types";

const goodsByOrderType: Partial<Record<number, Goods>> = { 1: shopOrderGoods, 3: pointGoods };

export const priceOf = (purchase: Purchase) => goodsByOrderType[purchase.orderType]?.priceOf(purchase);

/** Takes the money, unless the order was closed or paid in another way while the sheet was open. */
export function settlePayment(payment: Payment): boolean {
  if (payment.paid) return true;
  if (priceOf(payment) !== payment.amount) return false;
  payments.update(payment.outTradeNo, { paid: true });
  goodsByOrderType[payment.orderType]?.onPaid?.(payment);
  return true;
}
