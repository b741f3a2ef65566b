/*
 * Tests how a record whose call lost its answer is told from older ones, with an array standing in
 * for the server's list.
 */
import { expect, test, vi } from "vitest";
import { newRecords } from "./newRecords";

// Treats any failed read as a refused one, so `newRecords` goes on without a list.
vi.mock(".", () => ({ ifRefused: () => undefined }));

interface Row {
  id: number;
  title: string;
}

const idOf = ({ id }: Row) => id;
const isSame = ({ title }: Row) => title === "Same";

test.each([
  ["read", undefined, 1],
  ["shown", [{ id: 1, title: "Same" }], 0],
])("finds what was added since, and not what was %s before with the same content", async (_, shown, reads) => {
  const rows = [{ id: 1, title: "Same" }];
  const read = vi.fn(async () => [...rows]);
  const find = await newRecords(read, idOf, shown);
  expect(read).toHaveBeenCalledTimes(reads);
  expect(await find(isSame)).toBeUndefined();
  // Id 2 is new but has the wrong title, and id 1 has the right title but was known, which leaves
  // id 3.
  rows.unshift({ id: 2, title: "Other" }, { id: 3, title: "Same" });
  expect(await find(isSame)).toMatchObject({ id: 3 });
});

test("a list that is refused keeps nobody from adding to it, but afterwards nobody can tell", async () => {
  // Only the first read fails. The later one would succeed, but without a list from before, id 1
  // could be old or new.
  const read = vi.fn(async () => [{ id: 1, title: "Same" }]).mockRejectedValueOnce({ code: 500 });
  const find = await newRecords(read, idOf);
  await expect(find(isSame)).rejects.toThrow();
});
