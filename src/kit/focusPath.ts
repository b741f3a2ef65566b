import { topPage } from "./pages";

/** What has the focus, and what contains it, from the inside out. */
export function focusPath(): Element[] {
  const path: Element[] = [];
  for (let element = document.activeElement; element && element !== document.body; element = element.parentElement) path.push(element);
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
