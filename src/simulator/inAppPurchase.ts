/*
 * Simulates the App Store's purchase channel, with faults that the panel chooses through
 * `phone.purchaseFault`. The app gets the channel, requests products and an order, and then the
 * payment, where the owner decides how it ends. Products and receipts come from the server under
 * `store`.
 */
import { delay } from "es-toolkit";
import { type PurchaseChannel, type PurchaseProduct, inAppPurchase } from "@/kit/inAppPurchase";
import { systemText } from "./language";
import { phone } from "./phone";
import { askSystem } from "./systemSheet";

const store = "/outside/app-store";

/** Answers later, like every native call, and fails when the panel says so. */
async function step(name: typeof phone.purchaseFault) {
  // The fault is read after the delay, so one set in the panel during these 50 ms still counts.
  await delay(50);
  if (phone.purchaseFault === name) throw new Error(`appleiap: the ${name} request failed`);
}

async function productsOf(productIds: string[]): Promise<PurchaseProduct[]> {
  const products: PurchaseProduct[] = await (await fetch(`${store}/products`)).json();
  // Unknown ids are left out without an error, so the result can be shorter than the request, or
  // empty.
  return products.filter(({ productid }) => productIds.includes(productid));
}

const appStore: PurchaseChannel = {
  id: "appleiap",
  async requestProducts(productIds) {
    await step("products");
    // This fault is a successful answer without products, unlike "products", which makes the step
    // above throw.
    return phone.purchaseFault === "unknownProducts" ? [] : productsOf(productIds);
  },
  requestOrder: () => step("order"),
  async requestPayment({ productid }) {
    // Looks the product up again for its price, so a payment does not depend on an earlier
    // `requestProducts`.
    const [product] = await productsOf([productid]);
    if (!product) throw new Error("appleiap: no such product");
    const answer = await askSystem({
      kind: "sheet",
      title: `${product.pricelocal.slice(-3)} ${product.price.toFixed(2)}`,
      text: `${systemText("In-app purchase", "App 内购买")} · ${productid}`,
      options: [
        { label: systemText("Pay", "支付"), value: "paid", tone: "primary" },
        { label: systemText("Hand the app a forged receipt", "给应用一张伪造的收据"), value: "forged" },
        { label: systemText("Let the payment fail", "让支付失败"), value: "refused" },
        { label: systemText("Cancel", "取消"), value: "cancelled", tone: "quiet" },
      ],
      cancelValue: "cancelled",
    });
    // Cancelling and failing both reject, and differ for the app only in the message.
    if (answer === "cancelled") throw new Error("appleiap: cancelled by the user");
    if (answer === "refused") throw new Error("appleiap: payment refused");
    // Returns before the request below, so the store records no purchase for a forged receipt.
    if (answer === "forged") return { transactionReceipt: "forged", payment: { productid } };
    // The purchase is made only now, after "Pay". The id is encoded because it becomes part of the
    // path.
    const { receipt } = await (await fetch(`${store}/purchases/${encodeURIComponent(productid)}`, { method: "POST" })).json();
    return { transactionReceipt: receipt, payment: { productid } };
  },
};

export function installInAppPurchase() {
  inAppPurchase.install({
    async channels() {
      // The fault "channels" rejects here, while "noChannel" and any platform but iOS give an
      // empty list.
      await step("channels");
      return phone.platform === "ios" && phone.purchaseFault !== "noChannel" ? [appStore] : [];
    },
  });
}
