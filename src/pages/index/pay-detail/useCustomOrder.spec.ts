/*
 * Checks the order form's validation, its guard against repeated taps and its handling of an empty
 * reply. The server's function is a mock and the clock is fake, so slow replies and pauses pass in
 * steps that the tests choose.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { DeliveryAddress } from "@api/addresses";
import type { Dealer } from "@api/customOrders";
import { toast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { storage } from "@/storage";
import { useCustomOrder } from "./useCustomOrder";

/**
 * Mocks are moved above the imports, so the object they return has to be hoisted with them.
 */
const server = vi.hoisted(() => ({ saveCustomOrder: vi.fn() }));
vi.mock("@/request/customOrders", () => server);

const design = { spuId: 1, customDetail: [], countPrice: 880 };
const [address, dealer, phone] = [{ addId: 2 } as DeliveryAddress, { deId: 3 } as Dealer, "13912345678"];

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  setActivePinia(createPinia());
  // Has to be stored before the form is opened, since the composable reads the design once, when
  // it is called.
  storage.set("order-param", design);
});
afterEach(() => vi.useRealTimers());

/**
 * Starts with a valid phone number, so a test only passes one in to make it wrong.
 */
function openForm(customPhone = phone) {
  const onOrdered = vi.fn();
  const order = useCustomOrder(onOrdered);
  order.form.customPhone = customPhone;
  return { ...order, onOrdered };
}

// Each case supplies what the one before lacked, so the messages also prove the order of the
// checks.
test.each([
  ["order.selectAddress", undefined, ""],
  ["other.enterCustomizerPhone", address, ""],
  ["other.enterValidCustomizerPhone", address, "123"],
  ["order.selectDistributor", address, phone],
] as const)("the first thing missing is told by %s", async (text, chosenAddress, typed) => {
  await openForm(typed).save(chosenAddress, undefined);
  expect(toast.value?.text).toBe(translate(text));
  expect(server.saveCustomOrder).not.toHaveBeenCalled();
});

test("taps during a slow reply and the second after it send no further order", async () => {
  server.saveCustomOrder.mockImplementation(() => delay(3000).then(() => ({ data: 9 })));
  const { save, onOrdered } = openForm();
  // Eight taps, from 0 to 3500 ms. The reply comes at 3000 and the rest after it ends at 4000, so
  // the callback is still due at each tap and runs in the last step.
  for (let time = 0; time < 4000; time += 500) {
    expect(onOrdered).not.toHaveBeenCalled();
    void save(address, dealer);
    await vi.advanceTimersByTimeAsync(500);
  }
  // The strict comparison would also notice an orderDesc that is present but undefined; an empty
  // remark must leave the key out.
  expect(server.saveCustomOrder.mock.calls).toStrictEqual([[{ ...design, addId: 2, deId: 3, module: phone }]]);
  expect(onOrdered).toHaveBeenCalledOnce();
});

test("a reply without an order is no success, and the form can be sent again", async () => {
  server.saveCustomOrder.mockResolvedValue({ data: "" });
  const { save, form, onOrdered } = openForm();
  await save(address, dealer);
  // Outlasts the pause after a tap, so the second save isn't swallowed.
  await vi.advanceTimersByTimeAsync(2000);
  // A single space counts as a remark and is sent untrimmed. It also marks the second request as
  // different from the first.
  form.remark = " ";
  await save(address, dealer);
  expect(server.saveCustomOrder).toHaveBeenLastCalledWith(expect.objectContaining({ orderDesc: " " }));
  expect(onOrdered).not.toHaveBeenCalled();
});
