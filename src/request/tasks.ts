import { tasksApi } from "@api/tasks";
import { callsOf } from "./calls";

export const { getTasks, checkTask, completeTask, dailySignIn } = callsOf(tasksApi);
