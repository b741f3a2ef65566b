/*
 * Checks that a record is reported as new only against the list read before it, and only once.
 */
import { expect, test } from "vitest";
import { newRecords } from "./newRecords";

test("finds what was added since the start, once, and not what was there with the same content", async () => {
  const rows = [{ id: 1, title: "Same" }];
  const find = newRecords(
    async () => [...rows],
    (row) => row.id,
  );
  const isSame = (row: { title: string }) => row.title === "Same";
  await Promise.resolve();
  expect(await find(isSame)).toBeUndefined();
  rows.unshift({ id: 2, title: "Same" }, { id: 3, title: "Other" });
  expect(await find(isSame)).toMatchObject({ id: 2 });
  // Each search makes its list the new baseline, so id 2 is known by now.
  expect(await find(isSame)).toBeUndefined();
});

test("can't tell when the list couldn't be read before", async () => {
  let isUnreachable = true;
  const read = async () => (isUnreachable ? Promise.reject(new Error("no network")) : [{ id: 1 }]);
  const find = newRecords(read, (row) => row.id);
  isUnreachable = false;
  await expect(find(() => true)).rejects.toThrow("no network");
});
