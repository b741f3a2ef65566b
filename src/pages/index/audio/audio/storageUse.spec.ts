/*
 * Checks the text and the percentage for ordinary, unreadable, missing and zero sizes.
 */
import { expect, test } from "vitest";
import { storageUse } from "./storageUse";

// First row: 64 - 16.5 = 47.5, and 47.5 / 64 is about 74.2 %.
test.each([
  ["64GB", "16.5GB", "47.50 GB", 74.2],
  ["about 8 GB", "free: 8", "0.00 GB", 0],
  ["64GB", "", "0", 0],
  ["unknown", "16GB", "0 GB", 0],
  ["0GB", "0GB", "0.00 GB", 0],
])("a total of %j with %j free shows %j", (deviceStorage, freeStorage, text, percent) => {
  const { usedStorage, waterHeight } = storageUse({ deviceStorage, freeStorage });
  expect(usedStorage).toBe(text);
  expect(waterHeight).toBeCloseTo(percent, 1);
});
