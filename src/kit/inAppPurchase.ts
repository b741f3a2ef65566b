import { definePort } from "./port";

export interface PurchaseProduct {
  productid: string;
  price: number;
  /** A locale text that names the currency: "en_US@currency=USD". */
  pricelocal: string;
}

/** A store that sells inside the app. Every step rejects when it fails. */
export interface PurchaseChannel {
  id: string;
  /** Leaves out the products that the store doesn't know. */
  requestProducts(productIds: string[]): Promise<PurchaseProduct[]>;
  requestOrder(productId: string): Promise<void>;
  /** Shows the store's payment sheet. Rejects when the user cancels, too. */
  requestPayment(order: { productid: string }): Promise<{ transactionReceipt: string; payment: { productid: string } }>;
}

export const inAppPurchase = definePort<{ channels(): Promise<PurchaseChannel[]> }>("in-app purchase", { channels: async () => [] });
