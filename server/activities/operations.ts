import { randomInt } from "node:crypto";
import { activitiesApi } from "@api/activities";
import { implement } from "../core/implement";
import { localized, page, refuse } from "../core/operation";
import { collection } from "../core/records";
import { seededActivities } from "./seed";
import dayjs from "dayjs";

interface LotteryCode {
  code: string;
  activityId: number;
  userId: number;
}

const lotteryCodes = collection<LotteryCode>("lotteryCodes", "code");

function statusOf({ startTime, endTime }: { startTime: string; endTime: string }): string {
  if (dayjs().isBefore(startTime)) return "未开始";
  return dayjs().isAfter(endTime) ? "已结束" : "进行中";
}

/** Events with a prize draw. Checking in at an event earns one lottery code. */
export const activityOperations = implement(activitiesApi, {
  getActivityList: (call) => {
    const { rows, total } = page(seededActivities(), call.query);
    return {
      total,
      rows: rows.map(({ activityNameEn, descriptionEn, ...activity }) => ({
        ...activity,
        activityName: localized(activityNameEn, activity.activityName, call),
        description: localized(descriptionEn, activity.description, call),
        coverImage: `/media/banners/activity-${activity.activityId}.png`,
        statusStr: statusOf(activity),
      })),
    };
  },

  getVenueCode: (call) => {
    const { userId } = call.requireUser();
    const activityId = Number(call.params.activityId);
    if (!seededActivities().some((activity) => activity.activityId === activityId)) refuse("There is no such event", "活动不存在", call);
    const isIn = lotteryCodes.find((code) => code.activityId === activityId && code.userId === userId);
    if (isIn) refuse("You have checked in already", "您已签到过了", call);
    lotteryCodes.add({ code: String(randomInt(10_000_000, 100_000_000)), activityId, userId });
  },
});
