import { afterEach, expect, test, vi } from "vitest";
import { createStorage } from "./storage";

const storage = createStorage<{ list: { n: number }[]; flag: boolean; secret: string }>({ memoryOnly: ["secret"] });

afterEach(() => storage.remove("list", "flag", "secret"));

test("values keep their type, readers get copies, and a missing key is the empty text", () => {
  const list = [{ n: 1 }];
  storage.set("list", list);
  list[0]!.n = 2;
  expect(storage.get("list")).toEqual([{ n: 1 }]);
  storage.set("flag", false);
  expect([storage.get("flag"), storage.has("flag")]).toEqual([false, true]);
  storage.remove("flag");
  expect([storage.get("flag"), storage.has("flag")]).toEqual(["", false]);
});

test("a full disk costs nothing in this run", () => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  storage.set("flag", false);
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  storage.set("flag", true);
  full.mockRestore();
  expect(storage.get("flag")).toBe(true);
});

test("a secret never reaches the disk", () => {
  storage.set("secret", "sk-1");
  expect(storage.get("secret")).toBe("sk-1");
  expect(JSON.stringify({ ...localStorage })).not.toContain("sk-1");
});
