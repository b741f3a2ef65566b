import { palettes } from "./colour";
import { scenes } from "./covers";
import { Paper } from "./paper";
import { portrait } from "./portrait";
import { deviceIcon, product } from "./products";
import { hashText, randomFrom } from "./random";
import { tile, tilePath } from "./tiles";
import { created, favourites, mending, playlist, search, shelf, verify } from "./vignettes";

interface Kind {
  hint: RegExp;
  size: [width: number, height: number];
  draw: (paper: Paper, number: number, path: string) => void;
  /** Without the grain of paper: small, or drawn for a ground that the page gives. */
  plain?: boolean;
  /** Always the same colours, by their place in the list of palettes. */
  palette?: number;
}

const scene = (paper: Paper, number: number) => scenes[number % scenes.length]!(paper);

const lilac = 9;

const kinds: Kind[] = [
  { hint: tilePath, size: [300, 300], draw: tile, plain: true },
  { hint: /\/avatars\//, size: [400, 400], draw: portrait },
  { hint: /\/banners\//, size: [1200, 600], draw: scene },
  { hint: /\/photos\/.*(wide|landscape)/, size: [800, 600], draw: scene },
  { hint: /\/photos\//, size: [600, 800], draw: scene },
  { hint: /\/products\//, size: [600, 600], draw: product },
  { hint: /\/devices\//, size: [400, 400], draw: deviceIcon, plain: true },

  // pictures that the app asks for by name
  { hint: /\/images\/search\./, size: [480, 400], draw: search, plain: true, palette: lilac },
  {
    hint: /\/images\/(empty|no-data)\./,
    size: [480, 400],
    draw: shelf,
    plain: true,
    palette: lilac,
  },
  { hint: /\/forget\/1\./, size: [480, 400], draw: verify, plain: true, palette: lilac },
  { hint: /\/new-ui\/update\./, size: [480, 400], draw: mending, plain: true, palette: lilac },
  { hint: /\/new-ui\/253\./, size: [300, 300], draw: favourites, plain: true, palette: 5 },
  { hint: /\/new-ui\/248\./, size: [300, 300], draw: created, plain: true, palette: 0 },
  { hint: /\/new-ui\/114\./, size: [300, 300], draw: playlist, plain: true, palette: lilac },

  { hint: /^/, size: [600, 600], draw: scene },
];

/** Draws a picture as SVG. The path decides what it shows, and the same path always gives the same picture. */
export function drawPicture(path: string): string {
  // pictures that are numbered one after the other take turns, so that a list of them never repeats itself soon
  const number = Number(/(\d{1,9})\D*$/.exec(path)?.[1] ?? hashText(path) % 10000);
  const { size, draw, plain, palette } = kinds.find(({ hint }) => hint.test(path))!;
  const turn = number * 5 + Math.floor(number / 13) * 2;
  const paper = new Paper(...size, palettes[palette ?? turn % palettes.length]!, randomFrom(path));
  draw(paper, number, path);
  return paper.toSvg({ grained: !plain });
}
