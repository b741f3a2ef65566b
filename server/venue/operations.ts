/*
 * Hands a signed-in user one random code for each event. The event must be among the seeded
 * activities, and a stored code for the same user and event is what marks the check-in as done.
 */
import { randomInt } from "node:crypto";
import { type Operations, refuse } from "../core/operation";
import { collection } from "../core/records";
import { seededActivities } from "./seed";

interface LotteryCode {
  code: string;
  activityId: number;
  userId: number;
}

const lotteryCodes = collection<LotteryCode>("lotteryCodes", "code");

/** Checking in at an event earns one lottery code. */
export const venueOperations: Operations = {
  "POST /activity/venue/:activityId/getCode": (call) => {
    const { userId } = call.requireUser();
    const activityId = Number(call.params.activityId);
    if (!seededActivities().some((activity) => activity.activityId === activityId)) refuse("There is no such event", "活动不存在", call);
    const isIn = lotteryCodes.find((code) => code.activityId === activityId && code.userId === userId);
    if (isIn) refuse("You have checked in already", "您已签到过了", call);
    // The upper bound is exclusive, so codes run from 10000000 to 99999999 and have eight digits.
    lotteryCodes.add({ code: String(randomInt(10_000_000, 100_000_000)), activityId, userId });
  },
};
