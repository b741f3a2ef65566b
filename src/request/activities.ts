import { activitiesApi, prizeStates, stageStates } from "@api/activities";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";

const calls = callsOf(activitiesApi);

export const { getActivityList, getVenueActivity, getStageWinners, getMyCodes, checkSignIn, getShareText, getMyVenuePrizes } = calls;

export const getVenueCode = (activityId: Id) =>
  calls.getVenueCode(
    { activityId },
    {
      async findOut() {
        if ((await checkSignIn({ activityId }, look)).data.canSignIn) return undefined;
        const { stages } = (await getVenueActivity({ activityId }, look)).data;
        // An event that is over lets nobody sign in either.
        if (stages.some(({ status }) => status === stageStates.pending)) return {};
        throw new Error("The event is over");
      },
    },
  );

async function readPrizeState(id: Id) {
  const { data } = await getMyVenuePrizes({}, look);
  return data.find(({ recordId }) => String(recordId) === String(id))?.shippingStatus;
}

export const redeemPrize = (recordId: Id, addressId: Id) =>
  calls.redeemPrize(
    { recordId, addressId },
    {
      async findOut() {
        if ((await readPrizeState(recordId)) === prizeStates.toRedeem) return undefined;
        throw new Error("No prize tells to which address it goes");
      },
    },
  );

export const confirmPrizeReceipt = (recordId: Id) =>
  calls.confirmPrizeReceipt(
    { recordId },
    { findOut: async () => ((await readPrizeState(recordId)) === prizeStates.redeemed ? {} : undefined) },
  );
