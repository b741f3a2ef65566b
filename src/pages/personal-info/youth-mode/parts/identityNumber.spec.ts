/*
 * Runs both functions on fixed texts and fixed days, so that no result depends on the current
 * date.
 */
import dayjs from "dayjs";
import { expect, test } from "vitest";
import { isAdult, isIdentityNumber } from "./identityNumber";

test.each([
  ["11010519491231002X", true],
  [" 11010519491231002x ", true],
  ["440524188001010014", false], // right check character, but born in 1880
  ["110105194912310021", false],
  ["110105491231002", false],
])("%j is an identity number: %s", (text, valid) => {
  expect(isIdentityNumber(text)).toBe(valid);
});

// Subtracting 18 years from 2028-02-29 gives 2010-02-28, as 2010 has no leap day; a birth on
// 20100301 is later, hence false.
test.each([
  ["20080315", "2026-03-15", true],
  ["20080315", "2026-03-14", false],
  ["20080229", "2026-02-28", false],
  ["20080229", "2026-03-01", true],
  ["20100301", "2028-02-29", false],
])("born on %s, adult on %s: %s", (birth, today, adult) => {
  expect(isAdult(`110105${birth}0020`, dayjs(today))).toBe(adult);
});
