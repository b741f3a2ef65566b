import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ref } from "vue";
import type { ShopOrder } from "@api/shopOrders";
import { usePaymentDeadline } from "./usePaymentDeadline";

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 11, 26, 12) }));
afterEach(() => void vi.useRealTimers());

function openOrderPage() {
  const order = ref<ShopOrder>();
  const cancel = vi.fn(async (_order: ShopOrder, _options?: { silent?: boolean }) => true);
  const secondsLeft = usePaymentDeadline(order, cancel);
  async function load(orderStatus: number, time?: string) {
    order.value = { orderStatus, paymentDeadline: time && `2026-12-26 ${time}` } as ShopOrder;
    await vi.advanceTimersByTimeAsync(0);
  }
  return { load, cancel, secondsLeft, requests: () => cancel.mock.calls.map(([, options]) => options) };
}

test.each(["11:59:59", "12:00:00", undefined])("an order that is due at %s is cancelled once and silently", async (time) => {
  const { load, requests, secondsLeft } = openOrderPage();
  await load(1, time);
  await load(1, time);
  expect(requests()).toEqual([{ silent: true }]);
  expect(secondsLeft.value).toBe(0);
});

test("the end of the countdown cancels with a toast; after a failure the next load tries again", async () => {
  const { load, cancel, requests, secondsLeft } = openOrderPage();
  cancel.mockResolvedValueOnce(false);
  await load(1, "12:01:00");
  await vi.advanceTimersByTimeAsync(59_000);
  expect([secondsLeft.value, requests()]).toEqual([1, []]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(requests()).toEqual([{ silent: false }]);
  await load(1, "12:01:00");
  expect(requests()).toHaveLength(2);
});

test("an order that is paid in time is never cancelled", async () => {
  const { load, requests, secondsLeft } = openOrderPage();
  await load(1, "12:01:00");
  await load(2, "12:01:00");
  expect(secondsLeft.value).toBe(0);
  await vi.advanceTimersByTimeAsync(120_000);
  expect(requests()).toEqual([]);
});
