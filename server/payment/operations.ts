/*
 * Opens payments, reports their status and hands out the points bought. The three services share
 * one way to create an order, which compares the app's price with the server's, and differ in
 * currency and in the form of their answers. An order starts unpaid and is settled by the payer's
 * sheet, outside these operations, whereas a store receipt opens a payment that is marked paid at
 * once. Points are then claimed in a separate call, which works once for each payment.
 */
import { paymentApi } from "@api/payment";
import { implement } from "../core/implement";
import { type Call, refuse, requireOwn, text } from "../core/operation";
import { orderTitleOf, packageOf } from "../points/goods";
import { addPoints } from "../points/records";
import { pointPackages } from "../points/seed";
import { priceOf } from "./goods";
import { type Currency, openPayment, paymentAtService, payments, receipts } from "./records";

const pointsOrder = 3;

/** Prepares a payment. The price is the server's, whatever the app says. */
function createOrder(call: Call, title: unknown, currency: Currency) {
  const { userId } = call.requireUser();
  const { totalAmount, orderType, orderNo } = call.body;
  const purchase = {
    userId,
    title: text(title),
    currency,
    orderType: Number(orderType),
    orderNo: typeof orderNo === "number" ? orderNo : text(orderNo) || undefined,
  };
  // No price means that the order type is unknown or its goods give none. The ?? lets a price of 0
  // through to the comparison.
  const amount = priceOf(purchase) ?? refuse("This order can't be paid", "订单信息有误，无法支付", call);
  if (Number(totalAmount) !== amount) refuse("The price has changed", "价格已变动，请重新选择", call);
  return openPayment({ ...purchase, amount });
}

const ownPayment = (call: Call, outTradeNo: unknown) =>
  requireOwn(payments.get(outTradeNo), "There is no such payment", "支付订单不存在", call);

function status(call: Call) {
  const { paid, outTradeNo } = ownPayment(call, call.params.payNo);
  return { data: { paymentStatus: paid ? 20 : 10, outTradeNo } };
}

/** Payments through three services and the phone's own store, and the points that they buy. */
export const paymentOperations = implement(paymentApi, {
  createWxOrder: (call) => {
    const { outTradeNo, serviceId } = createOrder(call, call.body.body, "CNY");
    return { payNo: outTradeNo, data: { prepayid: serviceId } };
  },
  getWxStatus: status,

  createAlipayOrder: (call) => {
    const { outTradeNo, serviceId } = createOrder(call, call.body.subject, "CNY");
    return { data: { outTradeNo, orderString: String(new URLSearchParams({ prepay_id: serviceId })) } };
  },
  getAlipayStatus: status,

  createPaypalOrder: (call) => {
    const { serviceId } = createOrder(call, call.body.subject, "USD");
    return { data: { clientId: "vornel-music", environment: "sandbox", paypalOrderId: serviceId } };
  },
  capturePaypalOrder: (call) => {
    // The app holds only the service's id here, so the trade number is looked up first. An unknown
    // id leaves it undefined.
    const found = paymentAtService(call.body.paypalOrderId);
    const { paid, outTradeNo } = ownPayment(call, found?.outTradeNo);
    return { data: { status: paid ? "COMPLETED" : "PENDING", outTradeNo } };
  },

  // What was bought, and for how much, comes from the store. Handing a receipt in again returns the same payment.
  verifyReceipt: (call) => {
    const { userId } = call.requireUser();
    const sold = receipts.get(call.body.receiptData);
    const bought = pointPackages.find(({ skuCode }) => skuCode === sold?.productId);
    if (!sold || !bought || sold.productId !== call.body.productId) refuse("This receipt isn't valid", "支付凭证无效", call);
    // The first hand-in opens the payment and links it to the receipt; later ones skip this, so a
    // receipt can't yield a second payment.
    if (!sold.outTradeNo) {
      const { amount, currency } = sold;
      const { outTradeNo } = openPayment({ userId, title: orderTitleOf(bought), orderType: pointsOrder, amount, currency });
      payments.update(outTradeNo, { paid: true });
      receipts.update(sold.receipt, { outTradeNo });
    }
    // After a first hand-in this reads the number just written, so it relies on the update
    // changing the same object that was fetched above. The ownership check refuses a receipt that
    // another user handed in first.
    return { data: { payNo: ownPayment(call, sold.outTradeNo).outTradeNo } };
  },

  addPaidPoints: (call) => {
    const { outTradeNo, paid, credited, orderType, title, userId } = ownPayment(call, call.body.outTradeNo);
    // Undefined for a shop order or a title that names no package, and both are refused below.
    const points = orderType === pointsOrder ? packageOf(title)?.points : undefined;
    if (credited) refuse("These points have been credited already", "该订单的积分已到账", call);
    if (!paid || points === undefined || points !== Number(call.body.pointsToAdd)) {
      refuse("These points can't be credited", "积分无法到账，请联系客服", call);
    }
    // Marked before the points are added: if adding them failed, the claim could not be repeated
    // for double points.
    payments.update(outTradeNo, { credited: true });
    addPoints(userId, points, title);
  },
});
