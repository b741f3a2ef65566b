import dayjs from "dayjs";
import timezone from "dayjs/plugin/timezone";
import utc from "dayjs/plugin/utc";
import { settings } from "@/settings";
import { serverNow } from "./serverClock";

dayjs.extend(utc);
dayjs.extend(timezone);

const namesItsZone = /(Z|[+-]\d\d:?\d\d)$/;

/** Reads a time of the server, "2026-12-26 11:30:00", which Safari's own `Date` can't. A server that names no time zone has the phone's. */
export function parseServerTime(text: string | number) {
  const { serverTimeZone } = settings;
  if (!serverTimeZone || typeof text === "number" || namesItsZone.test(text)) return dayjs(text);
  try {
    return dayjs.tz(text, serverTimeZone).local();
  } catch (error) {
    console.warn("[time] this phone doesn't know the server's time zone", error);
    return dayjs(text);
  }
}

/** The milliseconds left; 0 for a time that has passed, is missing or can't be read. */
export function timeUntil(text?: string | null): number {
  return text ? Math.max(parseServerTime(text).diff(serverNow()) || 0, 0) : 0;
}
