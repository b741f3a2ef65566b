import dayjs from "dayjs";
import "dayjs/locale/zh-cn";
import relativeTime from "dayjs/plugin/relativeTime";
import { serverNow } from "./serverClock";
import { parseServerTime } from "./serverTime";
import { locale, translate } from ".";

dayjs.extend(relativeTime);

/** In seconds. */
const justNow = 180;

/** How long ago something was written, in the live language. A clock that is ahead reads as now. */
export function formatRelativeTime(createdAt: string): string {
  const time = parseServerTime(createdAt);
  const now = dayjs(serverNow());
  if (now.diff(time, "second") < justNow) return translate("other.justNow");
  return time.locale(locale.value === "en" ? "en" : "zh-cn").from(now);
}
