/*
 * Checks how a zone's wall-clock text becomes a moment in UTC, above all around Berlin's clock
 * changes.
 */
import { expect, test } from "vitest";
import { parseZonedTime } from "./zonedTime";

// 01:59:59 on 29 March needs the second offset lookup: read as UTC it falls in summer time, 2
// hours ahead, but 2 hours earlier the offset is 1 hour, which gives 00:59:59.
test.each([
  ["2026-12-26 11:30:00", "UTC", "2026-12-26T11:30:00.000Z"],
  ["2026-12-26 11:30:00", "Asia/Shanghai", "2026-12-26T03:30:00.000Z"],
  ["2026-12-26", "Asia/Shanghai", "2026-12-25T16:00:00.000Z"],
  ["2026-07-01 00:30", "America/New_York", "2026-07-01T04:30:00.000Z"],
  // Summer time starts at 2:00 and ends at 3:00.
  ["2026-03-29 01:59:59", "Europe/Berlin", "2026-03-29T00:59:59.000Z"],
  ["2026-03-29 03:00:00", "Europe/Berlin", "2026-03-29T01:00:00.000Z"],
  ["2026-10-25 03:00:00", "Europe/Berlin", "2026-10-25T02:00:00.000Z"],
])("%s in %s is %s", (text, zone, time) => {
  expect(new Date(parseZonedTime(text, zone)).toISOString()).toBe(time);
});

test.each(["", "soon", "2026-12-26T11:30:00Z"])("%j is no time of a zone", (text) => {
  expect(parseZonedTime(text, "UTC")).toBeNaN();
});
