/*
 * Answers the calls about tasks and pays out their points. Signing in is a task like the others,
 * with its code fixed here instead of taken from the body.
 */
import { tasksApi } from "@api/tasks";
import { implement } from "../core/implement";
import { type Call, refuse, localized } from "../core/operation";
import { addPoints, earnedToday } from "../points/records";
import { tasks } from "./seed";

/** Rewards a task, once a day. */
function complete(call: Call, taskCode: unknown) {
  const { userId } = call.requireUser();
  const task = tasks.find((other) => other.taskCode === taskCode);
  if (!task) refuse("There is no such task", "任务不存在", call);
  // Has to come before `addPoints`, which records the points under the same task code that this
  // check looks up.
  if (earnedToday(userId, task.taskCode)) refuse("You have done this task today", "今日任务已完成", call);
  addPoints(userId, task.rewardPoints, task.taskCode);
  return { msg: localized("Points received", "积分领取成功", call) };
}

/** What users can do for points. */
export const taskOperations = implement(tasksApi, {
  getTasks: () => ({ data: tasks }),
  checkTask: ({ visitor, query }) => ({ data: earnedToday(visitor?.userId, query.taskCode ?? "") }),
  completeTask: (call) => complete(call, call.body.taskCode),
  dailySignIn: (call) => complete(call, "SIGN_IN"),
});
