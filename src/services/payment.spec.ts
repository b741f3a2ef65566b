/*
 * Plays payments through startPayment with a mocked server and a fake payment sheet, and checks
 * the result, the messages shown, the status queries and the callbacks. The run helper scripts
 * both sides: a creation request gets a ready order, and other requests take the next confirmation
 * from a list. A watcher on the toast gathers each message in a shared array, which is emptied
 * before each test. Where no sheet may open, the tests call startPayment directly and check that
 * the sheet was left alone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { watch } from "vue";
import { toast } from "@/kit/dialogs";
import { type PaymentProvider, paymentSheet } from "@/kit/payment";
import { translate } from "@/locale";
import { apiRequest } from "@/request";
import type { RequestOptions } from "@/request/types";
import { startPayment } from "./payment";

// The message alone decides what counts as a refusal here: "refused" is one, "offline" is a failed
// call. Polling tells the two apart only for PayPal, where a refusal closes the payment.
vi.mock("@/request", () => ({ apiRequest: vi.fn(), isRefusal: ({ message }: Error) => message === "refused" }));

const order = { title: "Earphones", totalAmount: 99, orderNo: 7, isWanted: () => true };
/**
 * Spread into the response next to its code, so payNo must stay beside data for wxpay, while
 * alipay's number sits inside data.
 */
const created = {
  wxpay: { payNo: "T1", data: { prepayid: "p" } },
  alipay: { data: { orderString: "order", outTradeNo: "T1" } },
  paypal: { data: { clientId: "c", environment: "sandbox", data: { paypalOrderId: "P1" } } },
};
const isCreation = ({ url }: RequestOptions) => url.endsWith("createOrder");

let toasts: string[];
let stop: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  toasts = [];
  // With a sync flush, two messages in quick succession are both recorded; a batched watcher could
  // see only the later one.
  stop = watch(
    toast,
    (shown) => {
      if (shown) toasts.push(shown.text);
    },
    { flush: "sync" },
  );
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

/** Runs one payment whose server answers the confirmations with these bodies, the last one again and again. */
async function run(payType: PaymentProvider, confirmations: (object | Error)[], sheet: () => Promise<object>, isForPoints = false) {
  // A copy, because shift() below uses the list up.
  const waiting = [...confirmations];
  vi.mocked(apiRequest)
    .mockReset()
    .mockImplementation(async (request) => {
      if (isCreation(request)) return { code: 200, ...created[payType] } as never;
      // The last answer stays in the list, so [open] answers all ten queries, and [open, open,
      // paid] is paid from the third on.
      const answer = waiting.length > 1 ? waiting.shift() : waiting[0];
      if (answer instanceof Error) throw answer;
      return { code: 200, data: answer } as never;
    });
  const request = vi.fn(sheet);
  paymentSheet.install({ request });
  const onPaid = vi.fn();
  const kept = new Set<string>();
  // Without this callback, an unclear result ends in a toast. Here it writes to the same array, so
  // a test sees which of the two came last.
  const onUnconfirmed = isForPoints ? () => toasts.push("unconfirmed") : undefined;
  // Not awaited yet: the pauses between queries run on fake timers, so awaiting here would hang.
  // Ten open answers take 10 × 500 ms, which the timers below skip.
  const result = startPayment(
    payType,
    { ...order, onOpening: ({ paymentId }) => kept.add(paymentId), onUnpaid: ({ paymentId }) => kept.delete(paymentId), onUnconfirmed },
    onPaid,
  );
  await vi.runAllTimersAsync();
  const queries = vi.mocked(apiRequest).mock.calls.filter(([call]) => !isCreation(call));
  return { paid: await result, queries, onPaid, request, kept: [...kept] };
}

/**
 * Only PayPal's order id is read from rawdata; for the others, any answer at all means that the
 * sheet succeeded.
 */
const agrees = async () => ({ rawdata: '{"orderId":"P1"}' });
const cancels = async () => Promise.reject(new Error("cancelled"));
const open = { paymentStatus: 10 };
const paid = { paymentStatus: 20, outTradeNo: "T1" };
const captured = { status: "COMPLETED", outTradeNo: "T1" };

