/*
 * Checks which picture address a card gets for each language, including the fall back to the other
 * language.
 */
import { expect, test } from "vitest";
import type { DeviceModel } from "@api/devices";
import { modelPicture } from "./modelPicture";

// Row one cuts " zh.png , more.png" at the comma and trims the rest to zh.png. An empty string
// falls back just as null does.
test.each([
  ["zh-Hans", " zh.png , more.png", "en.png", "zh.png"],
  ["en", "zh.png", "en.png,more.png", "en.png"],
  ["en", "zh.png", "", "zh.png"],
  ["zh-Hans", null, "en.png", "en.png"],
  ["en", null, null, ""],
] as const)("in %s, of %j and %j a card shows %j", (locale, deviceModelIcon, deviceModelIconEn, expected) => {
  expect(modelPicture({ deviceModelIcon, deviceModelIconEn } as DeviceModel, locale)).toBe(expected);
});
