/*
 * Describes the events, prizes and rules that the draws start from. Days are offsets from the day
 * of seeding, so the example data has past, running and coming events whenever it is made. Texts
 * are pairs, English first and Chinese second.
 */
import { prizeStates } from "@api/activities";
import type { Wording } from "../core/operation";
import type { ActivityPlan, Prize } from "./types";

/**
 * Sets both the expiry of a win and the number in the rules, counted from the draw and not from
 * when the user sees the prize.
 */
export const daysToRedeem = 30;
/**
 * The distance to an added stage's draw, from the last draw or from today if that is later: a draw
 * on day 5 is followed by one on day 8.
 */
export const daysPerStage = 3;

/** This event never ends: each draw adds a stage. */
export const currentActivityId = 1;

/**
 * Draws are at 20:00 on each of `drawDays`, which must ascend. Days in the past are seeded as
 * drawn: -66, -62, -7, -4 and -1 make five, and each needs its entry in `exampleWins`.
 */
export const activityPlans: ActivityPlan[] = [
  {
    activityId: currentActivityId,
    name: ["Shenzhen Listening Day", "深圳听音会现场抽奖"],
    description: ["Try the new earphones, check in, and get your draw code", "来现场试听新品，签到领取抽奖码"],
    cover: "/media/banners/activity-25.png",
    startDay: -10,
    drawDays: [-7, -4, -1, 2, 5],
  },
  {
    activityId: 2,
    name: ["Winter Music Market", "冬日音乐市集"],
    description: ["Records, crafts and something warm to drink", "唱片、手作与暖饮，周末见"],
    cover: "/media/banners/activity-39.png",
    startDay: 31,
    drawDays: [38, 45],
  },
  {
    activityId: 3,
    name: ["Autumn Terrace Concert", "秋夜露台演出"],
    description: ["Thank you to everyone who came", "感谢每一位到场的朋友"],
    cover: "/media/banners/activity-34.png",
    startDay: -70,
    drawDays: [-66, -62],
  },
];

/**
 * Taken in turn by stage number: stages 1, 2 and 3 get the three in order, and stage 4 starts
 * again, as (4 - 1) % 3 is 0.
 */
const firstPrizes: Prize[] = [
  { name: ["Vornel Hush headphones", "Vornel 静夜 头戴耳机"], pictures: "headphones/violet", count: 1 },
  { name: ["Vornel Hearth speaker", "Vornel 围炉 书架音箱"], pictures: "speaker/sea", count: 1 },
  { name: ["Nightfall Artist Edition earphones", "「暮山」艺术家联名耳机"], pictures: "earphones/amber", count: 1 },
];

/** A stage's prizes, the first prize first. That one changes from stage to stage. */
export const prizesOf = (stageNumber: number): Prize[] => [
  firstPrizes[(stageNumber - 1) % firstPrizes.length]!,
  { name: ["Vornel Petal earbuds", "Vornel 花瓣 轻盈耳机"], pictures: "buds/rose", count: 1 },
  { name: ["Vornel Lantern speaker", "Vornel 提灯 便携音箱"], pictures: "lantern/sage", count: 2 },
];

/** What has become of the example user's prize in each stage that is seeded as drawn, the oldest stage first. */
export const exampleWins = [
  { level: 3, shippingStatus: prizeStates.redeemed },
  { level: 2, shippingStatus: prizeStates.toRedeem },
  { level: 1, shippingStatus: prizeStates.shipping },
  { level: 2, shippingStatus: prizeStates.toShip },
  { level: 1, shippingStatus: prizeStates.toRedeem },
];

export const carrier: Wording = ["Wild Goose Express", "鸿雁速运"];

/**
 * These promises are kept by code elsewhere, such as one check-in and one prize per stage, so
 * change both together.
 */
export const rules: Wording = [
  [
    "1. Check in once in every stage to get a draw code.",
    "2. You get one more code for every new user who registers with your invitation.",
    "3. A code counts only in the stage in which you got it.",
    "4. At the draw time, the winning codes are picked at random. You can win one prize in each stage.",
    `5. Redeem a prize under My Prizes within ${daysToRedeem} days. Shipping is free.`,
  ].join("\n"),
  [
    "1. 每期可签到一次，获得 1 个抽奖码。",
    "2. 每邀请 1 位新用户注册，再得 1 个抽奖码。",
    "3. 抽奖码仅在获得的当期有效。",
    "4. 到达开奖时间后随机抽取中奖码，每人每期最多中奖一次。",
    `5. 请在开奖后 ${daysToRedeem} 天内前往“我的奖品”兑换，奖品包邮寄出。`,
  ].join("\n"),
];
