/*
 * Checks that gains, numbers and filter names given in several forms come out as lists of the
 * requested length, and how frequencies are labelled.
 */
import { expect, test } from "vitest";
import { formatFreqLabel, parseEqGains, parseFilterList, parseNumberList } from "./eqBands";

test.each([
  ["1, 2,3", [1, 2, 3, 0]],
  ['[1, "loud", null]', [1, 0, 0, 0]],
  [{ 0: 2, 2: -1 }, [2, 0, -1, 0]],
  ["7", [0, 0, 0, 0]],
  [null, [0, 0, 0, 0]],
  [
    [1, 2, 3, 4, 5],
    [1, 2, 3, 4],
  ],
])("the gains %j are read as %j", (value, gains) => {
  expect(parseEqGains(value, 4)).toEqual(gains);
});

test("other lists are filled up with their fallback", () => {
  // Number(null) is 0, which is finite, so null gives 0, while "high" and the absent third entry
  // become 1000.
  expect(parseNumberList([null, "high"], 3, 1000)).toEqual([0, 1000, 1000]);
  expect(parseNumberList({ 0: 31 }, 1, 1000)).toEqual([1000]);
  expect(parseFilterList("LS, ,HS", 4)).toEqual(["LS", "PK", "HS", "PK"]);
});

test("frequency labels", () => {
  expect([0, -5, "x", 62.5, 999, 1000, 1234, 16_000].map(formatFreqLabel)).toEqual(["--", "--", "--", "62.5", "999", "1k", "1.2k", "16k"]);
});
