import { type ShopOrder, payTypes } from "@api/shopOrders";
import { startPayment } from "./payment";

/** Pays an order through the channel that it names. Every failure has been shown when it returns false. */
export function payShopOrder({ orderId, payType, payAmount }: Pick<ShopOrder, "orderId" | "payType" | "payAmount">): Promise<boolean> {
  const channel = payType === payTypes.alipay ? "alipay" : "wxpay";
  return startPayment(channel, { title: "购买商品", totalAmount: payAmount, orderNo: orderId, orderType: 1 });
}
