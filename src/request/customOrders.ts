/*
 * Sends the requests for custom orders. Saving one is the delicate call: when its answer is lost,
 * the newest orders are read back in full and compared with what was sent. As a saved order shows
 * names where the request has ids, the dealer and the address are looked up first.
 */
import { pick } from "es-toolkit";
import { type NewCustomOrder, customOrderApi } from "@api/customOrders";
import { inputOptionIds } from "@api/customization";
import type { Paging } from "@api/operation";
import { getAddressList } from "./addresses";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";

const calls = callsOf(customOrderApi);

export const { getDealerList, getCustomOrderCount, getMyCustomOrders, getCustomOrder, getOrderDesign } = calls;

/**
 * The options whose text the user fills in, from all groups in one list.
 */
const filledIn: number[] = Object.values(inputOptionIds).flat();

/** The list itself needn't show the phone number, the address and the time. */
async function getNewest(page: Paging) {
  // The size overrides the caller's, since each row costs two more requests: three rows make seven
  // in all.
  const { rows } = await getMyCustomOrders({ ...page, pageSize: 3 }, look);
  const parts = rows.map(({ orderId }) => Promise.all([getCustomOrder({ orderId }, look), getOrderDesign({ orderId }, look)]));
  // Where both parts have a field of the same name, the design's wins.
  return { rows: (await Promise.all(parts)).map(([order, design]) => ({ ...order.data, ...design.data })) };
}

export const saveCustomOrder = (order: NewCustomOrder) =>
  calls.saveCustomOrder(order, {
    async findOut(call) {
      const [addresses, dealers] = await Promise.all([getAddressList({}, look), getDealerList({}, look)]);
      // The order as the server would show it. Texts of fixed options are left out and only their
      // ids compared; filled-in entries are compared whole. A dealer or address missing from its
      // list makes this throw.
      const sent = {
        ...pick(order, ["spuId", "module"]),
        totalPrice: order.countPrice,
        // The server translates its own texts.
        customDetail: order.customDetail.map((entry) => (filledIn.includes(entry.optionId) ? entry : pick(entry, ["optionId"]))),
        deName: dealers.rows.find(({ deId }) => String(deId) === String(order.deId))!.deName,
        ...pick(
          addresses.data!.find(({ addId }) => String(addId) === String(order.addId))!,
          ["recipientName", "province", "city", "district", "street"],
        ),
      };
      return findAdded(getNewest, sent, ({ orderId }) => ({ data: orderId }))(call);
    },
  });
