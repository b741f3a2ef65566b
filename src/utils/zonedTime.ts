const parts = /^(\d{4})-(\d{2})-(\d{2})(?:[ T](\d{2}):(\d{2})(?::(\d{2}))?)?$/;

const fields = { year: "numeric", month: "numeric", day: "numeric", hour: "numeric", minute: "numeric", second: "numeric" } as const;

/** How far the clocks of a time zone are ahead of UTC at a moment, in ms. */
function offsetAt(time: number, timeZone: string): number {
  const shown = new Intl.DateTimeFormat("en-US", { ...fields, timeZone, hourCycle: "h23" }).formatToParts(time);
  const valueOf = (field: keyof typeof fields) => Number(shown.find(({ type }) => type === field)?.value);
  const shownTime = Date.UTC(valueOf("year"), valueOf("month") - 1, valueOf("day"), valueOf("hour"), valueOf("minute"), valueOf("second"));
  return shownTime - Math.floor(time / 1000) * 1000;
}

/** Reads "2026-12-26 11:30:00" as the time of a zone, such as "Europe/Berlin". Returns epoch ms, or NaN for any other form. */
export function parseZonedTime(text: string, timeZone: string): number {
  const [, year, month, day, hour = 0, minute = 0, second = 0] = (parts.exec(text) ?? []).map(Number);
  const time = Date.UTC(year ?? Number.NaN, (month ?? 0) - 1, day, hour || 0, minute || 0, second || 0);
  if (Number.isNaN(time)) return time;
  // The offset of the day before summer time isn't that of the day itself.
  return time - offsetAt(time - offsetAt(time, timeZone), timeZone);
}
