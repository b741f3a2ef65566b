/*
 * Checks under fake timers that a new toast cancels the timer of the one it replaces.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { showToast, toast } from "./dialogs";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a toast stays for its own time, though the one before it would have gone by then", () => {
  showToast("Saved", { duration: 1000 });
  vi.advanceTimersByTime(900);
  showToast("No network", { duration: 1000 });
  // At 1800 ms: the first timer was due at 1000, the second is at 1900.
  vi.advanceTimersByTime(900);
  expect(toast.value?.text).toBe("No network");
  vi.advanceTimersByTime(100);
  expect(toast.value).toBeNull();
});
