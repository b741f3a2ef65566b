/*
 * Checks reading, refusing and converting hex colours, with and without "#" or opacity.
 */
import { expect, test } from "vitest";
import { argbTohex, hexToHsv, hexToRgbaObject, hsvToHex } from "./colour";

test.each([
  ["#f80", { r: 255, g: 136, b: 0, a: 1 }],
  ["F803", { r: 255, g: 136, b: 0, a: 0.2 }],
  ["ff00aa88", { r: 255, g: 0, b: 170, a: 136 / 255 }],
  ["#4ECDC4", { r: 78, g: 205, b: 196, a: 1 }],
  ["#4ecdc400", { r: 78, g: 205, b: 196, a: 0 }],
])("reads %s", (colour, channels) => expect(hexToRgbaObject(colour)).toEqual(channels));

test.each(["", "#12345", "red"])("refuses %j", (colour) => expect(() => hexToRgbaObject(colour)).toThrow("Invalid hex color format"));

// Hue and saturation are fractions, so this holds only because hsvToHex rounds each channel back
// to a whole number.
test.each(["#ffffff", "#000000", "#FF6B6B", "#4ECDC4", "#9B59B6", "#10c020", "#ff0080"])("the picker returns %s unchanged", (colour) =>
  expect(hsvToHex(hexToHsv(colour))).toBe(colour.toLowerCase()),
);

test("a leading opacity is dropped from eight digits only", () => {
  expect(["#FF4ECDC4", "#4ECDC4", "turquoise"].map(argbTohex)).toEqual(["#4ECDC4", "#4ECDC4", "turquoise"]);
});
