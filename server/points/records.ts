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

export const balanceOf = (userId: number) =>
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
