/*
 * Lists the point packages with prices for the country set in the controls, and turns a purchase
 * into a random receipt. The receipt is recorded with product, price and currency, and the payment
 * operations look it up there when a user hands it in.
 */
import { randomBytes } from "node:crypto";
import { Hono } from "hono";
import { receipts } from "../payment/records";
import { pointPackages } from "../points/seed";
import { controls } from "../standIn/controls";

/** The phone's own store. It sells in the currency of the phone's country. */
export const appStore = new Hono();

/**
 * Worked out at each request, so a change of country shows at once.
 */
const currency = () => (controls.country === "CN" ? "CNY" : "USD");

const products = () =>
  pointPackages.map(({ skuCode, yuan, dollars }) => ({
    productid: skuCode,
    price: currency() === "CNY" ? yuan : dollars,
    pricelocal: `en_${controls.country}@currency=${currency()}`,
  }));

appStore.get("/products", (context) => context.json(products()));

appStore.post("/purchases/:productId", (context) => {
  const product = products().find(({ productid }) => productid === context.req.param("productId"));
  if (!product) return context.notFound();
  const receipt = randomBytes(32).toString("base64");
  receipts.add({ receipt, productId: product.productid, amount: product.price, currency: currency() });
  return context.json({ receipt });
});
