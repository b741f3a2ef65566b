import type { InputOf } from "@api/operation";
import { paymentApi } from "@api/payment";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { getUserPoints } from "./points";

const calls = callsOf(paymentApi);

export const { createWxOrder, getWxStatus, createAlipayOrder, getAlipayStatus, createPaypalOrder, capturePaypalOrder, verifyReceipt } =
  calls;

const loadBalance = async () => (await getUserPoints()).data.availablePoints;

/** Only the balance tells whether a lost call has credited the points. */
export async function addPaidPoints(paid: InputOf<typeof paymentApi.addPaidPoints>) {
  // A refusal of this look must not pass for one of the payment: paid points would be given up.
  const before = await loadBalance().catch(() => Number.NaN);
  return calls.addPaidPoints(paid, { findOut: doneWhen(async () => (await loadBalance()) >= before + paid.pointsToAdd) });
}
