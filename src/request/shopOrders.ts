import type { Id, InputOf } from "@api/operation";
import { type NewShopOrder, type ShopOrder, orderStates, shopOrderApi } from "@api/shopOrders";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { newRecords } from "./newRecords";

const calls = callsOf(shopOrderApi);

export const { getOrderStatusTabs, getMyShopOrders, getShopOrder } = calls;

const goodsOf = ({ orderItems }: NewShopOrder) =>
  JSON.stringify(orderItems.map(({ productSkuId, productQuantity }) => [String(productSkuId), productQuantity]));

export async function createShopOrder(order: NewShopOrder) {
  const findNew = await newRecords(
    async () => (await getMyShopOrders({ pageNum: 1, pageSize: 10 })).rows,
    ({ orderId }) => orderId,
  );
  return calls.createShopOrder(order, {
    async findOut() {
      // One that has been paid since was found elsewhere: this is another purchase.
      const created = await findNew((other) => other.orderStatus === orderStates.unpaid && goodsOf(other) === goodsOf(order));
      return created && { data: { orderId: created.orderId } };
    },
  });
}

export const updateShopOrder = (change: InputOf<typeof shopOrderApi.updateShopOrder>) =>
  calls.updateShopOrder(change, {
    findOut: doneWhen(async () => {
      const { data } = await getShopOrder({ orderId: change.orderId });
      return Object.entries(change).every(([name, value]) => String(data[name as keyof ShopOrder]) === String(value));
    }),
  });

export const cancelShopOrder = (orderId: Id) =>
  calls.cancelShopOrder(
    { orderId },
    { findOut: doneWhen(async () => (await getShopOrder({ orderId })).data.orderStatus === orderStates.closed) },
  );
