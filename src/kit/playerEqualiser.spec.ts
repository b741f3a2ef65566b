/*
 * Checks headroom() against reference peaks: overlapping bands add up, so two neighbours at 6 dB
 * reach 7.18, while cuts alone give 0.
 */
import { expect, test } from "vitest";
import { headroom } from "./playerEqualiser";

const all = (gain: number) => Array.from({ length: 10 }, () => gain);

// The expected peaks were read from Chromium's own filters with getFrequencyResponse.
test.each([
  ["a flat curve", all(0), 0],
  ["cuts only", all(-6), 0],
  ["one band", all(0).with(5, 12), 12],
  ["two neighbours", all(0).with(4, 6).with(5, 6), 7.18],
  ["a boost between two cuts", all(0).with(4, -12).with(5, 6).with(6, -12), 1],
  ["every band at its top", all(12), 18.4],
])("the headroom for %s is the peak of the summed response", (_name, gains, decibels) => {
  // One decimal place accepts differences below 0.05 dB.
  expect(headroom(gains, 48_000)).toBeCloseTo(decibels, 1);
});
