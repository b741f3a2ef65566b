/*
 * Checks that positions are clamped and ids compared strictly: "5" doesn't match 5 and falls back
 * to 0.
 */
import { expect, test } from "vitest";
import { resolveStartIndex } from "./previewItems";

const list = [7, undefined, 0, 5].map((id) => ({ id, url: "" }));

test.each([
  [99, 3],
  [-5, 0],
  [{ id: 0 }, 2],
  [{ id: "5" }, 0],
  [{}, 0],
  [undefined, 0],
])("opened on %j, the viewer starts at %i", (target, index) => {
  expect(resolveStartIndex(list, target)).toBe(index);
});
