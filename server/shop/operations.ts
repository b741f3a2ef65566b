/*
 * Answers the shop's read requests from the seeded catalogue, in the caller's language. Products
 * become list entries, and the detail page adds an HTML description to the same entry. For
 * variants, the fixed catalogue data is joined with the current stock and sales from the order
 * records.
 */
import { type ListedProduct, type ProductSku, shopApi } from "@api/shop";
import { implement } from "../core/implement";
import { type Call, type Wording, localized, page, refuse } from "../core/operation";
import { stockOf } from "../shopOrders/records";
import { type Variant, findProduct, pictureOf, skuCodeOf, variants } from "./catalogue";
import type { Product } from "./types";
import { banners, categories } from "./seed/categories";
import { products } from "./seed/products";

const productOf = (call: Call) => findProduct(call.params.id) ?? refuse("This product is no longer sold", "商品不存在或已下架", call);

/**
 * The price is the product's base price, without any option's extra, and the picture shows its
 * first finish.
 */
function listed(product: Product, call: Call): ListedProduct {
  return {
    id: product.id,
    name: localized(...product.name, call),
    subtitle: localized(...product.subtitle, call),
    price: product.price,
    mainImage: pictureOf(product, product.finishes[0]!, "front"),
  };
}

function description(product: Product, call: Call): string {
  const words = (wording: Wording) => localized(...wording, call);
  // With its size, so that the text below stays in place when the picture arrives.
  const picture = (view: string, finish = product.finishes[0]!) =>
    `<p><img src="${pictureOf(product, finish, view)}" width="900" height="600" loading="lazy" alt=""></p>`;
  // The second picture shows the last finish, which is the first one again if the product has just
  // one. The parts are joined into a single HTML string.
  return [
    picture("evening-wide"),
    `<h2>${words(product.story.heading)}</h2><p>${words(product.story.text)}</p>`,
    picture("close-wide", product.finishes.at(-1)),
    `<h2>${words(["At a glance", "规格一览"])}</h2>`,
    `<ul>${product.facts.map((fact) => `<li>${words(fact)}</li>`).join("")}</ul>`,
  ].join("");
}

function skuOf(variant: Variant, call: Call): ProductSku {
  // The numbers come from the order records, because `variant.stock` doesn't change with orders.
  const { stock, lockStock, sold } = stockOf(variant);
  // For `salesCount`, the id modulo 100 is the variant's position, counted from 1, so it doesn't
  // divide by zero. Earlier sales of 300 give 300, 150 and 100 for the first three variants, plus
  // what the orders have sold.
  return {
    sku: {
      id: variant.id,
      price: variant.price,
      stock,
      lockStock,
      image: variant.gallery[0]!,
      images: variant.gallery.join(","),
      // Later variants have sold less.
      salesCount: Math.round(variant.product.earlierSales / (variant.id % 100)) + sold,
      title: localized(...variant.title, call),
      skuCode: skuCodeOf(variant),
    },
    specs: variant.specs.map(({ id, name, valueId, value }) => ({
      specId: id,
      specName: localized(...name, call),
      specValueId: valueId,
      specValue: localized(...value, call),
    })),
  };
}

/** What the shop sells. Visitors may look as well. */
export const shopOperations = implement(shopApi, {
  getShopBanners: () => ({ data: banners }),
  getProductCategories: ({ query }) => page(categories, query),
  getProducts: (call) => {
    const { categoryId } = call.query;
    // A missing or empty category lists everything. The id arrives as text, hence the conversion.
    const rows = products.filter((product) => !categoryId || String(product.categoryId) === categoryId);
    return { rows: rows.map((product) => listed(product, call)), total: rows.length };
  },
  getProduct: (call) => {
    const product = productOf(call);
    return { data: { ...listed(product, call), categoryId: product.categoryId, detail: description(product, call) } };
  },
  getProductSkus: (call) => {
    const product = productOf(call);
    // Comparing the objects themselves works because the variants hold the same product objects
    // that `findProduct` returns.
    return { data: variants.filter((variant) => variant.product === product).map((variant) => skuOf(variant, call)) };
  },
});
