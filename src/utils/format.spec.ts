/*
 * Checks how sizes, times and phone numbers are written and which addresses count as pictures.
 */
import { expect, test } from "vitest";
import { formatFileSize, formatFixedSize, formatPhone, formatSecondsToMMSS, maskPhone, padTwo } from "./format";
import { isImageUrl } from "./pictures";

// 1300 / 1024 is about 1.2695, hence 1.27 or 1.3. TB is the largest unit, so 1024 ** 5 stays at
// 1024 TB.
test.each([
  [0, 2, "0 B"],
  [Number.NaN, 2, "0 B"],
  [1023, 2, "1023 B"],
  [1024, 2, "1 KB"],
  [1300, 2, "1.27 KB"],
  [1300, 1, "1.3 KB"],
  [1024 ** 5, 2, "1024 TB"],
])("writes %d bytes with %d decimals as %s", (bytes, decimals, text) => {
  expect(formatFileSize(bytes, decimals)).toBe(text);
});

test.each([
  [59, "00:59"],
  ["65.9", "01:05"],
  [6000, "100:00"],
])("writes %s seconds as %s", (seconds, text) => expect(formatSecondsToMMSS(seconds)).toBe(text));

test.each([
  [0, "0B"],
  [1023, "1023B"],
  [1024, "1.00KB"],
  [1.5 * 1024 ** 3, "1.50GB"],
])("writes %s bytes as %s", (bytes, text) => expect(formatFixedSize(bytes, 2, "")).toBe(text));

test("masks a phone number and pads a number", () => {
  expect(formatPhone(13812345678)).toBe("138****5678");
  // The number with ten digits tells the two masks apart: formatPhone would keep only "143", what
  // follows the seventh digit, but maskPhone keeps the last four.
  expect(["13812345678", "2025550143", "123456"].map(maskPhone)).toEqual(["138****5678", "202****0143", "123456"]);
  expect([padTwo(7), padTwo(12)]).toEqual(["07", 12]);
});

// A word such as "photo" counts only with another character between it and the slash, so "myphoto"
// passes and "photo1" doesn't.
test.each([
  ["https://a.b/x.JPG?w=20", true],
  ["https://a.b/myphoto?size=2", true],
  ["https://a.b/photo1", false],
  ["https://a.b/photos/1.mp4", false],
  ["https://a.b/x?file=photo.jpg", true],
  ["DATA:image/png;base64,AA", true],
])("%s is a picture: %s", (address, expected) => expect(isImageUrl(address)).toBe(expected));
