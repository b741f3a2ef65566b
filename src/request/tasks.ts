/*
 * Reads the user's tasks and completes them, the daily sign-in included. When the answer is lost,
 * `checkTask` is asked whether the task is already done.
 */
import type { InputOf } from "@api/operation";
import { tasksApi } from "@api/tasks";
import { callsOf, look } from "./calls";

const calls = callsOf(tasksApi);

export const { getTasks, checkTask } = calls;

const isDoneToday = (taskCode: string) => async () => (await checkTask({ taskCode }, look)).data;

export const completeTask = (task: InputOf<typeof tasksApi.completeTask>) =>
  calls.completeTask(task, { findOut: isDoneToday(task.taskCode) });
export const dailySignIn = () => calls.dailySignIn({}, { findOut: isDoneToday("SIGN_IN") });
