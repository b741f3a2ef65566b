import { type NewShopOrder, shopOrderApi } from "@api/shopOrders";
import { callsOf } from "./calls";

const calls = callsOf(shopOrderApi);

export const { getOrderStatusTabs, getMyShopOrders, getShopOrder, updateShopOrder, cancelShopOrder } = calls;

/** No retries: when only the reply was lost, each one would create another order. */
export const createShopOrder = (order: NewShopOrder) => calls.createShopOrder(order);
