import dayjs from "dayjs";
import type { NewsItem } from "@api/news";

/** Whether a topic or project is over, so that nobody can sign up for it any more. */
export const hasEnded = ({ endTime }: NewsItem) => Boolean(endTime) && dayjs(endTime).diff() <= 0;
