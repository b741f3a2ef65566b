/*
 * Checks the displayed curve by changing one band of a flat EQ and comparing levels in dB.
 */
import { expect, test } from "vitest";
import { type Band, buildDacCurve } from "./dacCurve";
import { DEFAULT_EQ_FREQS } from "./eqBands";

/**
 * Bands without gain add nothing to the sum in this shape, so the changed band alone bends the
 * curve. A sum of 0 dB is drawn at -5.
 */
const flat = DEFAULT_EQ_FREQS.map((freq) => ({ freq, gain: 0, q: 0.75, filter: "PK" }));

test.each<[number, Partial<Band>, Record<number, number>]>([
  [1000, { gain: 6, q: 1 }, { 250: -4.323, 500: -1.967, 1000: 0, 2000: -1.967 }],
  [1000, { gain: 6, filter: "BP" }, { 500: -1.226, 2000: -1.226 }],
  [1000, { gain: 6, q: 0 }, { 500: -1.967 }],
  [1000, { filter: "LPF" }, { 500: -5, 1000: -5, 2000: -7.625, 8000: -12.875, 16_000: -15 }],
  [1000, { filter: "hp", gain: -18 }, { 250: -12.875, 62: -16, 2000: -5 }],
  [125, { gain: 6, filter: "LS" }, { 31: 0, 125: 0, 250: -1.226 }],
  [4000, { gain: 6, filter: "HS" }, { 2000: -1.226, 16_000: 0 }],
  [1000, { gain: 6, freq: 0 }, { 500: -5, 1000: -5 }],
  [1000, { gain: 20 }, { 1000: 6 }],
])("the band at %i Hz as %j draws %j", (freq, change, levels) => {
  const curve = buildDacCurve(flat.map((band) => (band.freq === freq ? { ...band, ...change } : band)));
  for (const [at, level] of Object.entries(levels)) expect(curve[DEFAULT_EQ_FREQS.indexOf(Number(at))]).toBeCloseTo(level, 2);
});

test("neighbouring bands add up", () => {
  // Each band gets its own 6 dB plus 3.639 from its neighbour an octave away: 5/6 * 9.639 - 5 =
  // 3.033.
  const bands = [500, 1000].map((freq) => ({ freq, gain: 6, q: 1, filter: "PK" }));
  expect(buildDacCurve(bands)).toEqual([expect.closeTo(3.033), expect.closeTo(3.033)]);
});
