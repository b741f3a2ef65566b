import { shopOrderApi } from "@api/shopOrders";
import { callsOf } from "./calls";

export const { createShopOrder, getOrderStatusTabs, getMyShopOrders, getShopOrder, updateShopOrder, cancelShopOrder } =
  callsOf(shopOrderApi);
