import { activitiesApi, prizeStates } from "@api/activities";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";

const calls = callsOf(activitiesApi);

export const { getActivityList, getVenueActivity, getStageWinners, getMyCodes, checkSignIn, getShareText, getMyVenuePrizes } = calls;

export const getVenueCode = (activityId: Id) =>
  calls.getVenueCode({ activityId }, { findOut: doneWhen(async () => !(await checkSignIn({ activityId })).data.canSignIn) });

const hasReached = (id: Id, ...states: number[]) =>
  doneWhen(async () => {
    const { data } = await getMyVenuePrizes();
    return data.some(({ recordId, shippingStatus }) => String(recordId) === String(id) && states.includes(shippingStatus));
  });

export const redeemPrize = (recordId: Id, addressId: Id) =>
  calls.redeemPrize(
    { recordId, addressId },
    { findOut: hasReached(recordId, prizeStates.toShip, prizeStates.shipping, prizeStates.redeemed) },
  );
export const confirmPrizeReceipt = (recordId: Id) =>
  calls.confirmPrizeReceipt({ recordId }, { findOut: hasReached(recordId, prizeStates.redeemed) });
