import { orderStates } from "@api/shopOrders";
import { type MessageKey, translate } from "@/locale";

const titles: Record<number, MessageKey> = {
  [orderStates.unpaid]: "other.pendingPayment",
  [orderStates.paid]: "other.pendingDelivery",
  [orderStates.shipped]: "other.pendingReceipt",
  [orderStates.received]: "other.completed",
  [orderStates.closed]: "other.tradeClosed",
  [orderStates.invalid]: "other.invalidOrder",
  [orderStates.reviewed]: "other.hasEvaluated",
};

/** Empty for an unknown state. */
export function statusTitle(orderStatus = 0): string {
  const title = titles[orderStatus];
  return title ? translate(title) : "";
}

type OrderStep = "pay" | "remindShip" | "confirmReceipt" | "review";

/** What takes an order on from its state: the main button of the list's row and of the order's page. */
export const nextSteps: Partial<Record<number, { step: OrderStep; title: MessageKey }>> = {
  [orderStates.unpaid]: { step: "pay", title: "other.continuePay" },
  [orderStates.paid]: { step: "remindShip", title: "other.remindShip" },
  [orderStates.shipped]: { step: "confirmReceipt", title: "other.confirmReceipt" },
  [orderStates.received]: { step: "review", title: "other.evaluateNow" },
};
