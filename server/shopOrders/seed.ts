/*
 * Supplies the status tabs and a set of example orders, all belonging to the user of the first
 * seeded address. The examples are kept as short rows and expanded on call, with ages counted back
 * from that moment and prices taken from the catalogue. They count towards stock like real orders.
 */
import { orderStates, payTypes } from "@api/shopOrders";
import { seededAddresses } from "../addresses/seed";
import { findVariant } from "../shop/catalogue";
import type { Wording } from "../core/operation";
import type { Order } from "./types";

const { unpaid, paid, shipped, received, closed, invalid, reviewed } = orderStates;

/**
 * The order here is the order of the tabs. Invalid has no tab, so such orders show up only in the
 * unfiltered list.
 */
export const statusTabs: [state: number, label: Wording][] = [
  [unpaid, ["To Pay", "待付款"]],
  [paid, ["To Ship", "待发货"]],
  [shipped, ["To Receive", "待收货"]],
  [received, ["To Review", "待评价"]],
  [reviewed, ["Reviewed", "已评价"]],
  [closed, ["Closed", "已关闭"]],
];

const hour = 3_600_000;

/** One order in every state for the example user; its id is its state's code. */
const examples: { state: number; hoursAgo: number; pieces: [skuId: number, quantity: number][] }[] = [
  { state: unpaid, hoursAgo: 0.1, pieces: [[201, 1]] },
  { state: paid, hoursAgo: 5, pieces: [[801, 1]] },
  { state: shipped, hoursAgo: 50, pieces: [[901, 1]] },
  {
    state: received,
    hoursAgo: 170,
    pieces: [
      [701, 1],
      [1102, 3],
    ],
  },
  { state: closed, hoursAgo: 300, pieces: [[401, 1]] },
  { state: invalid, hoursAgo: 500, pieces: [[1201, 2]] },
  { state: reviewed, hoursAgo: 700, pieces: [[101, 1]] },
];

export function seededOrders(): Order[] {
  const { addId, userId, recipientName, phone, street } = seededAddresses[0]!;
  return examples.map(({ state, hoursAgo, pieces }) => {
    // An age of 0.1 hours is six minutes, so with the 23 hours below the unpaid example has 22.9
    // hours left to be paid.
    const createdAt = Date.now() - hoursAgo * hour;
    // Only these states get a delivery number; closed and invalid orders never left the shop. The
    // state's code at its end keeps the numbers distinct.
    const hasLeft = state === shipped || state === received || state === reviewed;
    return {
      orderId: state,
      userId,
      orderStatus: state,
      payType: state % 2 ? payTypes.wxpay : payTypes.alipay,
      lines: pieces.map(([skuId, quantity], index) => ({ id: index + 1, skuId, quantity, price: findVariant(skuId)!.price })),
      delivery: { addressId: addId, recipientName, addressPhone: phone, street },
      createdAt,
      // The unpaid example stays open for a day of trying the app, and the paid one until it is shipped from the panel.
      payUntil: createdAt + 23 * hour,
      deliverySn: hasLeft ? `HY73019428650${state}` : undefined,
    };
  });
}
