/*
 * Draws the cover of an equaliser preset whose name comes from the path. A table gives the figure
 * and the palette, and `eqPreset` paints a faded ground, two waves and then the figure, so that
 * the figure lies on top. The figures are lists of pieces in a box of 100, which the last step
 * scales to the picture.
 */
import { mix, palettes } from "./colour";
import { figures, type Piece } from "./figures";
import { box, circle, curve, type Paper } from "./paper";
import { drawFigure } from "./tiles";

const sliders: Piece[] = [
  ["b4", "M28 22V78M50 22V78M72 22V78"],
  ["a", circle(28, 58, 9) + circle(50, 36, 9) + circle(72, 52, 9)],
];
const levels: Piece[] = [["a", [22, 44, 64, 44, 22].map((height, bar) => box(15 + bar * 15, 50 - height / 2, 10, height, 5)).join("")]];
const loudspeaker: Piece[] = [
  ["a", box(25, 14, 50, 72, 9)],
  ["k", circle(50, 62, 16) + circle(50, 30, 7)],
  ["a", circle(50, 62, 6)],
  ["b4", "M15 38Q8 50 15 62M85 38Q92 50 85 62"],
];
const rings: Piece[] = [
  ["a", circle(50, 50, 11)],
  ["a5", "M33 33Q19 50 33 67M67 33Q81 50 67 67"],
  ["b5", "M21 22Q-1 50 21 78M79 22Q101 50 79 78"],
];
const footprints: Piece[] = [
  ["a", box(26, 34, 19, 34, 9.5) + box(28, 72, 15, 14, 7), "rotate(-8 35 60)"],
  ["a", box(55, 14, 19, 34, 9.5) + box(57, 52, 15, 14, 7), "rotate(8 65 40)"],
];

const covers: Record<string, [figure: Piece[], palette: keyof typeof palettes]> = {
  pure: [levels, "shore"],
  pop: [figures.pop!, "rose"],
  rock: [figures.rock!, "amber"],
  bass: [loudspeaker, "night"],
  vocal: [figures.r_b!, "plum"],
  classical: [figures.classical!, "terracotta"],
  jazz: [figures.jazz!, "sage"],
  electronic: [figures.electronic!, "sea"],
  surround: [rings, "plum"],
  standard: [levels, "shore"],
  footsteps: [footprints, "sage"],
};

export const eqPresetPath = /\/eq\/(\w+)\./;

/** The cover of an EQ preset: a figure before two waves. A name without a figure gets the sliders of a custom preset. */
export function eqPreset(paper: Paper, _number: number, path: string) {
  const name = eqPresetPath.exec(path)![1]!;
  // The name comes from a path, so a plain lookup could find an inherited key such as
  // `constructor`; `hasOwn` sends that to the sliders instead.
  const [figure, palette] = Object.hasOwn(covers, name) ? covers[name]! : ([sliders, "lilac"] as const);
  const [far, middle, near] = palettes[palette].land;
  const { width, height } = paper;

  paper.shape(box(0, 0, width, height), paper.fade([far, middle], 60));
  for (const level of [0.62, 0.8]) {
    // The level also shifts the phase, so the two crests differ. At a height of 240 the first
    // starts at about 166, which is 240 times 0.62 + 0.08 * 0.92.
    const crest = curve([0, 1, 2, 3, 4].map((step) => [(step * width) / 4, height * (level + 0.08 * Math.sin(step * 1.7 + level * 12))]));
    paper.shape(`${crest}V${height}H0Z`, mix(middle, near, level - 0.5), 0.5);
  }
  const size = height * 0.74;
  // At 320 by 240 the figure is 177.6 wide and starts 71.2 across and about 25 down, a little
  // above the middle.
  paper.add(`<g transform="translate(${(width - size) / 2} ${(height - size) * 0.4}) scale(${size / 100})">`);
  drawFigure(paper, figure);
  paper.add("</g>");
}
