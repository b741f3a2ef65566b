/*
 * Serves the wheel's event page, prizes, winners, draws and shares. A draw is stored once, and
 * remaining chances, used stock, the public list and the user's own list are all derived from the
 * stored draws. Every method first makes sure that the path names this wheel; those that change
 * something also require a user.
 */
import dayjs from "dayjs";
import { type Prize, type WonPrize, wheelApi } from "@api/wheel";
import { implement } from "../core/implement";
import { type Call, localized, page, refuse } from "../core/operation";
import { timeText } from "../core/times";
import { addPoints } from "../points/records";
import { users } from "../users/records";
import { draws, drawsLeft, hasSharedToday, noteShare, pickPrize, timesDrawn } from "./records";
import { type Draw, type PrizeSeed, prizes, wheel } from "./seed";

function requireWheel(call: Call) {
  if (Number(call.params.activityId) !== wheel.activityId) refuse("There is no such event", "活动不存在", call);
}

const describe = ({ name, picture, stock }: PrizeSeed, call: Call): WonPrize => ({
  prizeName: localized(...name, call),
  prizeImage: `/media/rewards/${picture}.png`,
  isThankYou: stock === undefined,
});

/**
 * A thank-you reports a total of 0, although `pickPrize` treats its stock as endless.
 */
const withStock = (prize: PrizeSeed, call: Call): Prize => ({
  ...describe(prize, call),
  prizeId: prize.prizeId,
  stockTotal: prize.stock ?? 0,
  stockUsed: timesDrawn(prize),
});

/**
 * Draws hold only the prize's id, so a prize that has been drawn must stay in `prizes`.
 */
const prizeOf = (draw: Draw) => prizes.find(({ prizeId }) => prizeId === draw.prizeId)!;

/** The lucky wheel. Visitors may look at it; drawing and sharing need a user. */
export const wheelOperations = implement(wheelApi, {
  getWheelActivity: (call) => {
    requireWheel(call);
    // The dates move with today: the event began 7 days ago and ends in 21, whenever it is asked
    // for.
    const activity = {
      ruleConfig: JSON.stringify({ customRules: wheel.rules.map((rule) => ({ content: localized(...rule, call) })) }),
      startTime: timeText(dayjs().subtract(7, "day").startOf("day")),
      endTime: timeText(dayjs().add(21, "day").endOf("day")),
    };
    return { data: { activity, drawChances: wheel.drawsPerDay, availableCount: drawsLeft(call.visitor?.userId) } };
  },

  getWheelPrizes: (call) => {
    requireWheel(call);
    return { data: prizes.map((prize) => withStock(prize, call)) };
  },

  getWheelWinners: (call) => {
    requireWheel(call);
    const { rows, total } = page(draws.all().reverse(), call.query);
    return {
      total,
      rows: rows.map((draw) => {
        // Deleting an account leaves its draws, so the user may be gone; the row then has no name
        // or number.
        const user = users.get(draw.userId);
        // The list is public, so no whole number leaves the server.
        const phonenumber = user?.phonenumber.replace(/(?<=^.{3}).{1,4}/, "****");
        return { ...describe(prizeOf(draw), call), nickName: user?.nickName, phonenumber };
      }),
    };
  },

  getWheelRecords: (call) => {
    requireWheel(call);
    // A visitor has no id, which matches no draw, so the list is empty.
    const own = draws.filter((draw) => draw.userId === call.visitor?.userId).reverse();
    return { data: own.map((draw) => describe(prizeOf(draw), call)) };
  },

  checkWheelShare: (call) => {
    requireWheel(call);
    return { data: hasSharedToday(call.visitor?.userId) };
  },

  drawWheelPrize: (call) => {
    const { userId } = call.requireUser();
    requireWheel(call);
    if (drawsLeft(userId) <= 0) refuse("You have no draws left", "抽奖次数已用完", call);
    const prize = pickPrize();
    // Storing the draw spends both the chance and the stock. It comes before the answer is built,
    // so `stockUsed` already counts this draw.
    draws.add({ userId, prizeId: prize.prizeId, at: Date.now() });
    // Thank-yous and goods have no points and leave the balance alone.
    if (prize.points) addPoints(userId, prize.points, "WHEEL");
    return { data: { prize: withStock(prize, call) } };
  },

  reportWheelShare: (call) => {
    const { userId } = call.requireUser();
    requireWheel(call);
    noteShare(userId);
  },
});
