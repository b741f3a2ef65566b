/*
 * Checks a bar's background for combinations of colour, fade switch and scroll offset. The offset
 * is divided by 100 and clamped, so -30 gives 0, 50 gives 0.5 and 900 gives 1.
 */
import { expect, it } from "vitest";
import { navBackground } from "./navBackground";

it.each([
  ["transparent", false, -30, "rgb(var(--bar-rgb) / 0)"],
  ["var(--bg-five)", false, 50, "rgb(var(--bar-rgb) / 0.5)"],
  ["#ffffff00", false, 900, "rgb(var(--bar-rgb) / 1)"],
  ["var(--bg-five)", true, 900, "var(--bg-five)"],
  ["rgb(0 0 0 / 50%)", false, 900, "rgb(0 0 0 / 50%)"],
  ["linear-gradient(#fff, #000)", false, 900, "linear-gradient(#fff, #000)"],
  ["/static/bar.png", false, 900, "transparent"],
  ["data:image/png;base64,AAAA", false, 0, "transparent"],
])("a bar of %s (transparent: %s) at %i px shows %s", (color, transparent, scrollTop, shown) =>
  expect(navBackground(color, transparent, scrollTop)).toBe(shown),
);
