import dayjs from "dayjs";

/** Reads a time of the server, "2026-12-26 11:30:00", as local time. Safari's own `Date` can't read that form. */
export const parseServerTime = (text: string) => dayjs(text);

/** The milliseconds left by the phone's clock; 0 for a time that has passed, is missing or can't be read. */
export function timeUntil(text?: string | null): number {
  return text ? Math.max(parseServerTime(text).diff() || 0, 0) : 0;
}
