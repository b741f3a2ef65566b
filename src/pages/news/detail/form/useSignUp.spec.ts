/*
 * Checks which sign-up forms are refused before a request is made, and what an accepted one sends.
 * Each form starts out complete, so a case changes just the fields it is about. The request module
 * is mocked, and fake timers hold back the popup until a test moves the clock.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { addForm } from "@/request/news";
import { useSignUp } from "./useSignUp";

vi.mock("@/request/news");

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  setActivePinia(createPinia());
});
afterEach(() => vi.useRealTimers());

function filledForm(change = {}) {
  const form = effectScope().run(() => useSignUp({ type: "1", topicId: "undefined", projectId: "7" }))!;
  Object.assign(form.formData, { name: "Anna", phone: "13800000021" }, change);
  return form;
}

test.each<[object, MessageKey]>([
  [{ name: "", phone: "" }, "news.pleaseEnterName"],
  [{ phone: "" }, "order.enterPhoneNumber"],
  [{ phone: "12345" }, "auth.phoneTip"],
  [{ phone: "138 0000 0021" }, "order.enterValidPhoneNumber"],
  [{ email: "anna@" }, "other.validEmail"],
])("%j is refused with %s", async (change, text) => {
  await filledForm(change).submitForm();
  expect(toast.value?.text).toBe(translate(text));
  expect(addForm).not.toHaveBeenCalled();
});

test("a failed form can be sent again; an accepted one can't, and its popup follows after 500 ms", async () => {
  vi.mocked(addForm).mockRejectedValueOnce({ code: 500 });
  const { submitForm, showSuccessPopup } = filledForm();
  // The first tap fails, the second is accepted, and the third stops at `isSent`, which leaves two
  // requests.
  for (let taps = 0; taps < 3; taps += 1) await submitForm();
  expect(addForm).toHaveBeenCalledTimes(2);
  // The route passes ids as text: "undefined" becomes NaN and then null, and "7" becomes the
  // number 7.
  expect(vi.mocked(addForm).mock.lastCall![0]).toMatchObject({
    type: "tender",
    topicId: null,
    projectId: 7,
    status: "pending",
    address: "",
  });
  expect(showSuccessPopup.value).toBe(false);
  vi.advanceTimersByTime(500);
  expect(showSuccessPopup.value).toBe(true);
});
