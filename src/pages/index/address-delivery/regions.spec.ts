/*
 * Flattens the picker's regions into address lines and looks up places of different administrative
 * kinds.
 */
import { expect, test } from "vitest";
import { regionLine } from "@/utils/address";
import { regions } from "./regions";

const lines = regions.flatMap(({ value: province, children }) =>
  children!.flatMap(({ value: city, children }) => children!.map(({ value: district }) => regionLine({ province, city, district }))),
);

// 重庆市城口县 is a county directly under a municipality, so its line depends on the placeholder
// grouping.
test.each(["浙江省杭州市西湖区", "重庆市渝中区", "重庆市城口县", "湖北省仙桃市", "新疆维吾尔自治区石河子市"])(
  "%s can be chosen",
  (line) => {
    expect(lines).toContain(line);
  },
);
