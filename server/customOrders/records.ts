/*
 * Keeps the orders, starting from the seeded ones; a stranger asking for one is told that it
 * doesn't exist.
 */
import { type Call, requireOwn } from "../core/operation";
import { collection } from "../core/records";
import { seededOrders } from "./seed";
import type { Order } from "./types";

export const customOrders = collection<Order>("customOrders", "orderId", seededOrders);

export const ownCustomOrder = (call: Call, orderId: unknown) =>
  requireOwn(customOrders.get(orderId), "There is no such order", "订单不存在", call);
