import { expect, test } from "vitest";
import { totalPrice } from "./price";

test.each([
  [0.29, 3, 0.87],
  ["19.99", "3", 59.97],
  [1.005, 1, 1.01],
  ["free", 2, 0],
  [5, undefined, 0],
])("%s times %s is %s", (price, quantity, total) => {
  expect(totalPrice(price, quantity)).toBe(total);
});
