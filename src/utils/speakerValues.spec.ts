/*
 * Checks how reported volumes and brightness become whole percentages.
 */
import { expect, test } from "vitest";
import { clampBrightnessPercent, normalizeVolumePercent } from "./speakerValues";

test("a reported volume may be a fraction, a percentage or a byte", () => {
  // 1 counts as a fraction and gives 100, 200 as a byte, 200 / 255 or 78%, and 999 is cut to 100.
  expect([0.01, "0.3", 1, 75, 200, 999, -4, "loud"].map((value) => normalizeVolumePercent(value))).toEqual([
    1, 30, 100, 75, 78, 100, 0, 50,
  ]);
});

test("brightness is held between 1 and 100", () => {
  expect([73.6, 0, 250, "dim"].map((value) => clampBrightnessPercent(value))).toEqual([74, 1, 100, 50]);
});
