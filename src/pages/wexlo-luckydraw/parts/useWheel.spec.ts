/*
 * Runs the wheel with a faked server and clock, from loading through the draw and the turn to the
 * result. Each test sets the replies, starts a draw and moves the clock to the moment it wants to
 * look at. The cases cover repeated taps, a change of user, failed draws and reordered prizes. The
 * last two tests check the texts for winners and rules.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type EffectScope, effectScope } from "vue";
import { toast } from "@/kit/dialogs";
import { setLocale, translate } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { useWheel } from "./useWheel";
import { ruleText, winnerLine } from "./wheelRules";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));

const prize = (prizeId: number) => ({ prizeId, prizeName: `P${prizeId}`, isThankYou: prizeId === 4, stockTotal: 5, stockUsed: 1 });
/** By the last segment of the path; a missing reply fails. */
let replies: Record<string, unknown>;
/**
 * Owns the wheel's watchers, so that stopping it after a test ends them.
 */
let scope: EffectScope;

beforeEach(() => {
  vi.useFakeTimers();
  setActivePinia(createPinia());
  setLocale("en");
  storage.set("user-id", 1);
  scope = effectScope();
  replies = { 10: { activity: {}, drawChances: 2, availableCount: 2 }, prizes: [1, 2, 3, 4].map(prize), getUserRecords: [] };
  vi.mocked(apiRequest).mockImplementation((async ({ url }: { url: string }) => {
    // An empty list or object counts as a reply. Only a missing entry makes the request fail.
    const data = replies[url.split("/").at(-1)!];
    if (!data) throw new Error("failed");
    return { code: 200, data };
  }) as never);
});
afterEach(() => {
  scope.stop();
  vi.useRealTimers();
});

async function open() {
  const wheel = scope.run(() => useWheel(10))!;
  // Passes no time, but lets the first replies arrive.
  await vi.advanceTimersByTimeAsync(0);
  return wheel;
}

async function draw(wheel: ReturnType<typeof useWheel>, reply: unknown, wait = 4000) {
  replies.draw = reply;
  // Not awaited, because the draw ends only after the turn, and the clock has to be moved for
  // that.
  void wheel.draw();
  await vi.advanceTimersByTimeAsync(wait);
}

test("each draw ends on its prize; a thank-you is shown but not listed; then no draw is left", async () => {
  const wheel = await open();
  // Three prizes with 5 - 1 = 4 left each. The thank-you has stock too but isn't counted.
  expect(wheel.prizesLeft.value).toBe(12);
  await draw(wheel, { prize: prize(2) });
  // Prize 2 has index 1 of four sectors, so the wheel stops 1 * 90 degrees short of 1801.
  expect(wheel.rotation.value).toBe(1801 - 90);
  wheel.closeResult();
  await draw(wheel, { prize: prize(4) });
  // The second turn goes on from 1711 to 2971, with prize 4 at index 3, or 270 degrees.
  expect(wheel.rotation.value).toBe(1800 + 1441 - 270);
  expect(wheel.result.value).toEqual(prize(4));
  expect(wheel.myPrizes.value).toEqual([prize(2)]);

  await draw(wheel, { prize: prize(1) }, 0);
  expect(toast.value?.text).toBe(translate("other.noDrawsLeft"));
});

test("during a turn neither a second tap nor a reordered prize list changes the wheel", async () => {
  const wheel = await open();
  // The draw reloads the prizes, so this order arrives while the wheel is turning.
  replies.prizes = [3, 2, 1].map(prize);
  await draw(wheel, { prize: prize(3) }, 1000);
  await draw(wheel, { prize: prize(1) }, 0);
  expect(toast.value?.text).toBe(translate("other.noDuplicateClicks"));
  expect(wheel.sectors.value.map(({ prizeId }) => prizeId)).toEqual([1, 2, 3, 4]);
  // Prize 3 still has index 2 of the old four sectors, hence 180 degrees. The result is empty
  // since the turn isn't over.
  expect([wheel.rotation.value, wheel.prizesLeft.value, wheel.result.value]).toEqual([1801 - 180, 12, undefined]);
});

test.each([
  ["before the server's answer", false],
  ["during the turn", true],
])("a user who logs in %s gets nothing of the previous user's draw", async (_, isTurning) => {
  const wheel = await open();
  replies.draw = { prize: prize(2) };
  void wheel.draw();
  if (isTurning) await vi.advanceTimersByTimeAsync(1000);
  // Without time passed, this comes before the draw's answer is handled. After 1000 ms it falls
  // into the turn.
  storage.set("user-id", 2);
  await vi.advanceTimersByTimeAsync(4000);
  expect([wheel.result.value, wheel.myPrizes.value, wheel.drawsLeft.value, wheel.isLocked.value]).toEqual([undefined, [], 2, false]);
});

// The last case leaves 1 draw, because the draw is counted before its prize is looked up on the
// wheel.
test.each([
  ["fails", undefined, 2],
  ["names no prize", {}, 2],
  ["names a prize that isn't on the wheel", { prize: prize(9) }, 1],
])("a draw that %s unlocks the wheel without a turn", async (_, reply, drawsLeft) => {
  const wheel = await open();
  await draw(wheel, reply, 0);
  expect([wheel.isLocked.value, wheel.rotation.value, wheel.drawsLeft.value]).toEqual([false, 0, drawsLeft]);
});

test("a draw without a known outcome shows what it won all the same", async () => {
  const wheel = await open();
  // The server counted the draw although its answer got lost. Both reloads bring that to light.
  replies = { ...replies, 10: { activity: {}, drawChances: 2, availableCount: 1 }, getUserRecords: [prize(2)] };
  await draw(wheel, undefined, 0);
  expect([wheel.drawsLeft.value, wheel.myPrizes.value, wheel.isLocked.value]).toEqual([1, [prize(2)], false]);
});

test.each([
  [{ phonenumber: "13812345678", nickName: "AB" }, "138****5678 won P1"],
  [{ nickName: "AB" }, "User A* won P1"],
  [{ nickName: "ABCD" }, "User A**D won P1"],
  [{ nickName: "𠮷田𠮷" }, "User 𠮷*𠮷 won P1"],
  [{}, "User * won P1"],
])("the winner %j is masked", (who, line) => {
  // The phone number goes before the nickname. Names are masked by whole characters, so one that
  // takes two UTF-16 units isn't cut in half.
  expect(winnerLine({ ...prize(1), ...who })).toBe(line);
});

test.each([
  ['{"customRules":[{"content":"a"},{"content":"b"}]}', "a；b"],
  ["{broken", ""],
  [undefined, ""],
])("the rules %s read %j", (ruleConfig, text) => {
  // Broken or missing rules give an empty text instead of an error.
  expect(ruleText({ activity: { ruleConfig }, availableCount: 0 })).toBe(text);
});
