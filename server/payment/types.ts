import type { Payment, Purchase } from "./records";

/** What one kind of purchase tells the payment services. */
export interface Goods {
  /** What it costs in the purchase's currency; nothing when this user can't pay for it now. */
  priceOf(purchase: Purchase): number | undefined;
  /** Runs once, when the money has arrived. */
  onPaid?(payment: Payment): void;
}
