/*
 * Runs `useLanguageTime` against a fake speaker and checks what reaches the page, the audio store
 * and the speaker. `withSpeaker` notes each command in `speaker.sent`, so an empty list proves
 * that nothing was sent. The last test searches the time zone table directly.
 */
import { expect, test, vi } from "vitest";
import type { SystemSettingEcho } from "@api/speakerModules";
import { audioStore } from "@/store/audio";
import { withSpeaker } from "../testing";
import { findTimezones } from "./timezone-setting/timezones";
import { useLanguageTime } from "./useLanguageTime";

vi.mock("@/request");

/**
 * The lists mix the shapes that an entry can have: key and name, a numeric key alone, a name
 * without a key, and a bare string.
 */
const echo: SystemSettingEcho = {
  langList: [{ key: "en", name: "English" }, { key: 7 }, { name: "No key" }],
  selectedLangKey: "en",
  timezoneLists: ["Asia/Tokyo", { key: "Europe/Paris", name: "Paris" }],
  selectedTimeZoneKey: "Asia/Tokyo",
  autoCalibrateTime: true,
};
const open = () => withSpeaker(echo, useLanguageTime);

test("an echo fills the page and the store and is not sent back; what a later one lacks stays", async () => {
  const { language, timezone, switches, speaker, show } = await open();
  // An empty list and an empty key count as missing, and so does the absent `autoCalibrateTime`,
  // which must stay true.
  speaker.echo = { langList: [], selectedLangKey: "", autoConfirmTimezoneNet: true };
  await show();
  // The entry without a key is dropped, and the key 7 serves as its own label.
  expect([language, timezone].map(({ options }) => options.map(({ label }) => label))).toEqual([
    ["English", "7"],
    ["Asia/Tokyo", "Paris"],
  ]);
  expect(switches).toEqual({ autoCalibrateTime: true, autoConfirmTimezoneNet: true });
  expect(audioStore().language).toEqual({ value: "en", label: "English" });
  expect(audioStore().timezone).toEqual({ value: "Asia/Tokyo", label: "Asia/Tokyo", utc: "" });
  expect(speaker.sent).toEqual([]);
});

test.each([
  ["language", { selectedLangKey: "7" }],
  ["timezone", { timezoneList: ["Europe/Paris"] }],
] as const)("the selected %s is sent again only after its command failed", async (name, fields) => {
  const { speaker, [name]: choice } = await open();
  const [current, other] = choice.options;
  // This option is already selected and no command for it has failed, so `choose` returns before
  // sending.
  await choice.choose(current!);
  expect(speaker.sent).toEqual([]);

  speaker.isOffline = true;
  await choice.choose(other!);
  expect(choice.selected).toEqual(other);
  speaker.isOffline = false;
  await choice.choose(other!);
  await choice.choose(other!);
  // The fake speaker notes a command before it fails, so the two entries are the offline attempt
  // and the one retry. The third call sends nothing.
  expect(speaker.sent).toEqual([1, 2].map(() => ({ deviceId: "Q8", ...fields })));
});

// The text is matched literally: ".*" finds nothing, and an unclosed bracket is no error.
test.each([
  ["", "zh-Hans", 23],
  ["中国", "zh-Hans", 5],
  ["(东京", "zh-Hans", 1],
  [".*", "zh-Hans", 0],
  ["new york", "en", 1],
] as const)("the search for %j in %s finds %i time zones", (text, locale, count) => {
  expect(findTimezones(text, locale)).toHaveLength(count);
});
