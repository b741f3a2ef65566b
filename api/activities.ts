import { type Data, type Id, type Paging, type Rows, get, post, put } from "./operation";

/** The Chinese names of an event's states. Only these have a badge style of their own. */
export const activityStates = { notStarted: "未开始", ongoing: "进行中", ended: "已结束" } as const;
export const stageStates = { pending: 0, drawn: 1, ended: 2 } as const;
export const prizeStates = { toRedeem: 0, toShip: 1, shipping: 2, redeemed: 3, expired: 4 } as const;

/** An event with a prize draw. */
export interface ActivitySummary {
  activityId: number;
  activityName: string;
  description?: string;
  coverImage?: string;
  startTime: string;
  endTime: string;
  /** Shown as it is. */
  statusStr: string;
}

/** One period of an event, which ends with a draw. */
export interface VenueStage {
  stageId: number;
  stageName: string;
  /** One of `stageStates`. */
  status: number;
  drawTime?: string;
  stageImage?: string;
}

export interface VenueActivityDetail {
  activity: { ruleText: string };
  stages: VenueStage[];
}

export interface StageWinners {
  /** `prizeLevel` 1 is the first prize. */
  winners: { prizeLevel: number; prizeName: string; code: string }[];
  /** How many codes were given out in the stage. */
  totalCodes: number;
}

/** A prize that the user has won. */
export interface PrizeRecord {
  recordId: number;
  prizeName: string;
  prizeImage?: string;
  activityName: string;
  stageName: string;
  prizeLevelName: string;
  /** One of `prizeStates`. */
  shippingStatus: number;
  /** The deadline for redeeming it. */
  expireTime?: string;
  code?: string;
  deliveryCompany?: string;
  /** The tracking number. */
  deliverySn?: string;
}

export const activitiesApi = {
  /** The current event comes first. */
  getActivityList: get("/activity/list", "reads").takes<Paging>().answers<Rows<ActivitySummary>>(),
  getVenueActivity: get("/activity/venue/:activityId", "reads").answers<Data<VenueActivityDetail>>(),
  getStageWinners: get("/activity/venue/stage/:stageId/winners", "reads").answers<Data<StageWinners | null>>(),
  getMyCodes: get("/activity/venue/:activityId/myCodes", "reads").takes<{ stageId: Id }>().answers<Data<{ codes: { code: string }[] }>>(),
  checkSignIn: get("/activity/venue/:activityId/checkSignIn", "reads").answers<Data<{ canSignIn: boolean }>>(),
  /** Checks the user in at an event, which earns a code for its next draw. */
  getVenueCode: post("/activity/venue/:activityId/getCode", "remembered"),
  /** An invitation that the landing tab recognises on the clipboard. */
  getShareText: post("/activity/venue/:activityId/getShareText", "reads").answers<Data<{ shareText: string }>>(),

  getMyVenuePrizes: get("/activity/venue/myPrizes", "reads").answers<Data<PrizeRecord[]>>(),
  redeemPrize: post("/activity/venue/record/:recordId/fillAddress", "remembered").takes<{ addressId: Id }>(),
  confirmPrizeReceipt: put("/activity/venue/record/:recordId/confirm", "remembered"),
};
