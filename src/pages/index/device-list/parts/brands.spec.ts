/*
 * Checks that the list opens at the requested id, else at the first brand whose label or icon
 * matches our name, else at index 0.
 */
import { expect, test } from "vitest";
import { findDefaultBrandIndex } from "./brands";

/**
 * The code matches our name, but the label stops at brandName.
 */
const other = { brandId: 7, brandName: "Other", brandCode: "vornel" };

test.each([
  ["the brand that was asked for", [{ brandId: 1, brandName: "Vornel" }, other], "7", 1],
  ["our own for an unknown id", [other, { brandId: 1, brandName: "", nameEn: "VORNEL Audio" }], "99", 1],
  ["our own by its logo", [other, { brandId: 1, brandName: "沃奈", brandIcon: "/Vornel.png" }], undefined, 1],
  ["the first without our own", [other, { brandId: 2 }], undefined, 0],
])("the list opens at %s", (_, brands, brandId, expected) => {
  expect(findDefaultBrandIndex(brands, brandId)).toBe(expected);
});
