/*
 * Exercises `Collection` and the state file together: a test declares a collection, opens a file,
 * changes records, saves, and opens the file again, which reloads every declared collection as a
 * restart would. Collections stay registered for the whole run, so each test that declares one
 * needs a name of its own.
 */
import { mkdtempSync, readFileSync, readdirSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { beforeEach, expect, test, vi } from "vitest";
import { collection, openRecords, saveNow } from "./records";

let file: string;
// A directory per test, so that the listing of moved-aside files sees only its own.
beforeEach(() => {
  file = join(mkdtempSync(join(tmpdir(), "vornel-")), "state.json");
});

test("a removed seed record stays removed after a restart, and a removed user-made one isn't saved", () => {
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

// The id ends up both in `removed` and in `records`: loading first deletes the seed record, then
// appends the saved one with nothing to merge it over. The second restart shows that loading
// restores both entries for the next save.
test("a seed record that is removed and added again stays last, without its old fields", () => {
  const mugs = collection<{ id: string; note?: string }>("mugs", "id", () => [{ id: "old", note: "chipped" }, { id: "new" }]);
  openRecords(file);
  mugs.remove("old");
  mugs.add({ id: "old" });
  for (let restarts = 0; restarts < 2; restarts += 1) {
    saveNow();
    openRecords(file);
    expect(mugs.all()).toEqual([{ id: "new" }, { id: "old" }]);
  }
});

test("a seed record added later isn't hidden by a record that a user made", () => {
  const seed = [{ id: 1, name: "first seed" }];
  const plates = collection("plates", "id", () => seed);
  openRecords(file);
  plates.add({ name: "made" });
  saveNow();
  seed.push({ id: 2, name: "second seed" });
  openRecords(file);
  expect(plates.all().map(({ name }) => name)).toEqual(["first seed", "second seed", "made"]);
  expect(plates.add({ name: "next" }).id).toBe(100_002);
});

// JSON drops `note: undefined`, so its name travels in `unset`. The seed function reads `seed` at
// each load, which is how `size` arrives.
test("a saved change is merged over its seed record: new fields arrive, unset ones stay unset", () => {
  let seed: { id: number; name: string; note?: string; size?: number } = { id: 1, name: "old", note: "chipped" };
  const bowls = collection("bowls", "id", () => [seed]);
  openRecords(file);
  bowls.update(1, { name: "renamed", note: undefined });
  seed = { ...seed, size: 3 };
  for (let restarts = 0; restarts < 2; restarts += 1) {
    saveNow();
    openRecords(file);
    expect(bowls.get(1)).toEqual({ id: 1, name: "renamed", size: 3 });
  }
});

test("saving keeps the records of a collection that isn't declared", () => {
  const jugs = { records: { 100001: { id: 100_001 } }, removed: [], lastId: 100_001 };
  writeFileSync(file, JSON.stringify({ jugs }));
  openRecords(file);
  saveNow();
  expect(JSON.parse(readFileSync(file, "utf8")).jugs).toEqual(jugs);
});

// The first is cut-off JSON; the others parse, but each fails a different check of the state's
// shape.
test.each([
  '{"cups":{"records":',
  "null",
  '{"cups":7}',
  '{"cups":{"records":{"1":null},"removed":[],"lastId":1}}',
  '{"cups":{"records":{"1":{}},"unset":{"1":7},"removed":[],"lastId":1}}',
  '{"cups":{"records":{},"removed":[],"lastId":"many"}}',
])("the unreadable state file %s is moved aside, not overwritten", (content) => {
  vi.spyOn(console, "warn").mockReturnValue();
  writeFileSync(file, content);
  openRecords(file);
  // Writes a new state.json, so exactly one other file must remain, holding the old content
  // unchanged.
  saveNow();
  const aside = readdirSync(dirname(file)).filter((name) => name !== "state.json");
  expect(aside.map((name) => readFileSync(join(dirname(file), name), "utf8"))).toEqual([content]);
});

test("two collections can't have the same name", () => {
  collection<{ id: number }>("forks", "id");
  expect(() => collection<{ id: number }>("forks", "id")).toThrow('"forks"');
});
