import { type Data, type Paging, type Rows, get, post } from "./operation";

export interface WheelActivity {
  activity: {
    /** JSON text: `{ customRules: [{ content }] }`. */
    ruleConfig?: string;
    startTime?: string;
    endTime?: string;
  };
  /** The draws that the activity grants. Without any, `availableCount` means nothing. */
  drawChances?: number;
  /** The draws that the user has left. */
  availableCount: number;
}

export interface WonPrize {
  prizeName: string;
  prizeImage?: string;
  /** A sector that wins nothing. */
  isThankYou: boolean;
}

export interface Prize extends WonPrize {
  prizeId: number;
  stockTotal: number;
  stockUsed: number;
}

export interface Winner extends WonPrize {
  phonenumber?: string;
  nickName?: string;
}

export const wheelApi = {
  getWheelActivity: get("/activity/:activityId", "reads").answers<Data<WheelActivity>>(),
  /** In the order of the wheel's sectors. */
  getWheelPrizes: get("/activity/:activityId/prizes", "reads").answers<Data<Prize[]>>(),
  getWheelWinners: get("/activity/:activityId/recordList", "reads").takes<Paging>().answers<Rows<Winner>>(),
  /** The user's own draws, newest first. */
  getWheelRecords: get("/activity/:activityId/getUserRecords", "reads").answers<Data<WonPrize[]>>(),
  /** Whether the user has shared today. */
  checkWheelShare: get("/activity/:activityId/checkShare", "reads").answers<Data<boolean>>(),
  drawWheelPrize: post("/activity/:activityId/draw", "once").answers<Data<{ prize?: Prize }>>(),
  /** The day's first share earns a draw. */
  reportWheelShare: post("/activity/:activityId/share", "repeatable"),
};
