/*
 * Checks the deadline texts against a fixed noon: a deadline at that very moment has expired, 23
 * hours are within a day, and 49 hours make 2 days.
 */
import { afterEach, expect, test, vi } from "vitest";
import { setLocale } from "@/locale";
import { formatRelativeTime } from "./prizeTexts";

afterEach(() => vi.useRealTimers());

test.each([
  ["2026-01-01 12:00:00", "Expired"],
  ["2026-01-02 11:00:00", "Expires within 24h"],
  ["2026-01-03 13:00:00", "Expires in 2d"],
])("at noon on 1 January, the deadline %s reads %s", (deadline, text) => {
  vi.useFakeTimers({ now: new Date(2026, 0, 1, 12) });
  setLocale("en");
  expect(formatRelativeTime(deadline)).toBe(text);
});
