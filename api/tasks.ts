import { type Data, get, post } from "./operation";

/** Something that earns points once a day. */
export interface Task {
  taskCode: string;
  taskName: string;
  taskNameEn: string;
  description: string;
  descriptionEn: string;
  /** The address of a picture. */
  taskIcon: string;
  rewardPoints: number;
}

export const tasksApi = {
  getTasks: get("/tasks/list", "reads").answers<Data<Task[]>>(),
  /** Whether the user has done the task today. */
  checkTask: get("/tasks/check", "reads").takes<{ taskCode: string }>().answers<Data<boolean>>(),
  completeTask: post("/tasks/complete", "remembered").takes<{ taskCode: "LISTEN_SONG" | "SHARE" }>(),
  dailySignIn: post("/system/sign/in", "remembered"),
};
