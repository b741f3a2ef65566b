/*
 * Gives a panel three routes: list the open orders, ship a paid one, and shorten the time left to
 * pay. Orders are read through the helpers that apply deadlines first, so an expired order is
 * neither listed nor found unpaid.
 */
import { Hono } from "hono";
import { orderStates } from "@api/shopOrders";
import type { OpenOrder } from "@api/standIn";
import { findVariant } from "../shop/catalogue";
import { amountOf, currentOrders, findOrder, orders, ship } from "./records";

/** What the panel does in the shop keeper's place. */
export const shopKeeper = new Hono();

shopKeeper.get("/orders", (context) => {
  // Compares codes by size, so it depends on unpaid and paid not being above `paid` in number, and
  // on finished states being above it.
  const open = currentOrders().filter(({ orderStatus }) => orderStatus <= orderStates.paid);
  return context.json(
    open.map((order): OpenOrder => ({
      orderId: order.orderId,
      recipientName: order.delivery.recipientName,
      goods: order.lines.map(({ skuId, quantity }) => `${quantity} × ${findVariant(skuId)!.title[0]}`).join(", "),
      amount: amountOf(order),
      isPaid: order.orderStatus === orderStates.paid,
    })),
  );
});

shopKeeper.post("/orders/:orderId/ship", (context) => {
  const order = findOrder(context.req.param("orderId"));
  // An unknown id gives undefined here, so it gets the same 404 as an order in another state.
  // Shipping twice does too, as the first call has moved the order on.
  if (order?.orderStatus !== orderStates.paid) return context.notFound();
  ship(order);
  return context.json({});
});

/** Brings the payment deadline forward to `seconds` from now. */
shopKeeper.post("/orders/:orderId/expire", (context) => {
  const order = findOrder(context.req.param("orderId"));
  if (order?.orderStatus !== orderStates.unpaid) return context.notFound();
  // Closes nothing itself: the next read after the deadline does. `seconds=30` sets it 30,000 ms
  // ahead; a missing or unreadable value counts as 0, so the order closes at the next read.
  orders.update(order.orderId, { payUntil: Date.now() + (Number(context.req.query("seconds")) || 0) * 1000 });
  return context.json({});
});
