/*
 * Reads the path text back into numbers and checks each curve's handles against its end heights.
 */
import { chunk } from "es-toolkit";
import { expect, test } from "vitest";
import { smoothPath } from "./smoothPath";

test("no curve overshoots its two points, even beside a clamped stretch or a steep step", () => {
  const heights = [100, 0, 0, 1, 99, 100, 0];
  const numbers = smoothPath(heights.map((y, x) => ({ x, y }))).match(/[-\d.e]+/g)!;
  const curves = chunk(numbers.slice(2).map(Number), 6);
  expect(curves.map((curve) => curve[5])).toEqual(heights.slice(1));
  curves.forEach(([, first, , second, , end], index) => {
    // Not negative means between the two heights; where these are equal, the handle must equal
    // them too.
    for (const handle of [first!, second!]) expect((handle - heights[index]!) * (end! - handle)).toBeGreaterThanOrEqual(0);
  });
});
