import { wheelApi } from "@api/wheel";
import { callsOf } from "./calls";

export const { getWheelActivity, getWheelPrizes, getWheelWinners, getWheelRecords, checkWheelShare, drawWheelPrize, reportWheelShare } =
  callsOf(wheelApi);
