/*
 * Answers the app's shop order requests: placing an order, listing and showing the user's own,
 * changing address or state, and cancelling. Reads and changes go through the helpers in records,
 * which first apply any deadline that has passed, so a state checked here is already up to date. A
 * new order is validated completely before it is stored, and a refusal ends the call, so a refused
 * request leaves no order behind. Stored orders hold only ids, quantities and prices; titles,
 * pictures and the serial number are worked out again for each answer, in the caller's language.
 */
import dayjs from "dayjs";
import { uniqBy } from "es-toolkit";
import { type ShopOrder, orderStates, payTypes, shopOrderApi } from "@api/shopOrders";
import { ownAddress } from "../addresses/records";
import { implement } from "../core/implement";
import { type Call, localized, page, refuse } from "../core/operation";
import { timeText } from "../core/times";
import { findVariant, skuCodeOf } from "../shop/catalogue";
import { amountOf, currentOrders, orderSnOf, orders, ownOrder, stockOf } from "./records";
import type { Order, OrderLine } from "./types";
import { statusTabs } from "./seed";

/** In ms. */
const timeToPay = 15 * 60_000;

/**
 * Turns a stored order into the app's form. The delivery copy is spread flat into the result, and
 * the deadline is given only while payment is awaited. Without a deliverySn the `&&` leaves the
 * company undefined too.
 */
function shown(order: Order, call: Call): ShopOrder {
  const { orderId, userId, orderStatus, payType, payNo, deliverySn } = order;
  return {
    orderId,
    orderSn: orderSnOf(order),
    userId,
    orderStatus,
    payType,
    payNo,
    totalAmount: amountOf(order),
    payAmount: amountOf(order),
    createdTime: timeText(order.createdAt),
    paymentDeadline: orderStatus === orderStates.unpaid ? timeText(order.payUntil) : undefined,
    ...order.delivery,
    deliverySn,
    deliveryCompany: deliverySn && localized("Wild Goose Express", "鸿雁速运", call),
    orderItems: order.lines.map(({ id, skuId, quantity, price }) => {
      // The `!` relies on ordered variants staying in the catalogue: removing one that an order
      // still refers to would break showing that order.
      const variant = findVariant(skuId)!;
      return {
        id,
        productId: variant.product.id,
        productCategoryId: variant.product.categoryId,
        productSkuId: skuId,
        productSkuCode: skuCodeOf(variant),
        productName: localized(...variant.title, call),
        productPic: variant.gallery[0]!,
        productQuantity: quantity,
        productPrice: price,
      };
    }),
  };
}

/**
 * Goes through the caller's own address book, so the request supplies only an id, and returns new
 * field values rather than a link to the address record.
 */
function deliveryTo(call: Call): Order["delivery"] {
  const { addId, recipientName, phone, street } = ownAddress(call, call.body.addressId);
  return { addressId: addId, recipientName, addressPhone: phone, street };
}

/**
 * The written-out type is needed: TypeScript treats a call as ending the flow only if the function
 * is explicitly declared to return `never`. Without it, `variant` would still count as possibly
 * undefined after the check in linesOf.
 */
const refuseOrder: (call: Call) => never = (call) => refuse("This order is not valid", "订单信息有误", call);

/** Of a line, only the variant and the quantity are the app's to say. */
function linesOf(call: Call): OrderLine[] {
  const { orderItems } = call.body;
  if (!Array.isArray(orderItems) || !orderItems.length) refuseOrder(call);
  const lines = orderItems.map((item, index) => {
    // `?.` lets a null entry reach the check below. Its quantity becomes NaN, which is no integer,
    // so the order is refused instead of the code crashing. A quantity sent as the text "2" is
    // accepted as 2.
    const variant = findVariant(item?.productSkuId);
    const quantity = Number(item?.productQuantity);
    if (!variant || !Number.isInteger(quantity) || quantity < 1) refuseOrder(call);
    const { stock, lockStock } = stockOf(variant);
    // `stock` already leaves out sold pieces but still includes those held by unpaid orders. With
    // stock 7 and lockStock 2, ordering 5 passes and 6 is refused.
    if (quantity > stock - lockStock) refuse("There are not enough in stock", "库存不足", call);
    return { id: index + 1, skuId: variant.id, quantity, price: variant.price };
  });
  // Two lines of one variant would each pass the stock check.
  if (uniqBy(lines, (line) => line.skuId).length < lines.length) refuseOrder(call);
  // The price of each line was taken from the catalogue, so later price changes don't alter the
  // order.
  return lines;
}

