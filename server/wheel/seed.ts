import dayjs from "dayjs";
import type { Wording } from "../core/operation";
import { exampleUser, people } from "../users/seed";

export interface PrizeSeed {
  prizeId: number;
  name: Wording;
  picture: string;
  /** Its share of the draws, relative to the other prizes that are in stock. */
  weight: number;
  /** A prize without a stock is a thank-you. */
  stock?: number;
  /** Credited at once. */
  points?: number;
}

export interface Draw {
  drawId: number;
  userId: number;
  prizeId: number;
  at: number;
}

export const wheel = {
  /** Apart from the ids of the venue events, which share the "/activity" paths. */
  activityId: 10,
  drawsPerDay: 3,
  rules: [
    ["Everybody has three draws a day, and the day's first share earns one more", "每人每天有3次抽奖机会，每日首次分享可额外获得1次"],
    ["Points go to your balance at once", "抽中的积分将立即到账"],
    ["To have a gift sent to you, contact support before the event ends", "实物奖品请在活动结束前联系客服领取"],
  ] satisfies Wording[],
};

const thanks: Wording = ["Next time", "谢谢参与"];

export const prizes: PrizeSeed[] = [
  { prizeId: 1, name: ["Earbuds", "无线耳机"], picture: "earbuds", weight: 2, stock: 10 },
  { prizeId: 2, name: ["20 points", "20积分"], picture: "coin", weight: 30, stock: 2000, points: 20 },
  { prizeId: 3, name: ["Speaker", "桌面音箱"], picture: "speaker", weight: 1, stock: 5 },
  { prizeId: 4, name: thanks, picture: "bird", weight: 20 },
  { prizeId: 5, name: ["Headset", "头戴耳机"], picture: "headphones", weight: 2, stock: 10 },
  { prizeId: 6, name: ["100 points", "100积分"], picture: "coins", weight: 15, stock: 500, points: 100 },
  { prizeId: 7, name: ["Record", "黑胶唱片"], picture: "record", weight: 10, stock: 80 },
  { prizeId: 8, name: thanks, picture: "bird", weight: 20 },
];

const wonByPeople = [2, 7, 6, 4, 1, 2, 6, 5, 8, 7, 2, 3];
const wonByExampleUser = [7, 4, 1];

/** Oldest first, and none of today, so that today's draws are all left. */
export const seededDraws = (): Draw[] =>
  [
    ...wonByExampleUser.map((prizeId) => ({ prizeId, userId: exampleUser.userId })),
    ...wonByPeople.map((prizeId, index) => ({ prizeId, userId: people[index]!.userId })),
  ].map((draw, index) => ({ ...draw, drawId: index + 1, at: dayjs().subtract(3, "day").add(index, "hour").valueOf() }));
