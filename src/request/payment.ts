/*
 * Offers the payment operations as plain calls, with no lookup added for lost answers.
 */
import { paymentApi } from "@api/payment";
import { callsOf } from "./calls";

export const {
  createWxOrder,
  getWxStatus,
  createAlipayOrder,
  getAlipayStatus,
  createPaypalOrder,
  capturePaypalOrder,
  verifyReceipt,
  addPaidPoints,
} = callsOf(paymentApi);
