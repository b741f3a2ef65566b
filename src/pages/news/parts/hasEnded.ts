import type { NewsItem } from "@api/news";
import { serverNow } from "@/locale/serverClock";
import { parseServerTime } from "@/locale/serverTime";

/** Whether a topic or project is over, so that nobody can sign up for it any more. */
export const hasEnded = ({ endTime }: NewsItem) => Boolean(endTime) && parseServerTime(endTime!).diff(serverNow()) <= 0;
