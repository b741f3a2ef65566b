/*
 * Plays a buyer's taps and typing on small hand-made variant lists and checks the matched variant,
 * the quantity and the price. `useSkuChoice` returns a reactive object, so its computed values are
 * read and `numberValue` is written without `.value`.
 */
import { expect, test } from "vitest";
import { nextTick, shallowRef } from "vue";
import type { ProductSku } from "@api/shop";
import { useSkuChoice } from "./useSkuChoice";

function variant(id: number, specs: Record<string, string>, stock = 10, lockStock = 0): ProductSku {
  return {
    sku: { id, price: "19.99", stock, lockStock } as ProductSku["sku"],
    specs: Object.entries(specs).map(([name, value]) => ({ specId: name, specName: name, specValueId: value, specValue: value })),
  };
}

/**
 * Available are 10, 5 - 3 = 2 and 4 - 4 = 0; blue in size L isn't made.
 */
const skus = [
  variant(1, { colour: "red", size: "S" }),
  variant(2, { colour: "blue", size: "S" }, 5, 3),
  variant(3, { colour: "red", size: "L" }, 4, 4),
];

test("a combination that isn't made or is sold out can be chosen, but not bought", () => {
  const choice = useSkuChoice(() => skus);
  const state = () => [choice.currentSku?.sku.id, choice.available, choice.finalPrice];
  expect(state()).toEqual([1, 10, 19.99]);
  // Each question changes one spec of the chosen red S: blue S has 2 left, red L none.
  expect([choice.isInStock("colour", "blue"), choice.isInStock("size", "L")]).toEqual([true, false]);
  choice.selectSpec("size", "L");
  expect(state()).toEqual([3, 0, 19.99]);
  choice.selectSpec("colour", "blue");
  expect(state()).toEqual([undefined, 0, 0]);
  choice.selectSpec("size", "S");
  expect(state()).toEqual([2, 2, 19.99]);
});

// An empty box counts as 1 piece, and "99" is held to the 10 available: 10 × 19.99 = 199.9.
test.each([
  [3, 3, 59.97],
  ["", 1, 19.99],
  ["99", 10, 199.9],
])("%j in the quantity box orders %i", (typed, quantity, finalPrice) => {
  const choice = useSkuChoice(() => skus);
  choice.numberValue = typed;
  expect(choice).toMatchObject({ quantity, finalPrice });
});

test("the quantity follows a variant with less stock down", () => {
  const choice = useSkuChoice(() => skus);
  choice.numberValue = 8;
  choice.selectSpec("colour", "blue");
  expect(choice).toMatchObject({ numberValue: 2, quantity: 2 });
});

test("a reload keeps the choice, at its new price and stock", async () => {
  const list = shallowRef(skus);
  const choice = useSkuChoice(() => list.value);
  choice.selectSpec("colour", "blue");
  const [first, second] = skus;
  list.value = [first!, { ...second!, sku: { ...second!.sku, price: 25, lockStock: 4 } }];
  // The watcher runs only in the next flush; it finds variant 2 by its id in the new list, where 5
  // - 4 = 1 is left.
  await nextTick();
  expect(choice).toMatchObject({ selectedSpec: { colour: "blue" }, available: 1, finalPrice: 25 });
});

test("with different sets of specs, a tap matches nothing until every group has a value", () => {
  const mixed = [variant(1, { colour: "red" }), variant(2, { size: "L", colour: "blue" })];
  const choice = useSkuChoice(() => mixed);
  expect(choice.specList.map(({ values }) => values.map(({ specValue }) => specValue))).toEqual([["red", "blue"], ["L"]]);
  expect(choice.currentSku?.sku.id).toBe(1);
  // The first variant was taken from the list without matching. One chosen value for two groups
  // matches nothing, even though variant 1 has no size at all.
  choice.selectSpec("colour", "red");
  expect(choice.currentSku).toBeUndefined();
  choice.selectSpec("size", "L");
  choice.selectSpec("colour", "blue");
  expect(choice.currentSku?.sku.id).toBe(2);
});
