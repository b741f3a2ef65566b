import { type Operations, refuse } from "../operation";
import { collection } from "../records";

interface PointChange {
  changeId: number;
  userId: number;
  /** Negative when they were spent. */
  points: number;
  /** What they were for: a text of the app, or the code of a task. */
  description: string;
  at: number;
}

const changes = collection<PointChange>("pointChanges", "changeId");

/** Enough to try a first song before anything is earned. */
const welcomePoints = 300;
const rewards = new Map([
  ["LISTEN_SONG", 20],
  ["SHARE", 10],
]);

export const balanceOf = (userId: number) =>
  changes.filter((change) => change.userId === userId).reduce((sum, { points }) => sum + points, welcomePoints);

const sameDay = (a: number, b: number) => new Date(a).toDateString() === new Date(b).toDateString();

/** The points that listeners earn by tasks and spend on creations. */
export const points: Operations = {
  "GET /points/selectUserPoints": (call) => ({ data: { availablePoints: balanceOf(call.requireUser().userId) } }),

  "POST /points/changeUserPoints": (call) => {
    const { userId } = call.requireUser();
    const spent = Number(call.body.points);
    if (!(spent > 0) || call.body.changeType !== 2) refuse("Only a positive number of points can be spent", "积分数量无效", call);
    if (spent > balanceOf(userId)) refuse("You don't have enough points", "积分不足", call);
    changes.add({ userId, points: -spent, description: String(call.body.description ?? ""), at: Date.now() });
  },

  "POST /tasks/complete": (call) => {
    const { userId } = call.requireUser();
    const task = String(call.body.taskCode);
    const reward = rewards.get(task);
    if (!reward) refuse("There is no such task", "任务不存在", call);
    const isReward = (change: PointChange) => change.userId === userId && change.points > 0 && change.description === task;
    if (changes.find((change) => isReward(change) && sameDay(change.at, Date.now()))) {
      refuse("You have done this task today", "今日任务已完成", call);
    }
    changes.add({ userId, points: reward, description: task, at: Date.now() });
    return { msg: call.locale === "en" ? "Points received" : "积分领取成功" };
  },
};
