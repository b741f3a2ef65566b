/*
 * Runs foldSpecs, priceOf and formatPrice as one chain, for one package under several platforms,
 * countries and languages.
 */
import { expect, test } from "vitest";
import { type SystemInfo, system } from "@/kit/system";
import { foldSpecs, formatPrice, priceOf } from "./packages";

const row = foldSpecs({ id: 1, skuCode: "a", title: "", titleEn: "", prices: [{ currency: "CNY", price: 1200.5 }], specs: [] });
const product = (productid: string, currency: string) => ({ productid, price: 3.999, pricelocal: `en@currency=${currency}` });

// The row has only a price in CNY, so "US" gives 0. On iOS the first product sets the currency,
// product "a" the amount, and 3.999 is rounded to 4.
test.each([
  ["android", "CN", "en", [], "￥1,200.5"],
  ["android", "CN", "de", [], "￥1.200,5"],
  ["android", "CN", "not a language", [], "￥1200.5"],
  ["android", "US", "en", [product("a", "EUR")], "$0"],
  ["ios", "CN", "en", [product("b", "EUR"), product("a", "USD")], "€4"],
  ["ios", "CN", "en", [product("a", "QAR")], "QAR 4"],
  ["ios", "CN", "en", [], "￥0"],
])("on %s in %s (%s) with the products %j a package costs %s", (platform, country, language, products, shown) => {
  system.install({ info: () => ({ platform, language }) as SystemInfo });
  expect(formatPrice(priceOf(row, country, products))).toBe(shown);
});
