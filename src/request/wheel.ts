import type { Id } from "@api/operation";
import { wheelApi } from "@api/wheel";
import { callsOf } from "./calls";

const calls = callsOf(wheelApi);

export const { getWheelActivity, getWheelPrizes, getWheelWinners, getWheelRecords, checkWheelShare, reportWheelShare } = calls;
export const drawWheelPrize = (wheel: { activityId: Id }) => calls.drawWheelPrize(wheel);
