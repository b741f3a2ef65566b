/*
 * Turns the raw fields of a news item into the short texts on its card. Missing dates and targets
 * get a fallback text instead of an error. The remaining time is measured against the server's
 * clock, so a card's countdown doesn't follow the device's own time.
 */
import type { NewsItem } from "@api/news";
import { type MessageKey, locale, translate } from "@/locale";
import { serverNow } from "@/locale/serverClock";
import { parseServerTime } from "@/locale/serverTime";

export const labelled = (label: MessageKey, value: string) => `${translate(label)}${locale.value === "en" ? ": " : "："}${value}`;

/**
 * Cuts "2025-03-01 10:00:00" at the space and gives "2025/03/01".
 */
const datePart = (time: string | number) => String(time).split(" ")[0]!.replaceAll("-", "/");

/** "2025/03/01-2025/04/02", or the start alone. */
export function dateText({ createdTime, endTime }: NewsItem): string {
  if (!createdTime) return "";
  return endTime ? `${datePart(createdTime)}-${datePart(endTime)}` : datePart(createdTime);
}

/** In percent, with one decimal. It can pass 100. */
export const participation = ({ participantCount, targetParticipants }: NewsItem) =>
  targetParticipants ? (((participantCount ?? 0) / targetParticipants) * 100).toFixed(1) : "0";

/** The time until a tender closes, in its largest unit and the one below. A month has 30 days. */
export function remainingTime({ endTime }: NewsItem): string {
  if (!endTime) return translate("news.publishTime");
  const end = parseServerTime(endTime);
  if (!end.isValid()) return translate("news.invalidTime");
  const left = end.diff(serverNow());
  if (left <= 0) return translate("news.ended");

  const hours = Math.floor(left / 3_600_000);
  const days = Math.floor(hours / 24);
  const months = Math.floor(days / 30);
  const units: [count: number, unit: MessageKey][] = [
    [Math.floor(months / 12), "showToast.year"],
    [months % 12, "showToast.month"],
    [days % 30, "showToast.day"],
    [hours % 24, "showToast.hour"],
  ];
  // Under an hour, no count is above 0 and the index is -1, so the hours are shown alone, as 0.
  const largest = units.findIndex(([count]) => count > 0);
  // A lower unit of 0 is dropped, not replaced by the next one: 30 days and 5 hours read as 1
  // month.
  const shown = largest < 0 ? units.slice(-1) : units.slice(largest, largest + 2).filter(([count]) => count > 0);
  return shown.map(([count, unit]) => `${count}${translate(unit)}`).join("");
}
