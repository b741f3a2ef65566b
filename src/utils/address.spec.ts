/*
 * Checks how an address is written in one line and which one of the address book is preselected.
 */
import { expect, test } from "vitest";
import type { DeliveryAddress } from "@api/addresses";
import { addressLine, pickAddress } from "./address";

test.each([
  ["上海市", "上海市", "上海市徐汇区1号"],
  ["浙江省", "杭州市", "浙江省杭州市徐汇区1号"],
])("%s, %s in one line", (province, city, line) => {
  expect(addressLine({ province, city, district: "徐汇区", street: "1号" })).toBe(line);
});

// Each mark is the isDefault of one address, with ids counted from 1. For [0, 1, 0] and the chosen
// id 9 nothing matches, so the default, id 2, is picked.
test.each([
  ["the chosen one, though its id is a text", [0, 1, 0], "3", 3],
  ["the default when the chosen one is gone", [0, 1, 0], 9, 2],
  ["the first without a default", [0, 0], null, 1],
  ["none of an empty book", [], 1, undefined],
])("picks %s", (_, marks, chosenId, addId) => {
  const addresses = marks.map((isDefault, index) => ({ addId: index + 1, isDefault }) as DeliveryAddress);
  expect(pickAddress(addresses, chosenId)?.addId).toBe(addId);
});
