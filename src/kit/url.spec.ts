/*
 * Checks that `parseUrl` reads back what `buildUrl` writes, and also copes with addresses that
 * were never escaped.
 */
import { expect, test } from "vitest";
import { buildUrl, parseUrl } from "./url";

/**
 * Left unescaped, the `&` would end the value early, and `word` would read back as just `R`.
 */
const value = "R&B 100% = #1?+/ü";

test.each([
  ["what was built is read back once", buildUrl("/pages/a", { word: value, n: 3 }), { word: value, n: "3" }],
  ["records travel as JSON", buildUrl("/pages/a", { song: { title: "a&b" } }), { song: '{"title":"a&b"}' }],
  ["missing values are left out", buildUrl("/pages/a", { a: undefined, b: null, c: "" }), { c: "" }],
  ["a query may go on", buildUrl("/pages/a?x=1", { y: 2 }), { x: "1", y: "2" }],
  ["text that was never escaped stays", "pages/a?name=100% mine&link=http://b/?c=d#e", { name: "100% mine", link: "http://b/?c=d#e" }],
])("%s", (_, url, query) => {
  expect(parseUrl(url)).toEqual({ route: "pages/a", query });
});
