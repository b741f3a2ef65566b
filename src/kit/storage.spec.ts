/*
 * Checks the typed key-value store against the test environment's `localStorage`, parts of which
 * are replaced to provoke failures. Most tests share one store, where `secret` stays off the disk
 * and `place` is written with a delay, so its keys are removed after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createStorage } from "./storage";

const storage = createStorage<{ list: { n: number }[]; flag: boolean; secret: string; place: number }>({
  memoryOnly: ["secret"],
  frequent: ["place"],
});

afterEach(() => storage.remove("list", "flag", "secret", "place"));

test("values keep their type, readers get copies, and a missing key is the empty text", () => {
  const list = [{ n: 1 }];
  storage.set("list", list);
  // Changing the list after storing it shows that the store holds JSON text rather than the object
  // itself.
  list[0]!.n = 2;
  expect(storage.get("list")).toEqual([{ n: 1 }]);
  storage.set("flag", false);
  expect([storage.get("flag"), storage.has("flag")]).toEqual([false, true]);
  storage.remove("flag");
  expect([storage.get("flag"), storage.has("flag")]).toEqual(["", false]);
});

test("when the storage is full, values are kept in memory", () => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  // This older `false` stays on the disk, so the last read proves that a value held in memory wins
  // over it.
  storage.set("flag", false);
  const full = vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  storage.set("flag", true);
  expect(full).toHaveBeenCalled();
  full.mockRestore();
  expect(storage.get("flag")).toBe(true);
});

test("a secret never reaches the disk", () => {
  storage.set("secret", "sk-1");
  expect(storage.get("secret")).toBe("sk-1");
  expect(JSON.stringify({ ...localStorage })).not.toContain("sk-1");
});

test("frequent keys read back at once, are written once a second and at exit, and stay removed", () => {
  vi.useFakeTimers();
  const onDisk = () => localStorage.getItem("app:place");
  // The first of these calls starts the timer and the others join it, so one write carries only
  // the 5.
  for (let place = 1; place <= 5; place += 1) storage.set("place", place);
  expect([storage.get("place"), onDisk()]).toEqual([5, null]);
  vi.advanceTimersByTime(1000);
  expect(onDisk()).toBe("5");
  storage.set("place", 6);
  dispatchEvent(new Event("pagehide"));
  expect(onDisk()).toBe("6");
  // Removing the key drops its copy in memory, so the timer still pending finds nothing to write
  // back.
  storage.set("place", 7);
  storage.remove("place");
  vi.advanceTimersByTime(1000);
  expect([storage.get("place"), onDisk()]).toEqual(["", null]);
  vi.useRealTimers();
});

const refuse = () => {
  throw new DOMException("denied", "SecurityError");
};

test.each([
  ["is null", { value: null }],
  ["throws on access", { get: refuse }],
  ["throws at every call", { value: { getItem: refuse, setItem: refuse, removeItem: refuse } }],
])("when localStorage %s, values are kept in memory", async (_, property) => {
  const original = Object.getOwnPropertyDescriptor(globalThis, "localStorage")!;
  Object.defineProperty(globalThis, "localStorage", { ...property, configurable: true });
  // The module chooses its store once, while loading, so it must load again while `localStorage`
  // is broken.
  vi.resetModules();
  const disabled = (await import("./storage")).createStorage<{ flag: boolean }>();
  Object.defineProperty(globalThis, "localStorage", original);
  expect(disabled.has("flag")).toBe(false);
  disabled.set("flag", true);
  expect(disabled.get("flag")).toBe(true);
  disabled.remove("flag");
  expect(disabled.has("flag")).toBe(false);
});
