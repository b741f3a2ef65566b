/*
 * Chooses and draws the speaker's pictures by path: themes by the name in it, sound effects by
 * their number. A single table pairs each theme's drawing with its palette and also supplies the
 * list of names and the path pattern. The palette and the drawing are fetched by separate
 * functions that look up the same row.
 */
import { type Palette, palettes } from "../colour";
import { figures, type Piece } from "../figures";
import { box, circle, type Paper } from "../paper";
import { ribbons } from "../scenes/abstract";
import { aurora, clouds, dunes, field, forest, hollow, ridges, town } from "../scenes/land";
import { deep, islands, lake, moons, pond, sail, scales } from "../scenes/water";
import { drawFigure } from "../tiles";
import { classic, daydream, flip, moonlight, orbit, ripple, sunrise } from "./clocks";
import { campfire, rain } from "./weather";

type Theme = [draw: (paper: Paper) => void, palette: keyof typeof palettes];

/** White noises, lyric backgrounds and clock faces, under "/speaker/themes/NAME.png". */
const themes: Record<string, Theme> = {
  rain: [rain, "shore"],
  waves: [scales, "sea"],
  forest: [forest, "sage"],
  campfire: [campfire, "gold"],
  pond: [pond, "shore"],
  wind: [dunes, "amber"],
  whale: [deep, "night"],
  meadow: [field, "morning"],
  town: [town, "plum"],

  // Dark enough for white lyrics.
  dusk: [ridges, "violet"],
  aurora: [aurora, "night"],
  sail: [sail, "sea"],
  moons: [moons, "gold"],
  ribbons: [ribbons, "plum"],
  clouds: [clouds, "violet"],
  hollow: [hollow, "night"],
  lake: [lake, "plum"],
  islands: [islands, "sea"],

  classic: [classic, "morning"],
  moonlight: [moonlight, "night"],
  sunrise: [sunrise, "amber"],
  flip: [flip, "sea"],
  orbit: [orbit, "plum"],
  ripple: [ripple, "sage"],
  daydream: [daydream, "lilac"],
};

export const speakerThemeNames = Object.keys(themes);
/**
 * The dot after the name makes it match whole, not as the start of a longer one. There is no
 * anchor at the front, so the path may have a prefix.
 */
export const speakerThemePath = new RegExp(`/speaker/themes/(${speakerThemeNames.join("|")})\\.`);
/**
 * Expects a path that the pattern matches; any other makes `exec` return null and this throws.
 */
const themeOf = (path: string) => themes[speakerThemePath.exec(path)![1]!]!;
export const speakerTheme = (paper: Paper, _number: number, path: string) => themeOf(path)[0](paper);
export const speakerThemePalette = (path: string): Palette => palettes[themeOf(path)[1]];

/**
 * Pieces are painted in order, so the light disc comes first, then the dark one, then the light
 * centre.
 */
const woofer: Piece[] = [
  ["a", circle(50, 50, 36)],
  ["k", circle(50, 50, 26)],
  ["a", circle(50, 50, 11)],
];
/**
 * The position is the picture's number less one, so reordering rows changes which file shows what.
 */
const soundEffects: [figure: Piece[], palette: keyof typeof palettes][] = [
  [figures.pop!, "rose"],
  [figures.classical!, "terracotta"],
  [figures.metal!, "amber"],
  [woofer, "night"],
  [figures.electronic!, "sea"],
  [figures.jazz!, "sage"],
];

/**
 * The range 1 to 6 must keep step with the length of the table above.
 */
export const soundEffectPath = /\/speaker\/sound-effects\/[1-6](-active)?\./;

/** The figure of a sound effect: on a ground of its own, or bare for a highlighted chip. */
export function soundEffect(paper: Paper, number: number, path: string) {
  // Counts from 1, and is not read from the path: a number outside the table finds no row and
  // throws.
  const [figure, palette] = soundEffects[number - 1]!;
  if (!path.includes("-active")) paper.shape(box(0, 0, 120, 120), paper.fade(palettes[palette].land.slice(0, 2), 60));
  // The figure's grid of 100 shrinks to 90, which leaves 15 on each side of the 120 square.
  paper.add('<g transform="translate(15 15) scale(.9)">');
  drawFigure(paper, figure);
  paper.add("</g>");
}
