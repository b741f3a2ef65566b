/*
 * Tells the payment side what an order costs and records its payment; no price is given unless the
 * order is the payer's own, unpaid and in CNY.
 */
import { orderStates } from "@api/shopOrders";
import type { Goods } from "../payment/types";
import { amountOf, findOrder, orders } from "./records";

/** In ms. */
const timeToShip = 60_000;

export const shopOrderGoods: Goods = {
  priceOf({ orderNo, userId, currency }) {
    const order = findOrder(orderNo);
    const isPayable = order?.userId === userId && order.orderStatus === orderStates.unpaid && currency === "CNY";
    return isPayable ? amountOf(order) : undefined;
  },
  onPaid({ orderNo, outTradeNo }) {
    // Sets the shipping time one minute ahead.
    orders.update(orderNo, { orderStatus: orderStates.paid, payNo: outTradeNo, shipAt: Date.now() + timeToShip });
  },
};
