/*
 * Runs `usePaymentDeadline` on fake timers that start at 12:00:00, with a payment check that
 * answers "closed" unless a test says otherwise. Each `load` stands for an order arriving from the
 * server, and the recorded options of `cancel` show how often and how loudly it was cancelled.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ref } from "vue";
import type { ShopOrder } from "@api/shopOrders";
import { useSending } from "@/composables/useSending";
import { setServerClock } from "@/locale/serverClock";
import { checkShopPayments } from "@/services/payShopOrder";
import { usePaymentDeadline } from "./usePaymentDeadline";

vi.mock("@/services/payShopOrder", () => ({ checkShopPayments: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 11, 26, 12) });
  // Both clocks start at the same instant; a test that moves the phone's clock leaves this one
  // alone.
  setServerClock(new Date().toUTCString());
  vi.mocked(checkShopPayments).mockReset().mockResolvedValue("closed");
});
afterEach(() => void vi.useRealTimers());

function openOrderPage() {
  const order = ref<ShopOrder>();
  const cancel = vi.fn(async (_order: ShopOrder, _options?: { silent?: boolean }) => true);
  const reload = vi.fn();
  const paying = useSending();
  const secondsLeft = usePaymentDeadline(order, { cancel, paying }, reload);
  async function load(orderStatus: number, time?: string) {
    order.value = { orderStatus, paymentDeadline: time && `2026-12-26 ${time}` } as ShopOrder;
    // Advancing by 0 lets the watcher and the promises it starts finish before the test goes on.
    await vi.advanceTimersByTimeAsync(0);
  }
  return { load, reload, cancel, paying, secondsLeft, requests: () => cancel.mock.calls.map(([, options]) => options) };
}

// 12:00:00 is exactly now, so no time is left and the order counts as due, as it does without a
// deadline. The second load finds it settled.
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
  // After 59 of 60 seconds one is left and nothing has been sent. The next 10 seconds pass the
  // end, and the failed cancel unlocks another try for the following load.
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
  // The paid order sets the countdown to 0. That end must not cancel, which the check of the
  // order's state prevents.
  await load(2, "12:01:00");
  expect(secondsLeft.value).toBe(0);
  await vi.advanceTimersByTimeAsync(120_000);
  expect(requests()).toEqual([]);
});

test("a phone's clock that is wrong, and set during the countdown, changes nothing", async () => {
  const { load, requests, secondsLeft } = openOrderPage();
  // The phone is now 5 minutes slow, yet 15 minutes are left, not 20. Later it is set past the
  // deadline, and the countdown still loses just the 2 seconds that went by.
  vi.setSystemTime(new Date(2026, 11, 26, 11, 55));
  await load(1, "12:15:00");
  expect(secondsLeft.value).toBe(15 * 60);
  vi.setSystemTime(new Date(2026, 11, 26, 12, 20));
  await vi.advanceTimersByTimeAsync(2000);
  expect([secondsLeft.value, requests()]).toEqual([15 * 60 - 2, []]);
});

test("an overdue order stays while money may be on its way, and is loaded once more when that has arrived", async () => {
  const { load, reload, requests } = openOrderPage();
  // "open" neither cancels nor reloads, and lets the next load ask again. "paid" reloads and keeps
  // the order settled, so the third load does nothing.
  vi.mocked(checkShopPayments).mockResolvedValueOnce("open").mockResolvedValueOnce("paid");
  await load(1, "11:00:00");
  expect(reload).not.toHaveBeenCalled();
  await load(1, "11:00:00");
  // A server may be slow to note the payment.
  await load(1, "11:00:00");
  expect([reload.mock.calls.length, requests()]).toEqual([1, []]);
});

test("an order that runs out while its payment is being prepared is left to the load that follows the payment", async () => {
  const { load, paying, requests } = openOrderPage();
  await load(1, "12:01:00");
  // The countdown ends after 60 s, while the payment is busy until 90 s, so that end is skipped
  // without marking the order as settled. The next load finds it overdue and cancels silently.
  void paying.send(() => new Promise((resolve) => setTimeout(resolve, 90_000)));
  await vi.advanceTimersByTimeAsync(100_000);
  expect(requests()).toEqual([]);
  await load(1, "12:01:00");
  expect(requests()).toEqual([{ silent: true }]);
});

test("an overdue order isn't cancelled when the user begins to pay it while an earlier payment is asked about", async () => {
  const { load, paying, requests } = openOrderPage();
  // The check answers after 3 s, when the payment that has begun meanwhile is still busy. Its
  // "closed" is therefore not acted on, and the load after the payment checks again.
  vi.mocked(checkShopPayments).mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 3000, "closed")));
  await load(1, "11:00:00");
  void paying.send(() => new Promise((resolve) => setTimeout(resolve, 10_000)));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(requests()).toEqual([]);
  await load(1, "11:00:00");
  expect(requests()).toEqual([{ silent: true }]);
});
