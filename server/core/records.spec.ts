// @vitest-environment node
import { mkdtempSync, readFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { collection, openRecords, saveNow } from "./records";

test("what was removed stays away after a restart, and what only came and went leaves no trace", () => {
  const file = join(mkdtempSync(join(tmpdir(), "vornel-")), "state.json");
  const cups = collection<{ id: string }>("cups", "id", () => [{ id: "blue" }, { id: "green" }]);
  openRecords(file);
  cups.remove("blue");
  cups.add({ id: "borrowed" });
  cups.remove("borrowed");
  saveNow();
  expect(readFileSync(file, "utf8")).not.toContain("borrowed");
  openRecords(file);
  expect(cups.all()).toEqual([{ id: "green" }]);
});
