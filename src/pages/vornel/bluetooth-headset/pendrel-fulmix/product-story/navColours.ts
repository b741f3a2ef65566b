import { clamp } from "es-toolkit";

/** The bar turns from white on the night picture to dark on white over the first 100 px. */
export function navColours(scrollTop: number) {
  const navProgress = clamp(scrollTop / 100, 0, 1);
  const grey = Math.round(255 - 221 * navProgress);
  return {
    title: `rgb(${grey}, ${grey}, ${grey})`,
    button: navProgress < 1 ? `rgba(255, 255, 255, ${0.2 + 0.8 * navProgress})` : "var(--bg-secondary)",
    shadow: navProgress < 1 ? "none" : "var(--shadow-card)",
  };
}
