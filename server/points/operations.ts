import { type Operations, refuse, text } from "../core/operation";
import { collection } from "../core/records";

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

const balanceOf = (userId: number) =>
  changes.filter((change) => change.userId === userId).reduce((sum, { points }) => sum + points, welcomePoints);

/** Gives points for what the description names, or takes them when they are negative. */
export const addPoints = (userId: number, points: number, description: string) =>
  changes.add({ userId, points, description, at: Date.now() });

/** Whether the user has earned points for this today. */
export function earnedToday(userId: number | undefined, description: string): boolean {
  const today = new Date().toDateString();
  const isReward = (change: PointChange) => change.userId === userId && change.points > 0 && change.description === description;
  return changes.filter(isReward).some((change) => new Date(change.at).toDateString() === today);
}

/** The balance, and what creations take from it. */
export const pointOperations: Operations = {
  "GET /points/selectUserPoints": (call) => ({ data: { availablePoints: balanceOf(call.requireUser().userId) } }),

  "POST /points/changeUserPoints": (call) => {
    const { userId } = call.requireUser();
    const spent = Number(call.body.points);
    if (!(spent > 0 && spent < Infinity) || call.body.changeType !== 2)
      refuse("Only a positive number of points can be spent", "积分数量无效", call);
    if (spent > balanceOf(userId)) refuse("You don't have enough points", "积分不足", call);
    addPoints(userId, -spent, text(call.body.description));
  },
};
