/*
 * Checks that -1, an empty text and undefined count as unknown, neither low nor filled, and that
 * 30 is the last low level.
 */
import { expect, test } from "vitest";
import { batteryFill, isBatteryKnown, isBatteryLow } from "./battery";

test.each([
  [-1, false, false, 0],
  ["", false, false, 0],
  [undefined, false, false, 0],
  [0, true, true, 0],
  [30, true, true, 30],
  [31, true, false, 31],
] as const)("the level %j: known %s, low %s, filled to %i", (level, ...expected) => {
  expect([isBatteryKnown(level), isBatteryLow(level), batteryFill(level)]).toEqual(expected);
});
