import { mix, type Palette, palettes } from "./colour";
import { hashText } from "./random";

const choice: Palette[] = Object.values(palettes);

/** Consecutively numbered pictures cycle through the options, so that neighbours in a list differ. */
export const numberOf = (path: string) => Number(/(\d{1,9})\D*$/.exec(path)?.[1] ?? hashText(path) % 10000);

export const paletteOf = (path: string) => choice[(numberOf(path) * 5) % choice.length]!;

/** A deep tone of the picture, for the page around it. */
export function groundOf(path: string): string {
  const [, middle, near] = paletteOf(path).land;
  return mix(near, middle, 0.25);
}
