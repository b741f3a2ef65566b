/*
 * Holds the stages, codes, wins and invitations of the prize draws, with the questions and small
 * changes that the other modules share. Stages are expected in the order of their draws, so the
 * first pending one is next. Which stage is running and whether a prize has expired follow from
 * the clock at the time of asking and aren't stored.
 */
import { randomBytes, randomInt } from "node:crypto";
import { prizeStates, stageStates } from "@api/activities";
import { collection } from "../core/records";
import type { LotteryCode, Stage, Win } from "./types";

/** These start empty and are filled at the first request: a seed would get new times at every start of the server. */
export const stages = collection<Stage>("lotteryStages", "stageId");
const codes = collection<LotteryCode>("lotteryStageCodes", "code");
export const wins = collection<Win>("lotteryWins", "recordId");
export const invitations = collection<{ code: string; activityId: number; userId: number }>("lotteryInvitations", "code");

export const stagesOf = (activityId: number) => stages.filter((stage) => stage.activityId === activityId);
export const pendingStagesOf = (activityId: number) => stagesOf(activityId).filter(({ status }) => status === stageStates.pending);

/** The stage that gives out codes; none before the event's start and after its last draw. */
export function runningStageOf(activityId: number) {
  // Only the first pending stage can run. A missing start counts as 0, long past, so later stages
  // run as soon as the one before is drawn.
  const [next] = pendingStagesOf(activityId);
  return next && (next.startsAt ?? 0) <= Date.now() ? next : undefined;
}

export const codesIn = ({ stageId }: Stage) => codes.filter((code) => code.stageId === stageId);

export const hasCheckedIn = (stage: Stage, userId: number) =>
  codesIn(stage).some((code) => code.userId === userId && code.source === "checkIn");

export function giveCode({ stageId }: Stage, userId: number, source: LotteryCode["source"]) {
  let code: string;
  // The code is the key of its collection, so an eight-digit number that is taken is drawn again.
  do code = String(randomInt(10_000_000, 100_000_000));
  while (codes.get(code));
  codes.add({ code, stageId, userId, source });
}

/**
 * A user has one invitation code per event: it is made at the first request and found again
 * afterwards.
 */
export function invitationCodeOf(activityId: number, userId: number): string {
  const known = invitations.find((each) => each.activityId === activityId && each.userId === userId);
  return (known ?? invitations.add({ code: randomBytes(5).toString("hex").toUpperCase(), activityId, userId })).code;
}

/**
 * Expiry is worked out here, so read a prize's state through this wherever `toRedeem` matters. The
 * exact moment of `expiresAt` already counts as expired.
 */
export const statusOf = ({ shippingStatus, expiresAt }: Win) =>
  shippingStatus === prizeStates.toRedeem && expiresAt <= Date.now() ? prizeStates.expired : shippingStatus;

export function ship({ recordId }: Win) {
  wins.update(recordId, { shippingStatus: prizeStates.shipping, deliverySn: `HY${randomInt(1e11, 1e12)}` });
}
