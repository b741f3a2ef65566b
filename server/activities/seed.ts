import dayjs from "dayjs";
import { timeText } from "../core/times";

const day = (offset: number) => timeText(dayjs().startOf("day").add(offset, "day"));

/** The prize activities, the current one first. */
export const seededActivities = () => [
  {
    activityId: 1,
    activityName: "深圳听音会现场抽奖",
    activityNameEn: "Shenzhen Listening Day",
    description: "来现场试听新品，签到领取抽奖码",
    descriptionEn: "Try the new earphones, check in, and get your draw code",
    startTime: day(-6),
    endTime: day(24),
  },
  {
    activityId: 2,
    activityName: "冬日音乐市集",
    activityNameEn: "Winter Music Market",
    description: "唱片、手作与暖饮，周末见",
    descriptionEn: "Records, crafts and something warm to drink",
    startTime: day(31),
    endTime: day(45),
  },
  {
    activityId: 3,
    activityName: "秋夜露台演出",
    activityNameEn: "Autumn Terrace Concert",
    description: "感谢每一位到场的朋友",
    descriptionEn: "Thank you to everyone who came",
    startTime: day(-70),
    endTime: day(-62),
  },
];
