/*
 * Protects a code and compares it again, then tries stored records with a plain password or a
 * wrong shape.
 */
import { expect, test } from "vitest";
import type { YouthModeRecord } from "@/storage";
import { matchesCode, protectCode } from "./youthCode";

test("the same code is stored differently each time, and only it matches", async () => {
  const [first, second] = await Promise.all([protectCode("0420"), protectCode("0420")]);
  expect(Object.values(first)).not.toContain("0420");
  expect(first).not.toMatchObject({ digest: (second as { digest: string }).digest });
  expect(await matchesCode("0420", first)).toBe(true);
  expect(await matchesCode("0421", first)).toBe(false);
}, 20_000);

// The last two rows throw inside `matchesCode`: `{}` has no salt to derive from, and `in` refuses
// a string. The catch turns either into false.
test.each([
  [{ password: "1234" }, true],
  [{ password: "4321" }, false],
  [{}, false],
  ["1234", false],
])("1234 against the stored record %j: %s", async (record, matches) => {
  expect(await matchesCode("1234", record as YouthModeRecord)).toBe(matches);
});
