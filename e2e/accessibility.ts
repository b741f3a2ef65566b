import axe from "axe-core";
import type { Phone } from "./phone";

declare global {
  interface Window {
    axe: typeof axe;
  }
}

const rules = {
  // The text that a button shows must be in its name, or voice control can't press it.
  "label-content-name-mismatch": { enabled: true },
  // Slow, and it can't judge text over pictures.
  "color-contrast": { enabled: false },
  // Browsers let the keyboard scroll such an area by themselves.
  "scrollable-region-focusable": { enabled: false },
  // A phone's screen isn't parted into landmarks.
  region: { enabled: false },
};

/** What shuts out people who use a keyboard or a screen reader, on the page in front. */
export async function findBarriers({ page }: Phone): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(axe.source);
  return page.evaluate(async (rules) => {
    const { violations } = await window.axe.run("#screen", { resultTypes: ["violations"], iframes: false, rules });
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`));
  }, rules);
}
