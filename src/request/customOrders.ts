import { type NewCustomOrder, customOrderApi } from "@api/customOrders";
import { getAddressList } from "./addresses";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";
import type { LostCall } from "./types";

const calls = callsOf(customOrderApi);

export const { getDealerList, getCustomOrderCount, getMyCustomOrders, getCustomOrder, getOrderDesign } = calls;

/** The list itself needn't show the phone number, the address and the time. */
async function readNewest() {
  const { rows } = await getMyCustomOrders({ pageNum: 1, pageSize: 3 }, look);
  const parts = rows.map(({ orderId }) => Promise.all([getCustomOrder({ orderId }, look), getOrderDesign({ orderId }, look)]));
  return (await Promise.all(parts)).map(([order, design]) => ({ ...order.data, ...design.data }));
}

/** Nothing shows the remark, and the server has translated the texts of the options. */
async function findSaved({ addId, deId, spuId, customDetail, countPrice, module }: NewCustomOrder, call: LostCall) {
  const [addresses, dealers] = await Promise.all([getAddressList({}, look), getDealerList({}, look)]);
  const { recipientName, province, city, district, street } = addresses.data!.find((address) => String(address.addId) === String(addId))!;
  const { deName } = dealers.rows.find((dealer) => String(dealer.deId) === String(deId))!;
  const options = customDetail.map(({ optionId }) => ({ optionId }));
  const sent = { spuId, customDetail: options, totalPrice: countPrice, module, deName, recipientName, province, city, district, street };
  const find = findAdded(
    readNewest,
    sent,
    ({ orderId }) => ({ data: orderId }),
    ({ createTime }) => createTime,
  );
  return find(call);
}

export const saveCustomOrder = (order: NewCustomOrder) => calls.saveCustomOrder(order, { findOut: (call) => findSaved(order, call) });
