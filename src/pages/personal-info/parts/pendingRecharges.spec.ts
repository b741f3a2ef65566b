/*
 * Checks that a paid recharge stays stored until the server has settled it, and is credited once
 * and to its buyer only. Just the lowest request function is replaced, so storage, stores and the
 * request layer above it run as they are. answer sets one reply for whatever is requested next,
 * and credits lists the bodies sent to "/addPoints". Most cases let a first attempt end in some
 * way, then call resendPendingRecharges and look at the stored list, the toast or the balance.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { toast } from "@/kit/dialogs";
import { HttpError, request } from "@/kit/http";
import { storage } from "@/storage";
import { mvCreateStore } from "@/store/creation";
import { creditRecharge, keepRecharge, resendPendingRecharges } from "./pendingRecharges";

// The rest of the module is kept, so the HttpError thrown in a test below is the real class.
vi.mock("@/kit/http", async (original) => ({ ...(await original()), request: vi.fn() }));

/**
 * Its proof already has an outTradeNo, so it counts as paid and is credited without asking for the
 * state of the payment. Tests that need that question leave the number out.
 */
const recharge = { userId: 1, pointsToAdd: 100, proof: { payType: "wxpay", paymentId: "7", outTradeNo: "77" } } as const;
/**
 * The reset also empties the recorded calls, so credits() counts only from the latest answer() on.
 */
const answer = (status: number, data: unknown) =>
  vi
    .mocked(request)
    .mockReset()
    .mockResolvedValue({ status, data } as never);

/** What was asked of the server to be credited. */
const credits = () =>
  vi
    .mocked(request)
    .mock.calls.map(([call]) => call)
    .filter(({ url }) => url.endsWith("/addPoints"))
    .map(({ data }) => data);

// User 1 is the buyer of the recharge above and starts with 5 points, so a credit of 100 gives
// 105.
beforeEach(() => {
  storage.remove("pendingRecharges");
  storage.set("user-id", 1);
  storage.set("point", 5);
  // While a video is being made, the balance isn't read from the server.
  setActivePinia(createPinia());
  mvCreateStore().mvTaskList.push({} as never);
});

test.each([
  ["credited", { code: 200 }, 105],
  ["refused", { code: 500, msg: "no" }, 5],
])("a recharge that is %s (%j) during a creation leaves a balance of %i", async (_, body, balance) => {
  answer(200, body);
  await creditRecharge(recharge);
  expect(storage.get("point")).toBe(balance);
});

// The last number is how often the credit is sent after the first attempt. A code of 500 inside a
// 200 reply is a refusal and final. The same body with HTTP status 500 leaves the outcome open, so
// the recharge is kept.
test.each([
  ["is credited", 200, { code: 200 }, 0],
  ["is refused", 200, { code: 500, msg: "no" }, 0],
  ["meets a crash of the server", 500, { code: 500, msg: "oops" }, 1],
  ["meets a gateway's error page", 502, "<html>", 1],
  ["meets an unknown address", 200, { code: 404 }, 1],
])("a recharge that %s (%i, %j) is sent again %i times", async (_, status, body, resent) => {
  answer(status, body);
  await creditRecharge(recharge);
  answer(200, { code: 200, data: { availablePoints: 5 } });
  // The two calls overlap, and the second must skip what the first is sending. The third finds the
  // recharge gone. Hence 1 and not 2 or 3.
  await Promise.all([resendPendingRecharges(), resendPendingRecharges()]);
  await resendPendingRecharges();
  expect(credits()).toHaveLength(resent);
});

test.each([
  ["wxpay", { paymentStatus: 20, outTradeNo: "77" }, "credited"],
  ["alipay", { paymentStatus: 10, outTradeNo: "77" }, "kept"],
  ["alipay", { paymentStatus: 30, outTradeNo: "77" }, "dropped"],
  ["paypal", { status: "COMPLETED", outTradeNo: "77" }, "credited"],
  ["paypal", { status: "PENDING", outTradeNo: "77" }, "kept"],
] as const)("an unconfirmed payment by %s that later reads %j is %s", async (payType, data, outcome) => {
  // Without an outTradeNo the payment itself has to be looked up first, and its state decides.
  keepRecharge({ ...recharge, proof: { payType, paymentId: "7" } });
  answer(200, { code: 200, data });
  await resendPendingRecharges();
  // Credited and dropped both leave the stored list empty, so only the credits tell them apart.
  expect(credits()).toEqual(outcome === "credited" ? [{ outTradeNo: "77", pointsToAdd: 100 }] : []);
  expect(storage.get("pendingRecharges")).toHaveLength(outcome === "kept" ? 1 : 0);
});

