import { palettes } from "./colour";
import { scenes } from "./covers";
import { Paper } from "./paper";
import { portrait } from "./portrait";
import { hashText, randomFrom } from "./random";

interface Kind {
  hint: RegExp;
  size: [width: number, height: number];
  draw: (paper: Paper, number: number) => void;
}

const scene = (paper: Paper, number: number) => scenes[number % scenes.length]!(paper);

const kinds: Kind[] = [
  { hint: /\/avatars\//, size: [400, 400], draw: portrait },
  { hint: /\/banners\//, size: [1200, 600], draw: scene },
  { hint: /\/photos\/.*(wide|landscape)/, size: [800, 600], draw: scene },
  { hint: /\/photos\//, size: [600, 800], draw: scene },
  { hint: /^/, size: [600, 600], draw: scene },
];

/** Draws a picture as SVG. The path decides what it shows, and the same path always gives the same picture. */
export function drawPicture(path: string): string {
  // pictures that are numbered one after the other take turns, so that a list of them never repeats itself soon
  const number = Number(/(\d{1,9})\D*$/.exec(path)?.[1] ?? hashText(path) % 10000);
  const { size, draw } = kinds.find(({ hint }) => hint.test(path))!;
  const paper = new Paper(
    ...size,
    palettes[(number * 5 + Math.floor(number / 13) * 2) % palettes.length]!,
    randomFrom(path),
  );
  draw(paper, number);
  return paper.toSvg();
}
