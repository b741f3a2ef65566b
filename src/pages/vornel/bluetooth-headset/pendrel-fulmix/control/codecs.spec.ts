/*
 * Checks the mask's edges: 3 has two bits and matches no mode, while 8, -2 and "x" come down to 0.
 */
import { expect, test } from "vitest";
import { codecModeOf } from "./codecs";

test.each([
  [4, "quality"],
  ["1", "ldac"],
  [10, "connection"],
  [3, undefined],
  [8, "all"],
  [-2, "all"],
  ["x", "all"],
])("the codec mask %s marks %s", (mask, key) => {
  expect(codecModeOf(mask)?.key).toBe(key);
});
