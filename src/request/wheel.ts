import type { Id } from "@api/operation";
import { wheelApi } from "@api/wheel";
import { callsOf } from "./calls";

const calls = callsOf(wheelApi);

export const { getWheelActivity, getWheelPrizes, getWheelWinners, getWheelRecords, checkWheelShare, reportWheelShare } = calls;

export async function drawWheelPrize(wheel: { activityId: Id }) {
  const { length: drawnBefore } = (await getWheelRecords(wheel)).data;
  return calls.drawWheelPrize(wheel, {
    async findOut() {
      const { data: records } = await getWheelRecords(wheel);
      const prizes = (await getWheelPrizes(wheel)).data;
      return records.length > drawnBefore
        ? { data: { prize: prizes.find(({ prizeName }) => prizeName === records[0]!.prizeName) } }
        : undefined;
    },
  });
}