test("of two recharges, only the one that the server has credited counts, and the other one follows", async () => {
  const told = () => toast.value?.text;
  answer(502, "<html>");
  await creditRecharge(recharge);
  expect(told()).toBe("You have paid. Your points will follow.");
  answer(200, { code: 200 });
  await creditRecharge({ ...recharge, proof: { ...recharge.proof, paymentId: "8", outTradeNo: "88" } });
  // The first recharge is still there, now with the outTradeNo that was saved just before its
  // credit was tried. The success of the second removed only the entry with its own paymentId,
  // "8".
  expect([told(), storage.get("pendingRecharges")]).toEqual(["Top-up successful", [{ ...recharge, outTradeNo: "77" }]]);
  await resendPendingRecharges();
  // The failed try for "77" isn't in the list, as the second answer() cleared it. What remains is
  // the credit of "88" and then the repeat of "77".
  expect(credits()).toMatchObject([{ outTradeNo: "88" }, { outTradeNo: "77" }]);
});

test("a credit that is refused after a lost answer was perhaps done: it stays, and the next refusal is silent", async () => {
  // The lost answer makes the request layer ask a second time, and the fake timers let any wait
  // before that pass at once.
  vi.useFakeTimers();
  answer(200, { code: 500, msg: "Credited already" });
  vi.mocked(request).mockRejectedValueOnce(new HttpError("request:fail"));
  const credit = creditRecharge(recharge);
  await vi.runAllTimersAsync();
  // One creditRecharge has sent two credits. The refusal of the second proves nothing, as the
  // first may have arrived, so the recharge is kept.
  expect([await credit, credits(), storage.get("pendingRecharges")]).toMatchObject([false, [{}, {}], [recharge]]);
  toast.value = null;
  await resendPendingRecharges();
  // This refusal comes without a lost answer before it, so it is final. It isn't shown, because
  // the stored recharge already carried an outTradeNo.
  expect([toast.value, storage.get("pendingRecharges")]).toEqual([null, []]);
  vi.useRealTimers();
});

// The last two numbers are the credits sent and the recharges still stored. A change of user
// before the credit keeps the recharge for its buyer. A change during the credit still removes it,
// but shows nothing.
test.each([
  ["confirmed", "/captureOrder", "isn't credited with the next one's token", 0, 1],
  ["credited", "/addPoints", "isn't told to the next one", 1, 0],
])("a payment that is %s (%s) after a change of user %s", async (_, path, _end, sent, kept) => {
  keepRecharge({ ...recharge, proof: { payType: "paypal", paymentId: "7" } });
  toast.value = null;
  vi.mocked(request)
    .mockReset()
    .mockImplementation((async ({ url }: { url: string }) => {
      // The user changes while this very request is being answered, so the code that waits for it
      // goes on under user 2.
      if (url.endsWith(path)) storage.set("user-id", 2);
      return { status: 200, data: { code: 200, data: { status: "COMPLETED", outTradeNo: "77" } } };
    }) as never);
  await resendPendingRecharges();
  expect(credits()).toHaveLength(sent);
  expect(storage.get("pendingRecharges")).toHaveLength(kept);
  expect([toast.value, storage.get("point")]).toEqual([null, 5]);
});

test("a recharge waits for its buyer", async () => {
  answer(200, { code: 200 });
  storage.set("user-id", 2);
  // The recharge is stored before the user is compared, so it isn't lost although nothing is
  // requested.
  expect(await creditRecharge(recharge)).toBe(false);
  await resendPendingRecharges();
  expect(request).not.toHaveBeenCalled();

  storage.set("user-id", 1);
  await resendPendingRecharges();
  expect(credits()).toEqual([{ outTradeNo: "77", pointsToAdd: 100 }]);
});

test("a stored recharge that can't be read stays, and the next one is credited once", async () => {
  // A plain string in place of the list is taken as a single entry without a proof, and is skipped
  // without an error.
  storage.set("pendingRecharges", "?" as never);
  await resendPendingRecharges();
  // null and {} have no proof, so they are never sent and stay in the list. The second resend
  // finds only those two, which keeps the credits at 1.
  storage.set("pendingRecharges", [null, {}, recharge] as never);
  answer(200, { code: 200 });
  await resendPendingRecharges();
  await resendPendingRecharges();
  expect([credits().length, storage.get("pendingRecharges")]).toEqual([1, [null, {}]]);
});
