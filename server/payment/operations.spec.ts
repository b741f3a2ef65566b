/*
 * Checks the payment rules by calling the API as two users, and plays the payer by posting to the
 * outside payment service. The usual path is to create an order, pay it under the service's id and
 * then claim the points under the trade number. Receipts from the phone's store skip the middle
 * step, since they are paid already.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { outside } from "../outside";
import { packageOf } from "../points/goods";
import { ApiClient } from "../testing";

let anna: ApiClient;
let ben: ApiClient;

// The records are opened before the users are made, and each test gets its own pair of clients.
beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

/**
 * The title matters: the server finds the package by it when points are claimed, here 300 points
 * for 27 yuan.
 */
const order = { body: "购买积分-300积分", totalAmount: 27, orderType: 3 };
const pay = (serviceId: string) => outside.request(`/payments/${serviceId}`, { method: "POST" });

test("paid points are credited once, to the payer alone, and never more than were bought", async () => {
  const balance = async () => (await anna.call("GET /points/selectUserPoints")).data.availablePoints;
  const start = await balance();
  const { payNo, data } = await anna.call("POST /pay/wx/createOrder", order);
  const credit = { outTradeNo: payNo, pointsToAdd: 300 };
  // Claiming before the payment is refused and leaves the order open, as the same claim succeeds
  // further down.
  expect((await anna.call("POST /pay/addPoints", credit)).code).not.toBe(200);
  expect((await anna.call(`GET /pay/wx/status/${payNo}`)).data.paymentStatus).toBe(10);

  await pay(data.prepayid);
  expect((await anna.call(`GET /pay/wx/status/${payNo}`)).data).toEqual({ paymentStatus: 20, outTradeNo: payNo });
  expect((await ben.call(`GET /pay/wx/status/${payNo}`)).code).not.toBe(200);
  expect((await ben.call("POST /pay/addPoints", credit)).code).not.toBe(200);
  expect((await anna.call("POST /pay/addPoints", { ...credit, pointsToAdd: 1500 })).code).not.toBe(200);
  expect((await anna.call("POST /pay/addPoints", credit)).code).toBe(200);
  // The repeated claim's answer isn't looked at; the balance below shows that 300 points were
  // added and not 600.
  await anna.call("POST /pay/addPoints", credit);
  expect(await balance()).toBe(start + 300);
});

test("the price of points is the server's", async () => {
  expect((await anna.call("POST /pay/wx/createOrder", { ...order, totalAmount: 0.01 })).code).not.toBe(200);
  // 27 is the price in yuan, so an order in dollars refuses it.
  expect((await anna.call("POST /paypal/createOrder", { subject: order.body, totalAmount: 27, orderType: 3 })).code).not.toBe(200);
});

test("PayPal's money is captured only after the payer has agreed", async () => {
  const { data } = await anna.call("POST /paypal/createOrder", {
    subject: order.body,
    totalAmount: packageOf(order.body)!.dollars,
    orderType: 3,
  });
  const capture = () => anna.call("POST /paypal/captureOrder", { paypalOrderId: data.paypalOrderId });
  // Capturing doesn't move the money itself. It reports whether the payer's sheet has paid, so the
  // same call gives a different status after the payment.
  expect((await capture()).data.status).toBe("PENDING");
  await pay(data.paypalOrderId);
  expect((await capture()).data.status).toBe("COMPLETED");
});

test("a store's receipt becomes one paid order, for the product that was sold and the user who first hands it in", async () => {
  const productId = "vornel.points.100";
  const { receipt } = await (await outside.request(`/app-store/purchases/${productId}`, { method: "POST" })).json();
  // The subject claims 1500 points for a receipt of 100. The server takes the title from the
  // product sold, which is why the claim for 1500 fails at the end and the one for 100 succeeds.
  const verify = (user: ApiClient, change = {}) =>
    user.call("POST /pay/iap/verifyReceipt", { receiptData: receipt, productId, orderType: 3, subject: "购买积分-1500积分", ...change });
  expect((await verify(anna, { receiptData: "forged" })).code).toBe(500);
  expect((await verify(anna, { productId: "vornel.points.1500" })).code).toBe(500);

  const { payNo } = (await verify(anna)).data;
  expect((await verify(anna)).data.payNo).toBe(payNo);
  // The receipt is tied to Anna's payment by now, so Ben is refused.
  expect((await verify(ben)).code).toBe(500);
  expect((await anna.call("POST /pay/addPoints", { outTradeNo: payNo, pointsToAdd: 1500 })).code).toBe(500);
  expect((await anna.call("POST /pay/addPoints", { outTradeNo: payNo, pointsToAdd: 100 })).code).toBe(200);
});
