/*
 * Supplies the dealers, the stages of an order and the ten orders that the collection starts with.
 * The examples are shorthand: seededOrders expands each into a full order, prices it with priceOf
 * as for a real one, and dates it back from the present. The option ids must exist in the
 * catalogue, because priceOf looks them up without a fallback.
 */
import { pick } from "es-toolkit";
import { seededAddresses } from "../addresses/seed";
import type { Wording } from "../core/operation";
import { exampleUser, people } from "../users/seed";
import { priceOf } from "./design";
import type { Order } from "./types";

/**
 * Orders hold only the deId, and showing one expects to find its dealer, so an entry can't be
 * removed while an order names it.
 */
export const dealers: { deId: number; name: Wording; address: Wording; deScore: number }[] = [
  {
    deId: 1,
    name: ["Vornel Flagship, Shanghai", "Vornel 上海旗舰店"],
    address: ["126 Plane Tree Road, Xuhui, Shanghai", "上海市徐汇区梧桐路 126 号"],
    deScore: 5,
  },
  {
    deId: 2,
    name: ["Pine Wind Audio", "松风音响"],
    address: ["9 Lakeside Lane, Xihu, Hangzhou", "杭州市西湖区湖畔巷 9 号"],
    deScore: 4.8,
  },
  {
    deId: 3,
    name: ["Drum Tower Listening Room", "鼓楼试音室"],
    address: ["41 Bell Alley, Dongcheng, Beijing", "北京市东城区钟声胡同 41 号"],
    deScore: 4.7,
  },
  {
    deId: 4,
    name: ["Southern Tide Hi-Fi", "南潮耳机馆"],
    address: ["2F, 58 Harbour Avenue, Nanshan, Shenzhen", "深圳市南山区海港大道 58 号 2 层"],
    deScore: 4.5,
  },
  {
    deId: 5,
    name: ["Slow Tempo Sound Shop", "慢板声音商店"],
    address: ["17 Bamboo Street, Jinjiang, Chengdu", "成都市锦江区修竹街 17 号"],
    deScore: 4.2,
  },
];

/** An order's state follows from its age; the last that it has reached holds. */
export const orderStages: [fromDay: number, label: Wording][] = [
  [0, ["Awaiting confirmation", "待确认"]],
  [1, ["In production", "制作中"]],
  [21, ["Shipped", "已发货"]],
  [25, ["Completed", "已完成"]],
];

/** An option's id, with the input of an option that takes one. */
type Option = number | [optionId: number, input: string];

/**
 * Left and right are separate options, and a design is valid only with both; here they get the
 * same picture.
 */
const ownFaceplate = (picture: string): Option[] => [
  [16, picture],
  [17, picture],
];
const letters = (left: string, right: string): Option[] => [
  [26, left],
  [27, right],
];
const privateMold: Option = [8, exampleUser.phonenumber];

/**
 * Each row needs a whole faceplate, shell and logo; only the mold may be missing. In the first,
 * 141 is the faceplate, 203 and 221 are the shell, and the letters are the logo. Ids follow the
 * position, so a new row belongs at the end.
 */
const examples: { userId: number; daysAgo: number; spuId: number; options: Option[] }[] = [
  { userId: exampleUser.userId, daysAgo: 40, spuId: 11, options: [141, 203, 221, ...letters("R", "V"), privateMold] },
  { userId: exampleUser.userId, daysAgo: 9, spuId: 21, options: [...ownFaceplate("/media/covers/12.png"), 201, 230, 303] },
  { userId: exampleUser.userId, daysAgo: 0.2, spuId: 31, options: [101, 112, 121, 202, 229, 301] },
  { userId: people[0]!.userId, daysAgo: 75, spuId: 12, options: [142, 203, 224, 301, [8, "13900000101"]] },
  { userId: people[1]!.userId, daysAgo: 68, spuId: 11, options: [145, 202, 225, ...letters("M", "S"), [8, "13900000102"]] },
  { userId: people[2]!.userId, daysAgo: 61, spuId: 13, options: [146, 201, 222, 302] },
  { userId: people[3]!.userId, daysAgo: 54, spuId: 22, options: [144, 203, 227, ...letters("JF", "JF")] },
  { userId: people[4]!.userId, daysAgo: 47, spuId: 31, options: [147, 202, 229, 304] },
  { userId: people[5]!.userId, daysAgo: 33, spuId: 21, options: [148, 201, 228, 302] },
  { userId: people[6]!.userId, daysAgo: 28, spuId: 32, options: [143, 201, 230, 303] },
];

/**
 * In ms. Turns both the ages above and the days of orderStages into time spans.
 */
export const day = 86_400_000;

/** Numbered from 80001. */
export function seededOrders(): Order[] {
  // All examples get this one address, whoever their user is.
  const delivery = pick(seededAddresses[0]!, ["recipientName", "province", "city", "district", "street"]);
  return examples.map(({ userId, daysAgo, spuId, options }, index) => {
    const design = {
      spuId,
      options: options.map((option) => (typeof option === "number" ? { optionId: option } : { optionId: option[0], input: option[1] })),
    };
    // Dealers take turns, so the sixth order is back at the first dealer. The first order costs
    // 2680 + 260 + 60 + 0 + 30 + 30 + 400 = 3460.
    return {
      orderId: 80_001 + index,
      userId,
      ...design,
      totalPrice: priceOf(design),
      deId: dealers[index % dealers.length]!.deId,
      customizerPhone: exampleUser.phonenumber,
      remark: "",
      delivery,
      createdAt: Date.now() - daysAgo * day,
    };
  });
}
