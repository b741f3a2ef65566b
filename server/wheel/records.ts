/*
 * Keeps the draws and shares and derives from them what a user has left and what can still be won.
 * No counters are stored, so adding a record is enough to change both.
 */
import { randomInt } from "node:crypto";
import dayjs from "dayjs";
import { sumBy } from "es-toolkit";
import { collection } from "../core/records";
import { type Draw, type PrizeSeed, prizes, seededDraws, wheel } from "./seed";

export const draws = collection<Draw>("wheelDraws", "drawId", seededDraws);
const lastShares = collection<{ userId: number; at: number }>("wheelShares", "userId");

const isToday = ({ at }: { at: number }) => dayjs().isSame(at, "day");

export const noteShare = (userId: number) => lastShares.add({ userId, at: Date.now() });

export function hasSharedToday(userId: number | undefined): boolean {
  const share = lastShares.get(userId);
  return Boolean(share && isToday(share));
}

/**
 * With 3 draws a day, a share today and 2 draws today, 3 + 1 - 2 leaves 2.
 */
export const drawsLeft = (userId: number | undefined) =>
  wheel.drawsPerDay + Number(hasSharedToday(userId)) - draws.filter((draw) => draw.userId === userId && isToday(draw)).length;

export const timesDrawn = ({ prizeId }: PrizeSeed) => draws.filter((draw) => draw.prizeId === prizeId).length;

/** A weighted random choice among the prizes in stock. */
export function pickPrize(): PrizeSeed {
  const available = prizes.filter((prize) => timesDrawn(prize) < (prize.stock ?? Infinity));
  // With everything in stock the weights add up to 100. A lot of 31 becomes 29 after the earbuds
  // and -1 after the 20 points, which are drawn.
  let lot = randomInt(sumBy(available, ({ weight }) => weight));
  return available.find(({ weight }) => (lot -= weight) < 0)!;
}
