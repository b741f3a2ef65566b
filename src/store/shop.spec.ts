/*
 * Checks the order confirmation from the dialog's answer to the final callback, and that chosen
 * addresses don't outlive a change of user. Dialogs and the order request are mocked, while the
 * session store and storage are real.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { showModal, showToast } from "@/kit/dialogs";
import { updateShopOrder } from "@/request/shopOrders";
import { storage } from "@/storage";
import { shopStore } from "./shop";

vi.mock("@/kit/dialogs");
vi.mock("@/request/shopOrders");

beforeEach(() => {
  vi.resetAllMocks();
  vi.spyOn(console, "warn").mockReturnValue();
  setActivePinia(createPinia());
});

test.each([
  { case: "a cancelled dialog sends nothing", confirms: false, isRefused: false, sent: 0, done: 0 },
  { case: "a refusal is not reported as success", confirms: true, isRefused: true, sent: 1, done: 0 },
  { case: "success is reported once", confirms: true, isRefused: false, sent: 1, done: 1 },
])("confirming receipt: $case", async ({ confirms, isRefused, sent, done }) => {
  // The answer is set at the dialog itself, so the store's own path through askToConfirm is
  // exercised.
  vi.mocked(showModal).mockResolvedValue(confirms);
  // The store catches the refusal, so confirmReceipt still resolves and only the missing toast and
  // callback show it.
  if (isRefused) vi.mocked(updateShopOrder).mockRejectedValue({ code: 500 });
  const onDone = vi.fn();
  await shopStore().confirmReceipt(7, onDone);
  expect(vi.mocked(updateShopOrder).mock.calls).toEqual(sent ? [[{ orderId: 7, orderStatus: 4 }]] : []);
  expect(showToast).toHaveBeenCalledTimes(done);
  expect(onDone).toHaveBeenCalledTimes(done);
});

test("the next user doesn't inherit a chosen address", () => {
  const shop = shopStore();
  shop.addressId = 2;
  // Login fires the session's synchronous watcher, so the address is already null on the next
  // line.
  storage.set("user-id", 5);
  expect(shop.addressId).toBeNull();
});
