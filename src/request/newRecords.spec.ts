import { expect, test } from "vitest";
import { newRecords } from "./newRecords";

test("finds what was added since, and not what was there with the same content", async () => {
  const rows = [{ id: 1, title: "Same" }];
  const find = await newRecords(
    async () => [...rows],
    (row) => row.id,
  );
  const isSame = (row: { title: string }) => row.title === "Same";
  expect(await find(isSame)).toBeUndefined();
  rows.unshift({ id: 2, title: "Other" }, { id: 3, title: "Same" });
  expect(await find(isSame)).toMatchObject({ id: 3 });
});
