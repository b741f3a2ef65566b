import { type NewCustomOrder, customOrderApi } from "@api/customOrders";
import { callsOf } from "./calls";

const calls = callsOf(customOrderApi);

export const { getDealerList, getCustomOrderCount, getMyCustomOrders, getCustomOrder, getOrderDesign } = calls;

/** No retries: when only the reply was lost, each one would create another order. */
export const saveCustomOrder = (order: NewCustomOrder) => calls.saveCustomOrder(order);