// The number is how many queries are expected, and the keys are the toasts in order. Ten open
// answers give the timeout toast and then the general one, while a failed call ends polling after
// one query.
test.each([
  ["wxpay", "paid at once", [paid], agrees, 1, []],
  ["alipay", "paid at the third query", [open, open, paid], agrees, 3, []],
  ["wxpay", "cancelled", [paid], cancels, 0, ["other.payFail"]],
  ["paypal", "cancelled", [captured], cancels, 0, ["other.payFail"]],
  ["wxpay", "never confirmed", [open], agrees, 10, ["other.payStatusQueryTimeout", "other.payResultVerifyFail"]],
  ["alipay", "closed", [open, { paymentStatus: 30 }], agrees, 2, ["other.payResultVerifyFail"]],
  ["wxpay", "not answered", [new Error("offline")], agrees, 1, ["other.payResultVerifyFail"]],
  ["paypal", "captured", [captured], agrees, 1, []],
  ["paypal", "not captured", [{ status: "PENDING" }], agrees, 1, ["other.payResultVerifyFail"]],
  ["paypal", "answered with nonsense", [captured], async () => ({ rawdata: "?" }), 0, ["other.payResultVerifyFail"]],
] as const)("%s, %s", async (payType, _, confirmations, sheet, queryCount, shown) => {
  const result = await run(payType, [...confirmations], sheet);
  expect(result.queries).toHaveLength(queryCount);
  expect(toasts).toEqual(shown.map((key) => translate(key)));
  expect(result.paid).toBe(shown.length === 0);
  // The trade number comes from the confirmation: PayPal's payment is known as P1, but onPaid gets
  // T1.
  expect(result.onPaid.mock.calls).toEqual(result.paid ? [["T1"]] : []);
  // Only an unpaid one is forgotten.
  expect(result.kept).toEqual(sheet === cancels ? [] : [payType === "paypal" ? "P1" : "T1"]);
});

// Points may follow only when polling returns undefined. A closed payment, a refusal and PayPal's
// PENDING each give a definite status, so the failure is shown instead.
test.each([
  ["wxpay", "never confirmed", open, true],
  ["alipay", "not answered", new Error("offline"), true],
  ["alipay", "closed", { paymentStatus: 30 }, false],
  ["paypal", "not answered", new Error("offline"), true],
  ["paypal", "refused", new Error("refused"), false],
  ["paypal", "not captured", { status: "PENDING" }, false],
] as const)("%s, %s: may the points still follow?", async (payType, _, confirmation, mayFollow) => {
  await run(payType, [confirmation], agrees, true);
  // Only the last entry counts, since a payment that stays open shows the timeout toast first.
  expect(toasts.at(-1)).toBe(mayFollow ? "unconfirmed" : translate("other.payResultVerifyFail"));
});

// An empty answer makes createOrder return undefined, whereas a rejection lands in the catch
// block, hence the different messages.
test.each([
  ["without data", async () => ({ code: 200, data: null }), "other.createPayOrderFail"],
  ["refused", async () => Promise.reject(new Error("refused")), "other.payAbnormalRetry"],
] as const)("an order %s opens no payment sheet", async (_, answer, key) => {
  vi.spyOn(console, "warn").mockReturnValue();
  vi.mocked(apiRequest)
    .mockReset()
    .mockImplementation(answer as never);
  const request = vi.fn();
  paymentSheet.install({ request });
  expect(await startPayment("wxpay", order)).toBe(false);
  expect(request).not.toHaveBeenCalled();
  expect(toasts).toEqual([translate(key)]);
});

test("a payment opens no sheet once the user has ended its loading mask", async () => {
  vi.mocked(apiRequest)
    .mockReset()
    .mockResolvedValue({ code: 200, ...created.wxpay } as never);
  const request = vi.fn();
  paymentSheet.install({ request });
  // The order is created, but isWanted is asked just before the sheet would open. The user has
  // left, so no toast appears either.
  expect(await startPayment("wxpay", { ...order, isWanted: () => false })).toBe(false);
  expect(request).not.toHaveBeenCalled();
  expect(toasts).toEqual([]);
});

test("PayPal gets its order under the app's own return address", async () => {
  const { request, queries } = await run("paypal", [captured], agrees);
  const address = "ostrel.vornel.music.b://paypalpay";
  expect(request).toHaveBeenCalledWith(
    "paypal",
    expect.objectContaining({ orderId: "P1", currency: "USD", returnUrl: address, cancelUrl: address }),
  );
  // The id for the capture is the one in the sheet's rawdata.
  expect(queries[0]![0].data).toEqual({ paypalOrderId: "P1" });
});
