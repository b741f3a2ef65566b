import { storage } from "@/storage";

/** What earns the daily listening task, in seconds. */
const goal = 30;

/** What was heard today: the count starts over each day. */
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
