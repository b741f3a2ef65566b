import { onPageHide, onPageShow, onPageUnload } from "./usePage";

/** Turns the system's bars black, with white text, while the page is shown. */
export function useBlackSystemBars() {
  // The browser takes the first of these elements.
  const colour = Object.assign(document.createElement("meta"), { name: "theme-color", content: "#000000" });
  onPageShow(() => document.head.prepend(colour));
  onPageHide(() => colour.remove());
  onPageUnload(() => colour.remove());
}
