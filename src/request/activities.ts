import { activitiesApi } from "@api/activities";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(activitiesApi);

export const {
  getActivityList,
  getVenueActivity,
  getStageWinners,
  getMyCodes,
  checkSignIn,
  getShareText,
  getMyVenuePrizes,
  redeemPrize,
  confirmPrizeReceipt,
} = calls;
export const getVenueCode = (activityId: Id) => calls.getVenueCode({ activityId });
