/*
 * Checks the tap codes, the labels and the fallback for unknown taps against the real tables of
 * the headset families.
 */
import { expect, test } from "vitest";
import { setLocale } from "@/locale";
import { getAction, offeredFunctions, showLabel } from "./headsetKeys";

// Codes count from 0 on the left and from 10 on the right: 5 - 1 = 4, and 3 - 1 + 10 = 12.
test.each([
  ["left", 5, 4],
  ["right", 3, 12],
] as const)("the %s earbud's tap %i is action %i", (side, event, action) => {
  expect(getAction(side, event)).toBe(action);
});

// Function 7 is idle on the pendrel-fulmix for tap 5 alone, where it reads as function 0.
test.each([
  ["pendrel-fulmix", 5, 7, "No effect"],
  ["pendrel-fulmix", 1, 7, "Standard/Transparent"],
  ["mossane", 5, 7, "Standard/Transparent"],
  ["tiravo", 1, 9, "None"],
] as const)("on a %s, tap %i with function %i reads %s", (family, event, value, text) => {
  setLocale("en");
  expect(showLabel(family, { label: "other.singleClick", event, value })).toBe(text);
});

test("an unknown kind of tap offers nothing", () => {
  expect(offeredFunctions("mossane", 6)).toEqual([]);
});
