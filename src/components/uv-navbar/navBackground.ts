/** With one of these colours a bar turns white as its page scrolls. */
export const isTransparentNav = (color: string) => ["#ffffff00", "transparent", "var(--bg-five)"].includes(color);

/** Colour functions may hold a "/" as well. */
export const isPicture = (color: string) => /^[^(]*\//.test(color);

/** A bar's CSS background. `transparent` turns the fade off; a picture is rendered separately. */
export function navBackground(color: string, transparent: boolean, scrollTop: number): string {
  if (isPicture(color)) return "transparent";
  if (!isTransparentNav(color) || transparent) return color;
  return `rgb(var(--bar-rgb) / ${Math.min(Math.max(scrollTop / 100, 0), 1)})`;
}
