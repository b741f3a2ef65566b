/*
 * Checks the keypad in two stages: how single keys build up the text, and how the finished text is
 * read as a number or a problem.
 */
import { expect, test } from "vitest";
import { setLocale } from "@/locale";
import { pressKey, readInput } from "./keypad";

const rules = {
  q: { min: 0.1, max: 5, step: 0.25, allowNegative: false },
  gain: { min: -10, max: 10, step: 1, allowNegative: true },
  fine: { min: -1, max: 1, step: 0.1, allowNegative: true },
};

// A step of 0.25 allows two decimals and a step of 1 none, so "1.0" types 10. A minus flips the
// sign wherever it is pressed.
test.each([
  ["q", "1.2.57", "1.25"],
  ["q", "-.5", ".5"],
  ["gain", "5-", "-5"],
  ["gain", "-5-", "5"],
  ["gain", "1.0", "10"],
  ["gain", "0-5", "-5"],
  ["q", "00.5", "0.5"],
] as const)("on the %s keypad, the keys %s type %s", (keypad, keys, input) => {
  expect([...keys].reduce((typed, key) => pressKey(typed, key, rules[keypad]), "")).toBe(input);
});

// 0.3 / 0.1 isn't exactly 3 in floating point, yet 0.3 must pass as a step.
test.each([
  ["q", ".5", { value: 0.5 }],
  ["fine", "0.3", { value: 0.3 }],
  ["gain", "-0", { value: 0 }],
  ["q", "", { problem: "Please enter a valid value" }],
  ["q", ".", { problem: "Please enter a valid value" }],
  ["gain", "-", { problem: "Please enter a valid value" }],
  ["q", "5.3", { problem: "Cannot exceed maximum 5" }],
  ["gain", "-11", { problem: "Cannot be less than minimum -10" }],
  ["q", "0.1", { problem: "Value must match step (0.25)" }],
] as const)("on the %s keypad, %j gives %j", (keypad, input, result) => {
  setLocale("en");
  expect(readInput(input, rules[keypad])).toEqual(result);
});
