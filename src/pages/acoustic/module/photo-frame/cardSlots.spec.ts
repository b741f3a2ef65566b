/*
 * Checks how cards lie around the middle one in lists of one to six. With six, two cards share a
 * slot.
 */
import { expect, test } from "vitest";
import { slotOf } from "./cardSlots";

test.each([
  [0, [0]],
  [0, [0, 1]],
  [1, [1, 0]],
  [0, [0, 1, 4]],
  [2, [1, 4, 0]],
  [0, [0, 1, 2, 3]],
  [1, [3, 0, 1, 2]],
  [2, [2, 3, 0, 1]],
  [4, [1, 2, 3, 4, 0]],
  [0, [0, 1, 2, 2, 3, 4]],
  [3, [3, 3, 4, 0, 1, 2]],
])("with card %i in the middle the slots are %j", (current, slots) => {
  expect(slots.map((_, index) => slotOf(index, current, slots.length))).toEqual(slots);
});
