/*
 * Turns the activity operations into request functions and adds, for the venue code and the prize
 * receipt, a way to find out after a lost answer whether the call took effect. Both look-ups read
 * the server's present state with `look`.
 */
import { activitiesApi, prizeStates, stageStates } from "@api/activities";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";

const calls = callsOf(activitiesApi);

export const { getActivityList, getVenueActivity, getStageWinners, getMyCodes, checkSignIn, getShareText, getMyVenuePrizes } = calls;

async function hasSignedIn(activityId: Id) {
  // Still being allowed to sign in shows that the lost call did nothing.
  if ((await checkSignIn({ activityId }, look)).data.canSignIn) return false;
  const { stages } = (await getVenueActivity({ activityId }, look)).data;
  // `canSignIn` is false after a sign-in but also after the event, so only a stage still pending
  // makes it proof.
  if (stages.some(({ status }) => status === stageStates.pending)) return true;
  throw new Error("The event is over, and then nobody can sign in");
}

export const getVenueCode = (activityId: Id) => calls.getVenueCode({ activityId }, { findOut: () => hasSignedIn(activityId) });

/** No prize tells to which address it goes, so a lost answer stays unknown. */
export const redeemPrize = (recordId: Id, addressId: Id) => calls.redeemPrize({ recordId, addressId });

async function isReceived(id: Id) {
  const { data } = await getMyVenuePrizes({}, look);
  // Both ids become text first, so 7 and "7" match.
  return data.some(({ recordId, shippingStatus }) => String(recordId) === String(id) && shippingStatus === prizeStates.redeemed);
}

export const confirmPrizeReceipt = (recordId: Id) => calls.confirmPrizeReceipt({ recordId }, { findOut: () => isReceived(recordId) });
