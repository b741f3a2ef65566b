import { type IconName, type IconShape, icons } from "../../src/components/app-icon/icons";
import { type Call, type Operations, refuse, localized } from "../core/operation";
import { addPoints, earnedToday } from "../points/operations";

/** An icon of the app as a picture, for rows that take a picture's address. */
function pictureOf(name: IconName): string {
  const icon: IconShape = icons[name];
  const { line = "", solid = "" } = typeof icon === "string" ? { line: icon } : icon;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-8 -8 40 40"><rect x="-8" y="-8" width="40" height="40" rx="12" fill="#efe9fd"/>
    <g fill="none" stroke="#6a3cdd" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"><path d="${line}"/><path d="${solid}" fill="#6a3cdd"/></g></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

const tasks = [
  {
    taskCode: "SIGN_IN",
    taskName: "每日签到",
    taskNameEn: "Daily check-in",
    description: "每天来打个招呼，领取今日积分",
    descriptionEn: "Say hello once a day",
    taskIcon: pictureOf("calendar"),
    rewardPoints: 10,
  },
  {
    taskCode: "LISTEN_SONG",
    taskName: "今日听歌",
    taskNameEn: "Listen to music",
    description: "今天听歌满 30 秒",
    descriptionEn: "Play half a minute of music today",
    taskIcon: pictureOf("headphones"),
    rewardPoints: 20,
  },
  {
    taskCode: "SHARE",
    taskName: "分享给好友",
    taskNameEn: "Share with a friend",
    description: "把 VornelMusic 分享给朋友",
    descriptionEn: "Tell somebody about VornelMusic",
    taskIcon: pictureOf("share"),
    rewardPoints: 10,
  },
];

/** Rewards a task, once a day. */
function complete(call: Call, taskCode: unknown) {
  const { userId } = call.requireUser();
  const task = tasks.find((other) => other.taskCode === taskCode);
  if (!task) refuse("There is no such task", "任务不存在", call);
  if (earnedToday(userId, task.taskCode)) refuse("You have done this task today", "今日任务已完成", call);
  addPoints(userId, task.rewardPoints, task.taskCode);
  return { msg: localized("Points received", "积分领取成功", call) };
}

/** What listeners can do for points. */
export const taskOperations: Operations = {
  "GET /tasks/list": () => ({ data: tasks }),
  "GET /tasks/check": ({ visitor, query }) => ({ data: earnedToday(visitor?.userId, query.taskCode ?? "") }),
  "POST /tasks/complete": (call) => complete(call, call.body.taskCode),
  "POST /system/sign/in": (call) => complete(call, "SIGN_IN"),
};
