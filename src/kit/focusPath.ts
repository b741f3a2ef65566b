import { nextTick } from "vue";
import { topPage } from "./pages";

/** What has the focus, and what contains it, from the inside out. */
export function focusPath(focused = document.activeElement): Element[] {
  const path: Element[] = [];
  for (let element = focused; element && element !== document.body; element = element.parentElement) path.push(element);
  return path;
}

/** Gives the focus to the first element that can take it, which is what held a row that has been deleted, or else to the page in front. */
export function giveFocus(path: Element[]) {
  for (const element of path) {
    // Not to a text field: that would bring the keyboard up again.
    if (!(element instanceof HTMLElement) || element.matches("input, textarea")) continue;
    element.focus({ preventScroll: true });
    if (document.activeElement === element) return;
  }
  topPage()?.scroller?.focus({ preventScroll: true });
}

/**
 * A row that is deleted takes the focus with it: the next row gets it, or else the one before. Chromium tells by a "focusout" that
 * the row goes; other browsers don't, so whoever takes it off its list calls this right after, while it is still drawn.
 */
export async function passFocusOn(focused = document.activeElement) {
  const path = focusPath(focused);
  const neighbours = path.map((element) => [element.nextElementSibling, element.previousElementSibling]);
  await nextTick();
  if (path.length === 0 || path[0]!.isConnected || document.activeElement !== document.body) return;
  const deleted = path.findLastIndex((element) => !element.isConnected);
  const controls = neighbours[deleted]?.flatMap((row) => (row ? [row, ...row.querySelectorAll("*")] : []));
  giveFocus([...(controls ?? []), ...path]);
}
