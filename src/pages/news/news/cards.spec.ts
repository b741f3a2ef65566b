/*
 * Checks the texts and the picture of a news card for one input after another. The clock stands
 * still at noon on 1 January 2026, so the remaining times come out the same on each run. The
 * language is set to Chinese, which the expected unit names rely on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setLocale } from "@/locale";
import { settings } from "@/settings";
import { dateText, participation, remainingTime } from "./cardTexts";
import { coverOf, findTab } from "./newsTabs";

const now = new Date(2026, 0, 1, 12).getTime();
const inHours = (hours: number) => now + hours * 3_600_000;

beforeEach(() => {
  vi.useFakeTimers({ now });
  setLocale("zh-Hans");
});
afterEach(() => vi.useRealTimers());

// 400 days are 13 whole months of 30 days, hence 1 year and 1 month; the 10 days left over are not
// shown. 365 days make 12 months, hence 1 year and 0 months, and the 0 is dropped.
test.each([
  [undefined, "发布时间"],
  ["soon", "无效时间"],
  [now, "已结束"],
  ["2026-01-01 12:20:00", "0小时"],
  [inHours(1.5), "1小时"],
  [inHours(50), "2天2小时"],
  [inHours(30 * 24 + 5), "1个月"],
  [inHours(400 * 24 + 5), "1年1个月"],
  [inHours(365 * 24), "1年"],
])("a tender that ends at %s has %s left", (endTime, text) => expect(remainingTime({ endTime })).toBe(text));

test.each([
  [{ participantCount: 5, targetParticipants: 40 }, "12.5"],
  [{ participantCount: 30, targetParticipants: 20 }, "150.0"],
  [{ participantCount: 3, targetParticipants: 0 }, "0"],
])("%j is %s percent", (item, percent) => expect(participation(item)).toBe(percent));

test.each([
  [{ createdTime: "2025-03-01 10:00:00", endTime: "2025-04-02 18:00:00" }, "2025/03/01-2025/04/02"],
  [{ createdTime: "2025-03-01 10:00:00" }, "2025/03/01"],
  [{ endTime: "2025-04-02 18:00:00" }, ""],
])("the dates of %j read %j", (item, text) => expect(dateText(item)).toBe(text));

// A thumbnail alone is no cover in a topic tab. In tab 11 the `coverUrl` counts as a cover, but
// the tab prefers the thumbnail, so the default picture is used.
test.each([
  ["10", { coverUrl: "https://pictures.example/a.png", coverImg: "/b.png" }, "https://pictures.example/a.png"],
  ["10", { thumbnail: "/a.png" }, undefined],
  ["1", { thumbnail: "/a.png", coverImg: "/b.png" }, `${settings.assetBaseUrl}/a.png`],
  ["11", { coverUrl: "/a.png" }, "/static/default-exhibition.jpg"],
])("in the tab of type %s, the cover of %j is %s", (type, item, cover) => expect(coverOf(item, findTab(type)!)).toBe(cover));
