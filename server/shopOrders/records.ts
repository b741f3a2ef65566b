/*
 * Keeps the orders and derives from them what isn't stored: amounts, serial numbers and stock. No
 * timer runs; overdue orders are closed or shipped at the moment they are read. Code that needs a
 * current state should therefore read through `currentOrders`, `findOrder` or `ownOrder`, not
 * straight from the collection.
 */
import dayjs from "dayjs";
import { sumBy } from "es-toolkit";
import { toCents } from "@api/price";
import { orderStates } from "@api/shopOrders";
import { type Call, requireOwn } from "../core/operation";
import { collection } from "../core/records";
import type { Variant } from "../shop/catalogue";
import { seededOrders } from "./seed";
import type { Order } from "./types";

export const orders = collection<Order>("shopOrders", "orderId", seededOrders);

/**
 * Needs only the lines, so a total can be worked out before the order exists.
 */
export const amountOf = ({ lines }: Pick<Order, "lines">) => sumBy(lines, (line) => toCents(line.price) * line.quantity) / 100;

/**
 * Twelve digits of time, then the id padded to six. Both parts stay fixed after creation, so the
 * number is stable without being stored.
 */
export const orderSnOf = (order: Order) => dayjs(order.createdAt).format("YYYYMMDDHHmm") + String(order.orderId).padStart(6, "0");

/**
 * The last twelve digits are day, hour, minute and id: order 42, placed on the 9th at 14:05, gets
 * HY091405000042. The state isn't checked here, so callers must make sure the order is paid.
 */
export function ship(order: Order) {
  orders.update(order.orderId, { orderStatus: orderStates.shipped, deliverySn: `HY${orderSnOf(order).slice(-12)}` });
}

/** Applies the deadlines that have passed. Unlike a timer, it also covers the time when the server was off. */
function catchUp(order: Order): Order {
  // The same object is returned after the updates, so callers see the new state only as long as
  // `update` changes objects in place.
  const now = Date.now();
  if (order.orderStatus === orderStates.unpaid && order.payUntil <= now) orders.update(order.orderId, { orderStatus: orderStates.closed });
  // A paid order without `shipAt` stays paid until it is shipped by hand.
  if (order.orderStatus === orderStates.paid && order.shipAt && order.shipAt <= now) ship(order);
  return order;
}

/** The newest first. */
export const currentOrders = () =>
  orders
    .all()
    .map(catchUp)
    .sort((a, b) => b.createdAt - a.createdAt || b.orderId - a.orderId);

export function findOrder(orderId: unknown): Order | undefined {
  const order = orders.get(orderId);
  return order && catchUp(order);
}

export const ownOrder = (call: Call, orderId: unknown) => requireOwn(findOrder(orderId), "There is no such order", "订单不存在", call);

const soldStates: number[] = [orderStates.paid, orderStates.shipped, orderStates.received, orderStates.reviewed];

/** Counted from the orders, so that stock and orders can't disagree. */
export function stockOf(variant: Variant) {
  let [sold, lockStock] = [0, 0];
  // Deadlines come first, so an unpaid order that has just expired no longer locks its pieces.
  // Closed and invalid orders add to neither count.
  for (const { orderStatus, lines } of orders.all().map(catchUp)) {
    const pieces = sumBy(lines, (line) => (line.skuId === variant.id ? line.quantity : 0));
    if (orderStatus === orderStates.unpaid) lockStock += pieces;
    else if (soldStates.includes(orderStatus)) sold += pieces;
  }
  // With 10 pieces in the catalogue, 2 paid for and 3 unpaid, this gives stock 8, lockStock 3 and
  // sold 2, which leaves 5 to order.
  return { stock: variant.stock - sold, lockStock, sold };
}
