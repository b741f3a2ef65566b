/*
 * Supplies the tasks that users can do for points, with their wording and rewards.
 */
import type { Task } from "@api/tasks";

/**
 * `taskCode` identifies a task when it is completed. `dailySignIn` relies on `SIGN_IN`, so that
 * code has to change in both places.
 */
export const tasks: Task[] = [
  {
    taskCode: "SIGN_IN",
    taskName: "每日签到",
    taskNameEn: "Daily check-in",
    description: "每天来打个招呼",
    descriptionEn: "Say hello once a day",
    taskIcon: "/media/rewards/calendar.png",
    rewardPoints: 10,
  },
  {
    taskCode: "LISTEN_SONG",
    taskName: "今日听歌",
    taskNameEn: "Listen to music",
    description: "今天听歌满 30 秒",
    descriptionEn: "Half a minute is enough",
    taskIcon: "/media/rewards/headphones.png",
    rewardPoints: 20,
  },
  {
    taskCode: "SHARE",
    taskName: "分享给好友",
    taskNameEn: "Tell a friend",
    description: "把好音乐推荐给朋友",
    descriptionEn: "Pass VornelMusic on",
    taskIcon: "/media/rewards/plane.png",
    rewardPoints: 10,
  },
];
