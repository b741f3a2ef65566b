import { clamp } from "es-toolkit";

/** In px of scrolling. */
export const FADE_DISTANCE = 100;

/** The bar turns from white on the night picture to dark on white. The dark theme's bar keeps its white title. */
export function navColours(scrollTop: number, isDark: boolean) {
  const navProgress = clamp(scrollTop / FADE_DISTANCE, 0, 1);
  const whiteness = isDark ? 0 : navProgress;
  const grey = Math.round(255 - 221 * whiteness);
  return {
    title: `rgb(${grey}, ${grey}, ${grey})`,
    button: navProgress < 1 ? `rgba(255, 255, 255, ${0.2 + 0.8 * whiteness})` : "var(--bg-secondary)",
    shadow: navProgress < 1 ? "none" : "var(--shadow-card)",
  };
}
