import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { isRefusal } from "@/request";
import { addPaidPoints, verifyReceipt } from "@/request/payment";
import type { ApiReply } from "@/request/types";
import { type PaymentState, checkPayment } from "@/services/payment";
import { loadUserPoint, prepareReward } from "@/services/userPoints";
import { type PendingRecharge, isCurrentUser, storage } from "@/storage";

/**
 * A recharge is stored from its payment sheet until the server has credited or refused it, so that no failure loses the money.
 * The server credits each payment once, so it can always be sent again.
 */

const keyOf = ({ proof }: PendingRecharge) => ("receiptData" in proof ? proof.receiptData : proof.paymentId);
/** Another version of the app may have stored others. They stay, and don't hold up these. */
const stored = () => [storage.get("pendingRecharges") || []].flat();
const isReadable = (recharge: PendingRecharge | null) => Boolean(recharge?.proof);
const others = (recharge: PendingRecharge) => stored().filter((other) => !isReadable(other) || keyOf(other) !== keyOf(recharge));

/** The keys of the recharges that are being sent; a page that opens meanwhile leaves them alone. */
const underWay = new Set<string>();

async function confirm({ proof, outTradeNo }: PendingRecharge): Promise<PaymentState> {
  if (outTradeNo) return { state: "paid", outTradeNo };
  if ("receiptData" in proof) return { state: "paid", outTradeNo: (await verifyReceipt(proof, { isSilent: true })).data.payNo };
  return proof.outTradeNo ? { state: "paid", outTradeNo: proof.outTradeNo } : checkPayment(proof);
}

/** Returns whether the points were credited to the user who is still here. Success and failure have been shown by then. */
async function send(recharge: PendingRecharge): Promise<boolean> {
  const { proof, pointsToAdd, userId, outTradeNo } = recharge;
  if (!isCurrentUser(userId) || underWay.has(keyOf(recharge))) return false;
  underWay.add(keyOf(recharge));
  let isPaid = "receiptData" in proof || Boolean(proof.outTradeNo);
  try {
    const payment = await confirm(recharge);
    if (payment.state === "closed") forgetRecharge(recharge);
    // The next user's token would credit nobody.
    if (payment.state !== "paid" || !isCurrentUser(userId)) return false;
    isPaid = true;
    keepRecharge({ ...recharge, outTradeNo: payment.outTradeNo });
    const showReward = prepareReward();
    await addPaidPoints({ outTradeNo: payment.outTradeNo, pointsToAdd }, { isSilent: true });
    forgetRecharge(recharge);
    // The next user has bought nothing.
    if (!isCurrentUser(userId)) return false;
    showReward(pointsToAdd);
    showToast(translate("other.rechargeSuccess"));
    return true;
  } catch (reason) {
    const { code, msg } = Object(reason) as Partial<ApiReply>;
    // A repeat may be refused because the points have been credited.
    if (code) void loadUserPoint();
    if (isPaid && isRefusal(reason)) {
      forgetRecharge(recharge);
      if (msg && !outTradeNo) showToast(msg);
    } else if (isPaid && isCurrentUser(userId)) {
      // Not that the network has failed: whoever tries again pays twice.
      showToast(translate("other.pointsWillFollow"));
    }
    return false;
  } finally {
    underWay.delete(keyOf(recharge));
  }
}

/** False once the points have come, or never will. Another page or browser tab may have seen to that, and told the user. */
export const isPending = (recharge: PendingRecharge) => others(recharge).length < stored().length;

export function keepRecharge(recharge: PendingRecharge) {
  storage.set("pendingRecharges", [...others(recharge), recharge]);
}

export function forgetRecharge(recharge: PendingRecharge) {
  storage.set("pendingRecharges", others(recharge));
}

/** Stores and sends a recharge that has just been paid. Returns whether it was credited. */
export function creditRecharge(recharge: PendingRecharge): Promise<boolean> {
  keepRecharge(recharge);
  return send(recharge);
}

/** Sends again what the logged-in user has paid for and not received. */
export async function resendPendingRecharges() {
  await Promise.all(stored().filter(isReadable).map(send));
}
