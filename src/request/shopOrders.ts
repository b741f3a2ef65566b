/*
 * Reads and changes the user's shop orders. Creating, updating and cancelling each pass a
 * `findOut`, which reads orders back when the answer was lost and so tells whether the work was
 * done.
 */
import type { Id, InputOf } from "@api/operation";
import { type NewShopOrder, orderStates, shopOrderApi } from "@api/shopOrders";
import { showsSent } from "@/utils/showsSent";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";

const calls = callsOf(shopOrderApi);

export const { getOrderStatusTabs, getMyShopOrders, getShopOrder } = calls;

export function createShopOrder(order: NewShopOrder) {
  // The rest of an item is the server's to say.
  const orderItems = order.orderItems.map(({ productSkuId, productQuantity }) => ({ productSkuId, productQuantity }));
  // Only the search uses the trimmed items; the request itself carries the order as it was given.
  const findOut = findAdded(getMyShopOrders, { ...order, orderItems }, ({ orderId }) => ({ data: { orderId } }));
  return calls.createShopOrder(order, { findOut });
}

export const updateShopOrder = (change: InputOf<typeof shopOrderApi.updateShopOrder>) =>
  calls.updateShopOrder(change, {
    async findOut() {
      const { data } = await getShopOrder({ orderId: change.orderId }, look);
      // Throwing means that nobody can tell, so a missing address isn't mistaken for an update
      // that never happened.
      if ("addressId" in change && !data.addressId) throw new Error("The order doesn't name its address");
      return showsSent(data, change);
    },
  });

export const cancelShopOrder = (orderId: Id) =>
  calls.cancelShopOrder(
    { orderId },
    { findOut: async () => (await getShopOrder({ orderId }, look)).data.orderStatus === orderStates.closed },
  );
