/*
 * Answers the app's requests about events, stages, draw codes and prizes. Requests that depend on
 * the state of a draw call `catchUp` before they read, directly or through the two `asked…`
 * helpers, so a draw that has become due is made first. Prizes then move from redeeming to
 * shipping to receipt, and the step in between, shipping, belongs to the host's panel. Whatever
 * can't be done ends in `refuse`, which doesn't return, so the code after it may rely on the
 * condition.
 */
import { type PrizeRecord, activitiesApi, activityStates, prizeStates } from "@api/activities";
import { ownAddress } from "../addresses/records";
import { implement } from "../core/implement";
import { type Call, type Wording, localized, page, refuse, requireOwn } from "../core/operation";
import { timeText } from "../core/times";
import { catchUp } from "./draws";
import {
  codesIn,
  giveCode,
  hasCheckedIn,
  invitationCodeOf,
  pendingStagesOf,
  runningStageOf,
  stages,
  stagesOf,
  statusOf,
  wins,
} from "./records";
import { activityPlans, carrier, prizesOf, rules } from "./seed";
import type { Stage, Win } from "./types";

/**
 * Indexed by level minus one, as the prizes of a stage are: level 1 is the first entry.
 */
const levelNames: Wording[] = [
  ["1st Prize", "一等奖"],
  ["2nd Prize", "二等奖"],
  ["3rd Prize", "三等奖"],
];

const stageName = ({ number }: Stage, call: Call) => localized(`Stage ${number}`, `第 ${number} 期`, call);
/**
 * The ID arrives from the path as text, hence `Number`. Text that isn't a number becomes NaN,
 * which matches no plan.
 */
const planOf = (activityId: unknown) => activityPlans.find((plan) => plan.activityId === Number(activityId));

function askedActivity(call: Call) {
  catchUp();
  return planOf(call.params.activityId) ?? refuse("There is no such event", "活动不存在", call);
}

/**
 * Catching up comes before the lookup, so the stage that is returned already has its new status if
 * its draw was due.
 */
function askedStage(stageId: unknown, call: Call) {
  catchUp();
  return stages.get(stageId) ?? refuse("There is no such stage", "该期活动不存在", call);
}

/**
 * The running stage is pending too, so it has to be ruled out before pending stages can mean that
 * the event is still to come.
 */
function stateOf(activityId: number): Wording {
  if (runningStageOf(activityId)) return ["Ongoing", activityStates.ongoing];
  return pendingStagesOf(activityId).length > 0 ? ["Upcoming", activityStates.notStarted] : ["Ended", activityStates.ended];
}

/**
 * Somebody else's prize is refused in the same words as an unknown one.
 */
const ownWin = (call: Call) => requireOwn(wins.get(call.params.recordId), "There is no such prize", "奖品不存在", call);

/**
 * A win stores only its stage and level. Name and picture are looked up from the stage's number
 * each time, so a change to the prize list also changes prizes that were won earlier.
 */
function prizeRecord(win: Win, call: Call): PrizeRecord {
  const stage = stages.get(win.stageId)!;
  const prize = prizesOf(stage.number)[win.level - 1]!;
  return {
    recordId: win.recordId,
    prizeName: localized(...prize.name, call),
    prizeImage: `/media/shop/${prize.pictures}/front.png`,
    activityName: localized(...planOf(stage.activityId)!.name, call),
    stageName: stageName(stage, call),
    prizeLevelName: localized(...levelNames[win.level - 1]!, call),
    shippingStatus: statusOf(win),
    expireTime: statusOf(win) === prizeStates.toRedeem ? timeText(win.expiresAt) : undefined,
    code: win.code,
    deliveryCompany: win.deliverySn && localized(...carrier, call),
    deliverySn: win.deliverySn,
  };
}

