import type { Wording } from "../core/operation";

export interface Prize {
  name: Wording;
  /** A folder of shop pictures. */
  pictures: string;
  count: number;
}

/** Days are counted from the seeding. */
export interface ActivityPlan {
  activityId: number;
  name: Wording;
  description: Wording;
  cover: string;
  startDay: number;
  drawDays: number[];
}

export interface Stage {
  stageId: number;
  activityId: number;
  /** From 1. */
  number: number;
  /** Both in ms. Only the first stage has a start of its own; the others follow a draw. */
  startsAt?: number;
  drawAt: number;
  status: number;
  /** Set from the panel: this user wins the first prize. */
  favouredUserId?: number;
}

export interface LotteryCode {
  code: string;
  stageId: number;
  userId: number;
  source: "checkIn" | "invitation";
}

export interface Win {
  recordId: number;
  stageId: number;
  userId: number;
  code: string;
  /** From 1. */
  level: number;
  /** Never "expired": that follows from `expiresAt`. */
  shippingStatus: number;
  expiresAt: number;
  /** A copy, so that later edits of the address book don't redirect the parcel. */
  delivery?: { recipientName: string; phone: string; street: string };
  deliverySn?: string;
}
