/*
 * Lets a panel play the draw's host: it shows the running stage and the parcels to send, and can
 * move the draw, favour a user or ship a prize. The routes write to the collections that the app's
 * operations read. Moving a draw only sets its time; the next `catchUp` from then on picks the
 * winners.
 */
import dayjs from "dayjs";
import { Hono } from "hono";
import { prizeStates } from "@api/activities";
import type { LotteryDesk } from "@api/standIn";
import { timeText } from "../core/times";
import { users } from "../users/records";
import { catchUp, favour } from "./draws";
import { codesIn, runningStageOf, ship, stages, wins } from "./records";
import { currentActivityId, prizesOf } from "./seed";

/** What the panel does in the place of the draw's host. */
export const lotteryHost = new Hono();

/**
 * Makes the draws that are due first, so a stage whose time has passed isn't returned. The `!`
 * holds because `catchUp` leaves two pending stages and this event has begun.
 */
function runningStage() {
  catchUp();
  return runningStageOf(currentActivityId)!;
}

lotteryHost.get("/", (context) => {
  const stage = runningStage();
  const { number, drawAt, favouredUserId } = stage;
  return context.json({
    stage: { name: `Stage ${number}`, drawTime: timeText(drawAt), codes: codesIn(stage).length, favouredUserId },
    parcels: wins
      .filter(({ shippingStatus }) => shippingStatus === prizeStates.toShip)
      .map(({ recordId, stageId, level, delivery }) => ({
        recordId,
        prizeName: prizesOf(stages.get(stageId)!.number)[level - 1]!.name[0],
        recipientName: delivery!.recipientName,
      })),
  } satisfies LotteryDesk);
});

/** Brings the draw forward to `seconds` from now. The app is told whole seconds, and expects the result at that time. */
lotteryHost.post("/draw", (context) => {
  // Missing seconds count as 0. Rounding down then turns 12:00:07.4 into 12:00:07.0, which is
  // already due.
  const drawTime = dayjs().add(Number(context.req.query("seconds")) || 0, "second");
  stages.update(runningStage().stageId, { drawAt: drawTime.startOf("second").valueOf() });
  return context.json({});
});

lotteryHost.post("/favour/:userId", (context) => {
  const user = users.get(context.req.param("userId"));
  if (!user) return context.notFound();
  favour(runningStage(), user.userId);
  return context.json({});
});

lotteryHost.post("/prizes/:recordId/ship", (context) => {
  const win = wins.get(context.req.param("recordId"));
  // An unknown record gets the same answer as a prize that isn't waiting to be shipped.
  if (win?.shippingStatus !== prizeStates.toShip) return context.notFound();
  ship(win);
  return context.json({});
});
