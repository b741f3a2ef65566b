/*
 * Runs the composable against a mocked `send`, under fake timers, and reads the outcome from its
 * refs and from the shared toast and loading state. Each test calls `form` for an instance of its
 * own, while the phone number, the mock and the language are shared and set back before each test.
 * The toast is shared too but isn't reset there.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { effectScope, ref } from "vue";
import { loading, toast } from "@/kit/dialogs";
import { locale, switchLocale } from "@/locale";
import { settleLostAnswer } from "@/request/lostAnswer";
import { useVerificationCode } from "./useVerificationCode";

/**
 * Gives the computed values an owner outside a component. `run` is typed as possibly undefined,
 * for a scope that has been stopped; this one never is, hence the `!`.
 */
const scope = effectScope();
const phone = ref("");
const send = vi.fn();

const form = () =>
  scope.run(() =>
    useVerificationCode({ receiver: () => phone.value, fault: () => (phone.value === "wrong" ? "auth.phoneTip" : undefined), send }),
  )!;

beforeEach(() => {
  vi.useFakeTimers();
  phone.value = "13800000001";
  send.mockReset().mockResolvedValue(undefined);
  switchLocale("en");
});
afterEach(() => vi.useRealTimers());

test("the countdown starts when the code is sent, follows the language and ends after 60 seconds", async () => {
  const { label, disabled, getCode, sentTo } = form();
  expect(label.value).toBe("Get Code");
  // Not awaited yet, so that the mask can be seen while the label is still unchanged: the
  // countdown starts only after the reply.
  const sending = getCode();
  expect([loading.value?.text, label.value]).toEqual(["Fetching verification code", "Get Code"]);
  await sending;
  expect([toast.value?.text, sentTo.value, label.value, disabled.value]).toEqual([
    "Verification code sent",
    "13800000001",
    "Retry in 60 seconds",
    true,
  ]);
  vi.advanceTimersByTime(1000);
  expect(label.value).toBe("Retry in 59 seconds");
  locale.value = "zh-Hans";
  expect(label.value).toBe("59秒重新获取");
  locale.value = "en";
  // 59,999 ms have passed by now. The last millisecond still shows as 1 second, so the seconds are
  // rounded up.
  vi.advanceTimersByTime(58_999);
  expect(label.value).toBe("Retry in 1 seconds");
  vi.advanceTimersByTime(1);
  expect([label.value, disabled.value]).toEqual(["Resend", false]);
});

test("throttled timers don't prolong the countdown", async () => {
  const { label, getCode } = form();
  await getCode();
  // Moves the clock without firing a timer. The next tick adds a second, and 60 - 45 - 1 leaves
  // 14; counting ticks would give 59.
  vi.setSystemTime(Date.now() + 45_000);
  vi.advanceTimersToNextTimer();
  expect(label.value).toBe("Retry in 14 seconds");
});

// The last column is the number of requests: a wrong number stops before `send`. Without a text no
// toast is expected, as a rejection is left to the request layer.
test.each([
  ["a wrong number", () => (phone.value = "wrong"), "Please ensure the mobile number is correct", 0],
  ["the server's refusal", () => send.mockRejectedValue({ code: 500 }), undefined, 1],
  ["a reason found on the way", () => send.mockResolvedValue("other.phoneRegistered"), /registered/i, 1],
] as [string, () => unknown, string | RegExp | undefined, number][])("%s starts no countdown", async (_, prepare, text, requests) => {
  const { label, getCode, sentTo } = form();
  // A toast from an earlier test would otherwise fail the check for null.
  toast.value = null;
  prepare();
  await getCode();
  expect(send).toHaveBeenCalledTimes(requests);
  expect([loading.value, sentTo.value, label.value]).toEqual([null, "", "Get Code"]);
  if (text) expect(toast.value!.text).toMatch(text);
  else expect(toast.value).toBeNull();
});

test("a code whose sending got no answer may still arrive, and the next one needn't wait", async () => {
  const { label, disabled, getCode, sentTo } = form();
  send.mockImplementation(() => settleLostAnswer({ url: "/send", repeat: "once" }, Date.now(), new Error("no answer")));
  await getCode();
  // "Resend" with an enabled button means that the receiver was recorded but no countdown started.
  expect([sentTo.value, label.value, disabled.value]).toEqual(["13800000001", "Resend", false]);
});

test("a second code has to wait for the countdown", async () => {
  const { getCode } = form();
  await getCode();
  await getCode();
  expect(send).toHaveBeenCalledTimes(1);
  expect(toast.value?.text).toBe("Resend after countdown");
});
