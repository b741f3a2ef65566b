/*
 * Reads the colour variables straight from the stylesheet and computes the contrast of each listed
 * text and background pair in both themes.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";

/**
 * Relies on the dark block opening exactly with ".dark {"; all before it counts as light.
 */
const [light = "", dark = ""] = readFileSync("src/styles/theme.css", "utf8").split(".dark {");
const coloursOf = (css: string) => Object.fromEntries([...css.matchAll(/--([\w-]+): #(\w+);/g)].map(([, name, hex]) => [name, hex]));

/**
 * Relative luminance as WCAG defines it, from 0 for black to 1 for white. Three digits are doubled
 * first, so "fff" reads as "ffffff".
 */
function luminance(hex: string) {
  const digits = hex.length === 3 ? hex.replace(/./g, "$&$&") : hex;
  const [red, green, blue] = digits.match(/../g)!.map((pair) => {
    const value = Number.parseInt(pair, 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

test.each([
  ["light", coloursOf(light)],
  ["dark", coloursOf(light + dark)],
])("every text colour has a contrast of 4.5 : 1 on every %s background", (_theme, colours) => {
  for (const text of ["text-primary", "text-secondary", "text-muted", "app-theme", "danger", "success"]) {
    for (const background of ["bg-page", "bg-primary", "bg-secondary"]) {
      const levels = [text, background].map((name) => luminance(colours[name]) + 0.05);
      expect(Math.max(...levels) / Math.min(...levels), `${text} on ${background}`).toBeGreaterThanOrEqual(4.5);
    }
  }
});
