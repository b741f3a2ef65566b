/*
 * Reads one reply by tier and as a whole: tiers count from 1, so 2 and "2" both give the advanced
 * page.
 */
import { expect, test } from "vitest";
import { readAllTiers, readTier } from "./songTiers";

test("created songs come as one tier or as all three", () => {
  const tier = (...rows: number[]) => ({ rows, total: rows.length });
  const reply = { data: { minimalPage: tier(1, 2), advancedPage: tier(3), professionalPage: tier(4) } };
  expect([readTier(2)(reply), readTier("2")(reply)]).toEqual([tier(3), tier(3)]);
  expect(readAllTiers(reply)).toEqual(tier(1, 2, 3, 4));
});
