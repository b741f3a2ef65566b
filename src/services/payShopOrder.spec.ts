/*
 * Checks what is known about an order's money after various payment attempts, and when a new
 * attempt is allowed. The mocked server numbers its orders from 0, and that number picks the entry
 * of states that later decides the payment's status. Payments are remembered in storage between
 * attempts, so each test starts by removing them.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { paymentSheet } from "@/kit/payment";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { checkShopPayments, payShopOrder } from "./payShopOrder";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));

type State = "open" | "paid" | "closed" | "unanswered";
const statusCodes: Record<string, number> = { open: 10, paid: 20, closed: 30 };

let states: State[];

beforeEach(() => {
  vi.useFakeTimers();
  storage.remove("shopPayments");
  let count = 0;
  vi.mocked(apiRequest)
    .mockReset()
    .mockImplementation(async ({ url }) => {
      if (url.endsWith("createOrder")) return { code: 200, payNo: `${count++}`, data: {} } as never;
      const state = states[Number(url.split("/").at(-1))]!;
      // A failed status request has to leave the money open, not closed, as it may have arrived.
      if (state === "unanswered") throw new Error("offline");
      return { code: 200, data: { paymentStatus: statusCodes[state], outTradeNo: "T" } } as never;
    });
});
afterEach(() => void vi.useRealTimers());

const sheets = {
  cancelled: () => Promise.reject(new Error("cancelled")),
  agreed: async () => ({}),
  "never answered": () => new Promise<never>(() => undefined),
};

// One paid attempt outweighs the rest, and one open attempt outweighs closed ones. In the row that
// ends as paid, the second call finds the first payment paid and returns before it opens a sheet.
// In the last row the list is cut from its front, so the newest, unanswered attempt still counts.
test.each<[outcome: string, attempts: [keyof typeof sheets, State][]]>([
  ["closed", []],
  ["closed", [["cancelled", "open"]]],
  ["open", [["never answered", "open"]]],
  ["open", [["agreed", "unanswered"]]],
  // prettier-ignore
  ["open", [["agreed", "open"], ["cancelled", "open"]]],
  // prettier-ignore
  ["paid", [["never answered", "paid"], ["agreed", "open"]]],
  ["closed", [["agreed", "closed"]]],
  // Ten are remembered.
  ["open", [...Array<[keyof typeof sheets, State]>(10).fill(["agreed", "closed"]), ["agreed", "unanswered"]]],
])("the money is %s after the attempts %j", async (outcome, attempts) => {
  states = attempts.map(([, state]) => state);
  for (const [sheet] of attempts) {
    paymentSheet.install({ request: sheets[sheet] });
    // Not awaited, because a sheet that is never answered would block the test.
    void payShopOrder({ orderId: 7, payType: 2, payAmount: 9 }, () => true);
    await vi.advanceTimersByTimeAsync(10_000);
  }
  // The text "7" must find payments stored under the number 7, and an order without payments is
  // closed.
  expect([await checkShopPayments("7"), await checkShopPayments(8)]).toEqual([outcome, "closed"]);
});

test("an order whose money arrived unconfirmed isn't paid again", async () => {
  const request = vi.fn(sheets.agreed);
  paymentSheet.install({ request });
  const pay = async () => {
    const isPaid = payShopOrder({ orderId: 7, payType: 2, payAmount: 9 }, () => true);
    await vi.advanceTimersByTimeAsync(10_000);
    return isPaid;
  };
  states = ["unanswered"];
  expect(await pay()).toBe(false);
  states = ["paid"];
  expect(await pay()).toBe(true);
  expect(request).toHaveBeenCalledOnce();
});

test("nothing is ordered once the user has left the mask while an earlier payment is asked about", async () => {
  storage.set("shopPayments", [{ payType: "wxpay", paymentId: "0", orderId: 7 }]);
  states = ["open"];
  expect(await payShopOrder({ orderId: 7, payType: 2, payAmount: 9 }, () => false)).toBe(false);
  // The single request is the status check of the stored payment; createOrder would be a second
  // one.
  expect(apiRequest).toHaveBeenCalledOnce();
});
