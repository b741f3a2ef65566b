/*
 * Checks that hasty taps open or close one page only, with faked time and an in-memory list of
 * routes.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { currentPages, installPages } from "@/kit/pages";
import { back, jump } from "./navigation";

beforeEach(() => {
  vi.useFakeTimers();
  installPages({ routes: [{ path: "a" }, { path: "b" }], load: async () => ({}), homeTab: "" });
});
afterEach(() => void vi.useRealTimers());

it("drops a tap within 300 ms of the last one that opened a page, whichever page it asks for", async () => {
  // The taps fall at 0, 250, 350 and 650 ms. The one at 250 is dropped but doesn't restart the 300
  // ms, so the one at 350 opens.
  for (const [url, wait] of [
    ["/a", 250],
    ["/b", 100],
    ["/b", 300],
    ["/a", 300],
  ] as const) {
    void jump(url);
    await vi.advanceTimersByTimeAsync(wait);
  }
  expect(currentPages().map(({ route }) => route)).toEqual(["a", "b", "a"]);
});

it("opens a page once, however long it loads and however often it is tapped meanwhile", async () => {
  const load = () => new Promise<object>((resolve) => setTimeout(() => resolve({}), 1000));
  installPages({ routes: [{ path: "a" }], load, homeTab: "" });
  const depth = currentPages().length;
  for (let taps = 0; taps < 3; taps += 1) {
    // Taps come 400 ms apart, beyond the 300 ms guard, so only the check for the page still
    // loading can drop them.
    void jump("/a");
    await vi.advanceTimersByTimeAsync(400);
  }
  expect(currentPages()).toHaveLength(depth + 1);
  void jump("/a");
  await vi.advanceTimersByTimeAsync(1000);
  expect(currentPages()).toHaveLength(depth + 2);
});

it("goes back once at a double tap, and as often as a program asks", async () => {
  const depth = () => currentPages().length;
  const start = depth();
  // The second click comes 100 ms after the first and is dropped; the call without an event always
  // counts.
  for (const animation of [new Event("click"), new Event("click"), undefined]) {
    back(animation);
    await vi.advanceTimersByTimeAsync(100);
  }
  expect(depth()).toBe(start - 2);
});
