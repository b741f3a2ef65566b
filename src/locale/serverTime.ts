import dayjs from "dayjs";
import { settings } from "@/settings";
import { parseZonedTime } from "@/utils/zonedTime";
import { serverNow } from "./serverClock";

/** Reads a time of the server, "2026-12-26 11:30:00", which Safari's own `Date` can't. A server that names no time zone has the phone's. */
export function parseServerTime(text: string | number) {
  if (typeof text === "number") return dayjs(text);
  const { serverTimeZone } = settings;
  const time = serverTimeZone ? parseZonedTime(text, serverTimeZone) : Number.NaN;
  return dayjs(Number.isNaN(time) ? text : time);
}

/** The milliseconds left; 0 for a time that has passed, is missing or can't be read. */
export function timeUntil(text?: string | null): number {
  return text ? Math.max(parseServerTime(text).diff(serverNow()) || 0, 0) : 0;
}
