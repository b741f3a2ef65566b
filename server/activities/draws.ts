import dayjs from "dayjs";
import { sampleSize, shuffle, uniqBy } from "es-toolkit";
import { prizeStates, stageStates } from "@api/activities";
import { seededAddresses } from "../addresses/seed";
import { exampleUser, people } from "../users/seed";
import { codesIn, giveCode, invitations, pendingStagesOf, runningStageOf, ship, stages, stagesOf, wins } from "./records";
import { activityPlans, currentActivityId, daysPerStage, daysToRedeem, exampleWins, prizesOf } from "./seed";
import type { Stage } from "./types";

const eveningOf = (day: dayjs.Dayjs) => day.startOf("day").hour(20).valueOf();

/** Some of the seeded people take part in every stage, so that a user has rivals. */
function addStage(activityId: number, drawAt: number, startsAt?: number) {
  const stage = stages.add({ activityId, number: stagesOf(activityId).length + 1, startsAt, drawAt, status: stageStates.pending });
  for (const { userId } of sampleSize(people, 12)) giveCode(stage, userId, "checkIn");
}

/** Every code has the same chance, and a user wins once at most. The favoured user takes the prize of `favouredLevel`. */
function draw(stage: Stage, favouredLevel = 1) {
  const { stageId, favouredUserId } = stage;
  const levels = prizesOf(stage.number).flatMap(({ count }, index) => Array<number>(count).fill(index + 1));
  const drawn = uniqBy(shuffle(codesIn(stage)), ({ userId }) => userId);
  const favoured = drawn.findIndex(({ userId }) => userId === favouredUserId);
  if (favoured >= 0) drawn.splice(levels.indexOf(favouredLevel), 0, ...drawn.splice(favoured, 1));

  const expiresAt = dayjs(stage.drawAt).add(daysToRedeem, "day").valueOf();
  for (const [index, { userId, code }] of drawn.slice(0, levels.length).entries()) {
    wins.add({ stageId, userId, code, level: levels[index]!, shippingStatus: prizeStates.toRedeem, expiresAt });
  }
  stages.update(stageId, { status: stageStates.drawn });
}

/** Lets a user win the stage. One without a code is checked in first. */
export function favour(stage: Stage, userId: number) {
  if (!codesIn(stage).some((code) => code.userId === userId)) giveCode(stage, userId, "checkIn");
  stages.update(stage.stageId, { favouredUserId: userId });
}

const dueStages = () =>
  stages.filter(({ status, drawAt }) => status === stageStates.pending && drawAt <= Date.now()).sort((a, b) => a.drawAt - b.drawAt);

function seed() {
  const inDays = (days: number) => dayjs().add(days, "day");
  for (const { activityId, startDay, drawDays } of activityPlans) {
    const startsAt = inDays(startDay).startOf("day").valueOf();
    for (const [index, day] of drawDays.entries()) addStage(activityId, eveningOf(inDays(day)), index === 0 ? startsAt : undefined);
  }

  const { userId } = exampleUser;
  const { recipientName, phone, street } = seededAddresses[0]!;
  for (const [index, stage] of dueStages().entries()) {
    const { level, shippingStatus } = exampleWins[index]!;
    favour(stage, userId);
    giveCode(stage, userId, "invitation");
    draw(stage, level);
    if (shippingStatus === prizeStates.toRedeem) continue;
    const win = wins.find((each) => each.stageId === stage.stageId && each.userId === userId)!;
    if (shippingStatus >= prizeStates.shipping) ship(win);
    wins.update(win.recordId, { shippingStatus, delivery: { recipientName, phone, street } });
  }
  for (let count = 0; count < 3; count += 1) giveCode(runningStageOf(currentActivityId)!, userId, "invitation");
}

/** Brings the draws up to the present. Whatever reads or changes them calls this first, so no timer is needed. */
export function catchUp() {
  if (stages.all().length === 0) seed();
  for (const stage of dueStages()) draw(stage);
  while (pendingStagesOf(currentActivityId).length < 2) {
    const previous = Math.max(stagesOf(currentActivityId).at(-1)!.drawAt, Date.now());
    addStage(currentActivityId, eveningOf(dayjs(previous).add(daysPerStage, "day")));
  }
}

/** Gives the owner of an invitation a code for a new user. An unknown invitation is ignored. */
export function creditInviter(invitationCode: unknown) {
  const invitation = typeof invitationCode === "string" ? invitations.get(invitationCode.trim()) : undefined;
  if (!invitation) return;
  catchUp();
  const stage = runningStageOf(invitation.activityId);
  if (stage) giveCode(stage, invitation.userId, "invitation");
}
