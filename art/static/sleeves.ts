/*
 * Draws record sleeves and, from them, four covers for playlists. `cover` wraps a front drawing in
 * a function that paints the wall, a record and the sleeve over it; the fronts know only their own
 * grid of 200 by 200. The covers read `dusk` while this module loads, so the start module must not
 * import this one in turn.
 */
import { mix, type Palette, palettes } from "../pictures/colour";
import { box, d, mirrored, Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { hills, record, stars, sun, swing } from "../pictures/scenery";
import { dusk } from "./start";

/** A record's sleeve, `size` wide. What is drawn on it has a grid of 200 by 200 and the colours of the picture. */
export function sleeve(paper: Paper, x: number, y: number, size: number, draw: (front: Paper) => void) {
  const { colours } = paper;
  const edge = size * 0.02;
  // The card lies below and casts the shadow. The front is then clipped to the same rounded box,
  // so that hills running past the grid don't spill over. At size 370 one unit of the grid becomes
  // 1.85.
  paper.sheet(box(x, y, size, size, edge), colours.land[1], size / 420);
  paper.within(box(x, y, size, size, edge), () => paper.hang(x, y, size, [200, 200], colours, draw));
  // the fold at the back, and the light that lies across the card
  paper.shape(box(x, y, size * 0.025, size, edge), "#ffffff", 0.22);
  paper.shape(d`M${x + size * 0.3} ${y}H${x + size * 0.62}L${x + size * 0.2} ${y + size}H${x + edge}V${y + size * 0.72}Z`, "#ffffff", 0.05);
}

/**
 * `wall` serves as random key and as background colour, so a new colour also changes the key. The
 * record reaches x 282 and the sleeve ends at 234, which leaves 48 of the record showing.
 */
const cover = (colours: Palette, wall: string, draw: (front: Paper) => void) => () => {
  const paper = new Paper(300, 300, colours, randomFrom(wall));
  paper.add(`<rect width="300" height="300" fill="${paper.fade([mix(wall, "#ffffff", 0.45), wall], 60)}"/>`);
  record(paper, 188, 150, 94, 0.4);
  sleeve(paper, 26, 46, 208, draw);
  return paper.toSvg({ grained: false });
};

function ground(front: Paper) {
  const [top, middle, low] = front.colours.sky;
  front.add(`<rect width="200" height="200" fill="${front.fade([top, middle, low])}"/>`);
}

/** The evening of the start picture, as a sleeve. */
export function evening(front: Paper) {
  ground(front);
  stars(front, 12, 70);
  sun(front, 118, 96, 34);
  hills(front, 0.2, swing(front, 126, 12, 240), 0.4, 0.6);
  hills(front, 0.5, swing(front, 150, 10, 260), 0.2, 0.6);
  hills(front, 0.85, swing(front, 176, 8, 280), 0.1, 0.6);
}

function heart(front: Paper) {
  ground(front);
  // One outline at three sizes, drawn from large to small, as a larger one would hide the others.
  // Moving the top up by 0.42 of the size keeps them nested around y 106.
  const outline = (size: number) =>
    mirrored(100, 106 - size * 0.42, size, [0, 0.16, 0.12, -0.1, 0.52, -0.08, 0.5, 0.28, 0.48, 0.52, 0.2, 0.72, 0, 0.9]);
  front.sheet(outline(146), front.fade(["#ffe9de", "#ffc9bd"]), 0.6);
  front.sheet(outline(98), front.fade(["#f98a96", "#e2567f"]), 0.5);
  front.sheet(outline(50), front.fade(["#fff6ec", "#ffdccb"]), 0.4);
}

/** The levels of a song just made. */
function levels(front: Paper) {
  ground(front);
  // Bars are centred on y 100: one of 132 runs from 34 to 166. Seven of them at steps of 23 fill
  // the width from 23 to 176.
  for (const [i, tall] of [38, 74, 118, 88, 132, 64, 40].entries()) {
    front.sheet(box(23 + i * 23, 100 - tall / 2, 15, tall, 7.5), front.fade(["#ffffff", front.colours.light]), 0.35);
  }
}

function cloud(front: Paper) {
  ground(front);
  sun(front, 142, 66, 30, "#ffe3a8");
  // Four arcs whose steps add up to 0.82 of the size across and 0 in height, so closing the path
  // draws a flat base. At 150 the cloud is 123 wide.
  const puff = (x: number, y: number, size: number) =>
    d`M${x} ${y}a${size * 0.2} ${size * 0.2} 0 0 1 ${size * 0.04} ${-size * 0.39}a${size * 0.26} ${size * 0.26} 0 0 1 ${size * 0.47} ${-size * 0.11}a${size * 0.19} ${size * 0.19} 0 0 1 ${size * 0.29} ${size * 0.17}a${size * 0.17} ${size * 0.17} 0 0 1 ${size * 0.02} ${size * 0.33}Z`;
  front.sheet(puff(46, 142, 150), front.fade(["#ffffff", "#dbe9fb"]), 0.7);
}

/**
 * The spread has to come first, or the base palette's own sky would replace this one. The same
 * goes for the two palettes below.
 */
const pink: Palette = { ...palettes.rose, sky: ["#b83a6d", "#d9567c", "#f08f92"] };
const gold: Palette = {
  ...palettes.amber,
  sky: ["#c9572f", "#e98a3c", "#f7bb62"],
  light: "#fff0cf",
};
const blue: Palette = {
  ...palettes.night,
  sky: ["#2c62b8", "#4d8fd8", "#9cc9ee"],
  land: ["#7fb0e0", "#2f66b4", "#0f2350"],
};

export const covers = {
  playlist: cover(dusk, "#d3c1f3", evening),
  favorites: cover(pink, "#f8bcbd", heart),
  created: cover(gold, "#fbd28e", levels),
  cloud: cover(blue, "#b9d5f0", cloud),
};
