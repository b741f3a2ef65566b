/*
 * Finds the scene and palette for a creation picture from its path and draws it. A path carries
 * either a number, which picks a theme by position, or one of four names. Palette, seed and
 * picture all go through the same lookup, so they agree for a path.
 */
import { type Palette, palettes } from "./colour";
import type { Paper } from "./paper";
import { ribbons } from "./scenes/abstract";
import { clouds, dunes, field, forest } from "./scenes/land";
import { sleeve, turntable } from "./scenes/still-life";
import { deep, islands, jetty, pond, sail, waveform } from "./scenes/water";

type Picture = [scene: (paper: Paper) => void, palette: Palette];

/** The song themes, in the order of their files: 228 to 237, and from 238 again as chosen. */
const themes: Picture[] = [
  [clouds, palettes.lilac],
  [islands, palettes.sea],
  [field, palettes.morning],
  [forest, palettes.plum],
  [deep, palettes.night],
  [sail, palettes.rose],
  [pond, palettes.sage],
  [dunes, palettes.amber],
  [ribbons, palettes.violet],
  [turntable, palettes.night],
];

const named: Record<string, Picture> = {
  idea: [jetty, palettes.violet],
  cover: [sleeve, palettes.lilac],
  recording: [waveform, palettes.violet],
  making: [ribbons, palettes.plum],
};

/**
 * Covers 228 to 247, which is the ten themes twice; a longer list of themes needs a wider range
 * here.
 */
export const creationPath = /\/new-ui\/(22[89]|23\d|24[0-7])\.|\/creation\/(idea|cover|recording|making)\./;

function read(path: string) {
  const [, number, name] = creationPath.exec(path)!;
  // 240 gives 12, so the third theme, chosen. For a named picture this is NaN, which compares as
  // false, so it never counts as chosen.
  const position = Number(number) - 228;
  const [scene, palette] = name ? named[name]! : themes[position % themes.length]!;
  return { scene, palette, isChosen: position >= themes.length };
}

export const creationPalette = (path: string) => read(path).palette;
/**
 * The scene function's own name is the seed, so a theme and its chosen form share it, and renaming
 * the function changes it.
 */
export const creationSeed = (path: string) => read(path).scene.name;

/** A chosen theme is the same scene, a step closer. */
export function creationPicture(paper: Paper, _number: number, path: string) {
  const { scene, isChosen } = read(path);
  // Shifting by 4% balances the 8% growth and keeps the middle in place: a width of 600 runs from
  // -24 to 624.
  paper.add(isChosen ? `<g transform="translate(${-paper.width * 0.04} ${-paper.height * 0.04}) scale(1.08)">` : "<g>");
  scene(paper);
  paper.add("</g>");
}
