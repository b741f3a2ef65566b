/*
 * Gives the prize wheel's calls, from its activity to its shares.
 */
import { wheelApi } from "@api/wheel";
import { callsOf } from "./calls";

export const { drawWheelPrize, getWheelActivity, getWheelPrizes, getWheelWinners, getWheelRecords, checkWheelShare, reportWheelShare } =
  callsOf(wheelApi);
