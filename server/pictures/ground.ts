import { mix, palettes } from "./colour";

/** Pictures take their colours in turns, by number. */
export const turnOf = (number: number) =>
  (number * 5 + Math.floor(number / 13) * 2) % palettes.length;

/** A deep tone of the picture with that number, for the page around it. */
export function groundOf(path: string): string {
  const [, middle, near] = palettes[turnOf(Number(/(\d{1,9})\D*$/.exec(path)?.[1] ?? 0))]!.land;
  return mix(near, middle, 0.25);
}
