/*
 * Checks the delay of a refresh and the limit of one a second.
 */
import { expect, test, vi } from "vitest";
import { inPage } from "@/composables/testing";
import { useShowRefresh } from "./useShowRefresh";

test("a refresh runs 800 ms after a show, and once for two shows within a second", async () => {
  const refresh = vi.fn();
  const { show } = await inPage({}, () => (useShowRefresh(() => refresh), {}));
  vi.advanceTimersByTime(799);
  expect(refresh).not.toHaveBeenCalled();
  // This show is checked at 1299 ms, less than a second after the check at 500 ms, so it adds no
  // refresh.
  await show();
  vi.advanceTimersByTime(5000);
  expect(refresh).toHaveBeenCalledTimes(1);
  await show();
  vi.advanceTimersByTime(800);
  expect(refresh).toHaveBeenCalledTimes(2);
});