/** Events with a prize draw: their stages, the codes that users earn, and the prizes that they win. */
export const activityOperations = implement(activitiesApi, {
  // Only an event's first stage has a start time, and the last stage's draw is the end. For the
  // current event that end moves on as stages are added.
  getActivityList: (call) => {
    catchUp();
    const summaries = activityPlans.map(({ activityId, name, description, cover }) => ({
      activityId,
      activityName: localized(...name, call),
      description: localized(...description, call),
      coverImage: cover,
      startTime: timeText(stagesOf(activityId)[0]!.startsAt),
      endTime: timeText(stagesOf(activityId).at(-1)!.drawAt),
      statusStr: localized(...stateOf(activityId), call),
    }));
    return page(summaries, call.query);
  },

  getVenueActivity: (call) => ({
    data: {
      activity: { ruleText: localized(...rules, call) },
      stages: stagesOf(askedActivity(call).activityId).map((stage) => ({
        stageId: stage.stageId,
        stageName: stageName(stage, call),
        status: stage.status,
        drawTime: timeText(stage.drawAt),
        stageImage: `/media/shop/${prizesOf(stage.number)[0]!.pictures}/evening-wide.png`,
      })),
    },
  }),

  // A stage that isn't drawn yet has no wins, so the list is empty while the number of codes is
  // already given.
  getStageWinners: (call) => {
    const stage = askedStage(call.params.stageId, call);
    const winners = wins
      .filter(({ stageId }) => stageId === stage.stageId)
      .map(({ level, code }) => ({ prizeLevel: level, prizeName: localized(...prizesOf(stage.number)[level - 1]!.name, call), code }));
    return { data: { winners, totalCodes: codesIn(stage).length } };
  },

  getMyCodes: (call) => {
    const { userId } = call.requireUser();
    const own = codesIn(askedStage(call.query.stageId, call)).filter((code) => code.userId === userId);
    return { data: { codes: own.map(({ code }) => ({ code })) } };
  },

  // Looks at the next stage to be drawn, so the answer turns true again once a draw has passed.
  // With no stage left it is false.
  checkSignIn: (call) => {
    const { userId } = call.requireUser();
    const [next] = pendingStagesOf(askedActivity(call).activityId);
    return { data: { canSignIn: next !== undefined && !hasCheckedIn(next, userId) } };
  },

  // Gives one check-in code per stage. Codes from invitations don't count as a check-in, so a user
  // who has some can still get this one.
  getVenueCode: (call) => {
    const { userId } = call.requireUser();
    const stage = runningStageOf(askedActivity(call).activityId);
    if (!stage) refuse("This event isn't running", "活动尚未开始或已结束", call);
    if (hasCheckedIn(stage, userId)) refuse("You have checked in already", "您已签到过了", call);
    giveCode(stage, userId, "checkIn");
  },

  // The mark and the closing slashes are the same in both languages, so the code can be found in
  // either message. Asking again gives the same code.
  getShareText: (call) => {
    const { userId } = call.requireUser();
    const { activityId, name } = askedActivity(call);
    const words = localized(
      `Join me in the lucky draw of "${name[0]}"! Copy this message, open VornelMusic and register.`,
      `「${name[1]}」好礼等你来拿！复制这条消息，打开 VornelMusic 注册即可参与。`,
      call,
    );
    return { data: { shareText: `${words} 【参与活动】${invitationCodeOf(activityId, userId)}//` } };
  },

  // No event or stage is looked up here, so it catches up itself; otherwise a prize from a draw
  // that is just due would be missing.
  getMyVenuePrizes: (call) => {
    const { userId } = call.requireUser();
    catchUp();
    const newestFirst = wins.filter((win) => win.userId === userId).reverse();
    return { data: newestFirst.map((win) => prizeRecord(win, call)) };
  },

  redeemPrize: (call) => {
    const win = ownWin(call);
    // Expiry is tested first: an expired prize isn't `toRedeem` either, and would otherwise be
    // reported as redeemed already.
    if (statusOf(win) === prizeStates.expired) refuse("This prize has expired", "该奖品已过期", call);
    if (statusOf(win) !== prizeStates.toRedeem) refuse("This prize has been redeemed already", "该奖品已兑换", call);
    // The address is looked up before anything is written, so an unknown one leaves the prize open
    // to another try.
    const { recipientName, phone, street } = ownAddress(call, call.body.addressId);
    wins.update(win.recordId, { shippingStatus: prizeStates.toShip, delivery: { recipientName, phone, street } });
  },

  confirmPrizeReceipt: (call) => {
    const win = ownWin(call);
    // The stored state is enough here, since a prize on its way can't expire.
    if (win.shippingStatus !== prizeStates.shipping) refuse("This prize isn't on its way", "该奖品不在配送中", call);
    wins.update(win.recordId, { shippingStatus: prizeStates.redeemed });
  },
});
