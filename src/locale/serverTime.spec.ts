/*
 * Checks how a server's time text becomes an instant, under different settings of the server's
 * zone. Each case changes the shared `settings` object through `parseIn`, and the hook puts the
 * first value back after each test.
 */
import dayjs from "dayjs";
import { afterEach, expect, it, test } from "vitest";
import { settings } from "@/settings";
import { parseServerTime } from "./serverTime";

const { serverTimeZone } = settings;
afterEach(() => void Object.assign(settings, { serverTimeZone }));

function parseIn(zone: string | undefined, text: string) {
  Object.assign(settings, { serverTimeZone: zone });
  return parseServerTime(text);
}

// Text, server zone, expected instant. Shanghai is 8 hours ahead of UTC, so a bare date, read as
// midnight, falls on 16:00 of the day before.
test.each([
  ["2026-12-26 11:30:00", "UTC", "2026-12-26T11:30:00.000Z"],
  ["2026-12-26 11:30:00", "Asia/Shanghai", "2026-12-26T03:30:00.000Z"],
  ["2026-12-26T11:30:00", "Asia/Shanghai", "2026-12-26T03:30:00.000Z"],
  ["2026-12-26", "Asia/Shanghai", "2026-12-25T16:00:00.000Z"],
  ["2026-07-01 00:30", "America/New_York", "2026-07-01T04:30:00.000Z"],
  // Summer time starts at 2:00 and ends at 3:00.
  ["2026-03-29 01:59:59", "Europe/Berlin", "2026-03-29T00:59:59.000Z"],
  ["2026-03-29 03:00:00", "Europe/Berlin", "2026-03-29T01:00:00.000Z"],
  ["2026-10-25 03:00:00", "Europe/Berlin", "2026-10-25T02:00:00.000Z"],
  // These name their own zone.
  ["2026-12-26T11:30:00.000Z", "Asia/Shanghai", "2026-12-26T11:30:00.000Z"],
  ["2026-12-26T11:30:00+01:00", "Asia/Shanghai", "2026-12-26T10:30:00.000Z"],
])("%s of a server in %s is %s, shown in the phone's zone", (text, zone, instant) => {
  const time = parseIn(zone, text);
  expect(time.toISOString()).toBe(instant);
  // `toISOString` is in UTC whatever zone the object carries; `format` prints local time and
  // offset, so this also catches a result left in the server's zone.
  expect(time.format()).toBe(dayjs(instant).format());
});

it.each([undefined, "Middle/Earth"])("reads the time in the phone's zone when the server's is %s", (zone) => {
  // Months count from 0 here: 11 is December.
  expect(parseIn(zone, "2026-12-26 11:30:00").valueOf()).toBe(new Date(2026, 11, 26, 11, 30).valueOf());
});

it.each(["", "soon", "null"])("finds no time in %j", (text) => {
  expect(parseIn("Asia/Shanghai", text).isValid()).toBe(false);
});
