import type { Id } from "@api/operation";
import { wheelApi } from "@api/wheel";
import { callsOf } from "./calls";

const calls = callsOf(wheelApi);

export const { getWheelActivity, getWheelPrizes, getWheelWinners, getWheelRecords, checkWheelShare, reportWheelShare } = calls;

export async function drawWheelPrize(wheel: { activityId: Id }) {
  // Like other lists, it may be null before the first draw.
  const readRecords = async () => (await getWheelRecords(wheel)).data ?? [];
  const { length: drawnBefore } = await readRecords();
  return calls.drawWheelPrize(wheel, {
    async findOut() {
      const records = await readRecords();
      const prizes = (await getWheelPrizes(wheel)).data;
      return records.length > drawnBefore
        ? { data: { prize: prizes.find(({ prizeName }) => prizeName === records[0]!.prizeName) } }
        : undefined;
    },
  });
}
