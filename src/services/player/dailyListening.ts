import { storage } from "@/storage";

/** The listening time that completes the daily task, in seconds. */
const goal = 30;

/** Today's listening time. It resets each day. */
export function dailyListening() {
  const day = new Date().toDateString();
  const record = storage.get("dailyMusicReward");
  return record && record.day === day ? record : { totalListenTime: 0, isCheck: false, day };
}

export function countListening(seconds: number) {
  const record = dailyListening();
  if (record.isCheck) return;
  const totalListenTime = record.totalListenTime + seconds;
  storage.set("dailyMusicReward", { ...record, totalListenTime, isCheck: totalListenTime >= goal });
}