export const shopOrderOperations = implement(shopOrderApi, {
  createShopOrder: (call) => {
    const { userId } = call.requireUser();
    const { body } = call;
    // The comparison is strict, so a code sent as text doesn't match a numeric one. The user id
    // below is compared as text and may come in either form.
    const payType = Object.values(payTypes).find((code) => code === body.payType);
    if (String(body.userId) !== String(userId) || !payType) refuseOrder(call);
    const delivery = deliveryTo(call);
    const lines = linesOf(call);
    const amount = amountOf({ lines });
    // The amounts sent by the app are only compared, never stored. Exact comparison works because
    // amountOf adds up in whole cents: three pieces at 0.1 give 0.3, not 0.30000000000000004.
    if (Number(body.totalAmount) !== amount || Number(body.payAmount) !== amount) {
      refuse("The price has changed", "价格已变动，请重新选择", call);
    }
    // In whole seconds, as the app reads the deadline.
    const createdAt = dayjs().startOf("second").valueOf();
    // The deadline counts from the rounded time: an order placed at 12:00:07.640 is stored as
    // 12:00:07 and is open until 12:15:07. From the moment it is added, its pieces count as locked
    // stock.
    const order = { userId, orderStatus: orderStates.unpaid, payType, lines, delivery, createdAt, payUntil: createdAt + timeToPay };
    return { data: { orderId: orders.add(order).orderId } };
  },

  getOrderStatusTabs: (call) => ({
    data: statusTabs.map(([state, label]) => ({ dictLabel: localized(...label, call), dictValue: String(state) })),
  }),

  getMyShopOrders: (call) => {
    const { userId } = call.requireUser();
    const { orderStatus } = call.query;
    // A missing or empty `orderStatus` means all states. Otherwise it must equal the code as text,
    // which is the form getOrderStatusTabs hands out as `dictValue`.
    const mine = currentOrders().filter((order) => order.userId === userId && (!orderStatus || String(order.orderStatus) === orderStatus));
    const { rows, total } = page(mine, call.query);
    return { rows: rows.map((order) => shown(order, call)), total };
  },

  getShopOrder: (call) => ({ data: shown(ownOrder(call, call.params.orderId), call) }),

  // Serves two requests, told apart by whether `orderStatus` is present: without it the delivery
  // address is replaced, with it the only step allowed is from shipped to received.
  updateShopOrder: (call) => {
    const { orderId, orderStatus } = ownOrder(call, call.body.orderId);
    if (call.body.orderStatus === undefined) {
      // Relies on the numeric order of the codes: the address can change only in states up to and
      // including paid.
      if (orderStatus > orderStates.paid) refuse("The address can no longer be changed", "当前订单无法修改地址", call);
      orders.update(orderId, { delivery: deliveryTo(call) });
    } else if (orderStatus === orderStates.shipped && Number(call.body.orderStatus) === orderStates.received) {
      orders.update(orderId, { orderStatus: orderStates.received });
    } else refuse("This order can't be changed that way", "订单状态不允许此操作", call);
  },

  // Closing an unpaid order also frees its locked pieces, since stockOf doesn't count closed
  // orders. Cancelling a closed order succeeds without a change, so a repeated request, or one
  // arriving just after the deadline, gets no error.
  cancelShopOrder: (call) => {
    const { orderId, orderStatus } = ownOrder(call, call.params.orderId);
    if (orderStatus === orderStates.unpaid) orders.update(orderId, { orderStatus: orderStates.closed });
    else if (orderStatus !== orderStates.closed) refuse("This order can no longer be cancelled", "当前订单无法取消", call);
  },
});
