import { type NewCustomOrder, customOrderApi } from "@api/customOrders";
import { callsOf } from "./calls";
import { newRecords } from "./newRecords";

const calls = callsOf(customOrderApi);

export const { getDealerList, getCustomOrderCount, getMyCustomOrders, getCustomOrder, getOrderDesign } = calls;

export async function saveCustomOrder(order: NewCustomOrder) {
  const findNew = await newRecords(
    async () => (await getMyCustomOrders()).rows,
    ({ orderId }) => orderId,
  );
  return calls.saveCustomOrder(order, {
    async findOut() {
      const saved = await findNew(({ module }) => module === order.module);
      return saved && { data: saved.orderId };
    },
  });
}
