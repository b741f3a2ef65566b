import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { seededOrders } from "./seed";
import type { Order } from "./types";

export const customOrders = collection<Order>("customOrders", "orderId", seededOrders);

export function ownCustomOrder(call: Call, orderId: unknown): Order {
  const { userId } = call.requireUser();
  const order = customOrders.get(orderId);
  if (order?.userId !== userId) refuse("There is no such order", "订单不存在", call);
  return order;
}
