import { palettes } from "./colour";
import { scenes } from "./covers";
import { Paper } from "./paper";
import { portrait } from "./portrait";
import { deviceIcon, product } from "./products";
import { hashText, randomFrom } from "./random";
import { tile, tilePath } from "./tiles";

interface Kind {
  hint: RegExp;
  size: [width: number, height: number];
  draw: (paper: Paper, number: number, path: string) => void;
  /** Drawn for a ground that the page gives. */
  bare?: boolean;
}

const scene = (paper: Paper, number: number) => scenes[number % scenes.length]!(paper);

const kinds: Kind[] = [
  { hint: tilePath, size: [300, 300], draw: tile, bare: true },
  { hint: /\/avatars\//, size: [400, 400], draw: portrait },
  { hint: /\/banners\//, size: [1200, 600], draw: scene },
  { hint: /\/photos\/.*(wide|landscape)/, size: [800, 600], draw: scene },
  { hint: /\/photos\//, size: [600, 800], draw: scene },
  { hint: /\/products\//, size: [600, 600], draw: product },
  { hint: /\/devices\//, size: [400, 400], draw: deviceIcon, bare: true },
  { hint: /^/, size: [600, 600], draw: scene },
];

/** Draws a picture as SVG. The path decides what it shows, and the same path always gives the same picture. */
export function drawPicture(path: string): string {
  // pictures that are numbered one after the other take turns, so that a list of them never repeats itself soon
  const number = Number(/(\d{1,9})\D*$/.exec(path)?.[1] ?? hashText(path) % 10000);
  const { size, draw, bare } = kinds.find(({ hint }) => hint.test(path))!;
  const colours = palettes[(number * 5 + Math.floor(number / 13) * 2) % palettes.length]!;
  const paper = new Paper(...size, colours, randomFrom(path));
  draw(paper, number, path);
  return paper.toSvg({ grained: !bare });
}
