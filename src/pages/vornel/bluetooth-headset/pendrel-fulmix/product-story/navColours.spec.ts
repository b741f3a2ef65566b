/*
 * Checks the bar's colours before, during and after the fade, in both themes. At 25 px a quarter
 * is done: 255 - 221 * 0.25 rounds to 200, and the button's opacity is 0.2 + 0.8 * 0.25 = 0.4.
 */
import { expect, test } from "vitest";
import { navColours } from "./navColours";

test.each([
  [-30, false, 255, "rgba(255, 255, 255, 0.2)"],
  [25, false, 200, "rgba(255, 255, 255, 0.4)"],
  [400, false, 34, "var(--bg-secondary)"],
  [90, true, 255, "rgba(255, 255, 255, 0.2)"],
  [400, true, 255, "var(--bg-secondary)"],
])("at %i px, dark theme %s, the title's grey is %i and the button %s", (scrollTop, isDark, grey, button) => {
  expect(navColours(scrollTop, isDark)).toMatchObject({ title: `rgb(${grey}, ${grey}, ${grey})`, button });
});
