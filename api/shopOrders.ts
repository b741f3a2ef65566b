import { type Data, type Id, type Paging, type Rows, get, post, put } from "./operation";

/** The codes of `orderStatus`. */
export const orderStates = { unpaid: 1, paid: 2, shipped: 3, received: 4, closed: 5, invalid: 6, reviewed: 7 } as const;

/** The codes of `payType`, by payment channel. */
export const payTypes = { alipay: 1, wxpay: 2, paypal: 4 } as const;

export interface NewOrderItem {
  productId: Id;
  productSkuId: Id;
  productQuantity: number;
  /** Of one piece, in yuan. */
  productPrice: number | string;
  productName: string;
  productPic: string;
  productSkuCode: string;
  productCategoryId: Id;
}

export interface OrderItem extends NewOrderItem {
  id: Id;
}

export interface NewShopOrder {
  userId: Id;
  addressId: Id;
  payType: number;
  /** In yuan, as the user saw it. The server refuses amounts that differ from its own. */
  totalAmount: number;
  payAmount: number;
  orderStatus: number;
  orderItems: NewOrderItem[];
}

export interface ShopOrder extends NewShopOrder {
  orderId: Id;
  /** The number that the user sees. */
  orderSn: string;
  orderItems: OrderItem[];
  payNo?: string;
  /** Local time, as "2026-12-26 11:30:00". */
  paymentDeadline?: string;
  createdTime: string;
  recipientName: string;
  addressPhone: string;
  street: string;
  deliveryCompany?: string;
  deliverySn?: string;
}

export const shopOrderApi = {
  createShopOrder: post("/product/order", "once").takes<NewShopOrder>().answers<Data<{ orderId: Id }>>(),
  /** The tabs of the order list; `dictValue` is a state's code. */
  getOrderStatusTabs: get("/system/dict/data/type/order_status/1", "reads").answers<Data<{ dictLabel: string; dictValue: string }[]>>(),
  getMyShopOrders: get("/product/order/app/my-orders", "reads").takes<Paging & { orderStatus?: string }>().answers<Rows<ShopOrder>>(),
  getShopOrder: get("/product/order/:orderId", "reads").answers<Data<ShopOrder>>(),
  /** A shipped order can be set to received; the address can change until it is shipped. */
  updateShopOrder: put("/product/order", "remembered").takes<{ orderId: Id; orderStatus: number } | { orderId: Id; addressId: Id }>(),
  /** Closes an unpaid order. One that is closed already stays so, without a refusal. */
  cancelShopOrder: put("/product/order/cancel/:orderId", "remembered"),
};
