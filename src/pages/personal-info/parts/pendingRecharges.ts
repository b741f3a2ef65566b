import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { isRefusal } from "@/request";
import { addPaidPoints, verifyReceipt } from "@/request/payment";
import { type PaymentState, checkPayment } from "@/services/payment";
import { cachedBalance, loadUserPoint, mirrorReward } from "@/services/userPoints";
import { type PendingRecharge, storage } from "@/storage";

/** A recharge is stored from its payment sheet until the server has credited or refused it, so that no failure loses the money. */

const keyOf = ({ proof }: PendingRecharge) => ("receiptData" in proof ? proof.receiptData : proof.paymentId);
const stored = () => storage.get("pendingRecharges") || [];
/** Another version of the app may have stored others. They stay, and don't hold up these. */
const isReadable = (recharge: PendingRecharge | null) => Boolean(recharge?.proof);
const others = (recharge: PendingRecharge) => stored().filter((other) => !isReadable(other) || keyOf(other) !== keyOf(recharge));
const isOwn = ({ userId }: PendingRecharge) => userId === storage.get("user-id");

/** The keys of the recharges that are being sent; a page that opens meanwhile leaves them alone. */
const underWay = new Set<string>();

async function confirm(proof: PendingRecharge["proof"]): Promise<PaymentState> {
  if ("receiptData" in proof) return { state: "paid", outTradeNo: (await verifyReceipt(proof)).data.payNo };
  return proof.outTradeNo ? { state: "paid", outTradeNo: proof.outTradeNo } : checkPayment(proof);
}

/** Returns whether the points were credited. Success and failure have been shown by then. */
async function send(recharge: PendingRecharge): Promise<boolean> {
  const { proof, pointsToAdd } = recharge;
  if (!isOwn(recharge) || underWay.has(keyOf(recharge))) return false;
  underWay.add(keyOf(recharge));
  try {
    const payment = await confirm(proof);
    if (payment.state === "closed") forgetRecharge(recharge);
    if (payment.state !== "paid") return false;
    const balance = cachedBalance();
    await addPaidPoints({ outTradeNo: payment.outTradeNo, pointsToAdd });
    forgetRecharge(recharge);
    if (isOwn(recharge)) mirrorReward(pointsToAdd, balance);
    showToast(translate("other.rechargeSuccess"));
    return true;
  } catch (reason) {
    // After a change of user, the refusal was meant for the wrong token.
    if (isRefusal(reason) && isOwn(recharge)) {
      forgetRecharge(recharge);
      // The points may have been credited before the app was closed.
      void loadUserPoint();
    }
    return false;
  } finally {
    underWay.delete(keyOf(recharge));
  }
}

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
