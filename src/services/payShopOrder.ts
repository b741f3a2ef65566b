import { type ShopOrder, payTypes } from "@api/shopOrders";
import { startPayment } from "./payment";

type Bill = Pick<ShopOrder, "orderId" | "payType" | "payAmount">;

/** Pays an order through the channel that it names, with the rules of `startPayment`. */
export function payShopOrder({ orderId, payType, payAmount }: Bill, isWanted: () => boolean): Promise<boolean> {
  const channel = payType === payTypes.alipay ? "alipay" : "wxpay";
  return startPayment(channel, { title: "购买商品", totalAmount: payAmount, orderNo: orderId, orderType: 1, isWanted });
}
