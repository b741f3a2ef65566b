/*
 * Draws three tall pictures, a record over water, birds on wires and lights along a shore, and
 * returns them as SVG text. A picture starts with its own Paper, made from a palette and a fixed
 * random key, and then adds layers from back to front, because later SVG markup covers what came
 * before. That is why land and water follow the record or sun they partly hide, and the headline
 * comes last before toSvg. The caller passes in the lines and font size; nothing is shared between
 * pictures but the canvas size and the helpers.
 */
import { mix, type Palette } from "../pictures/colour";
import { box, circle, curve, d, mirrored, Paper, type Point } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { hills, lineOf, mountains, perched, record, reeds, rings, sky, stars, sun, swing, water } from "../pictures/scenery";
import { dusk } from "./start";

const [w, h] = [750, 1624];

const ember: Palette = {
  sky: ["#35194f", "#a83f78", "#fbb87e"],
  light: "#fff0d4",
  land: ["#d8708a", "#7d2f6b", "#22122f"],
  accent: "#ffc27a",
  paper: "#f7f5f1",
};

const deep: Palette = {
  sky: ["#0e1740", "#2b4b9a", "#8fb5d8"],
  light: "#ffe3b0",
  land: ["#5f86c4", "#26408c", "#0b1029"],
  accent: "#ffb765",
  paper: "#f7f5f1",
};

/**
 * Baselines start at y 392 and lie 1.36 font sizes apart: at size 50 the second line stands at 392
 * + 68 = 460. Long lines don't wrap, so the caller has to break them.
 */
function headline(paper: Paper, lines: string[], size: number) {
  for (const [i, line] of lines.entries()) {
    paper.add(
      `<text x="64" y="${392 + i * size * 1.36}" font-size="${size}" font-weight="400" fill="${paper.colours.paper}">${line}</text>`,
    );
  }
}

/** Somebody who sits at the water with headphones on, seen from behind. */
function listener(paper: Paper, x: number, y: number, size: number) {
  // Every measure is a share of `size`, counted up from y, so the figure scales as a whole. The
  // parts overlap and must stay in this order: coat, neck, head, headphones.
  const { colours } = paper;
  const coat = mix(colours.accent, colours.land[1], 0.15);
  paper.sheet(
    mirrored(
      x,
      y - size * 0.62,
      size,
      [0, 0, 0.1, 0, 0.1, 0.03, 0.2, 0.07, 0.3, 0.12, 0.31, 0.34, 0.27, 0.5, 0.5, 0.5, 0.58, 0.6, 0.46, 0.66, 0.3, 0.7, 0.1, 0.7, 0, 0.7],
    ),
    paper.fade([mix(coat, "#ffffff", 0.2), coat, mix(coat, colours.land[2], 0.45)], 60),
    0.5,
  );
  paper.shape(mirrored(x, y - size * 0.7, size, [0, 0, 0.06, 0, 0.05, 0.08, 0.09, 0.12, 0.05, 0.15, 0, 0.15, 0, 0.15]), "#b97a56");
  paper.sheet(
    mirrored(x, y - size * 1.02, size, [0, 0, 0.13, 0, 0.17, 0.09, 0.16, 0.19, 0.155, 0.29, 0.09, 0.34, 0, 0.35]),
    colours.land[2],
    0.3,
  );
  // The band's ends lie at 0.82 of the size above y. Its control points lie at 1.12, but a cubic
  // curve only gets three quarters of the way to them, so the band peaks at about 1.045, just over
  // the head's top at 1.02.
  paper.line(
    d`M${x - size * 0.17} ${y - size * 0.82}C${x - size * 0.18} ${y - size * 1.12} ${x + size * 0.18} ${y - size * 1.12} ${x + size * 0.17} ${y - size * 0.82}`,
    colours.paper,
    size * 0.035,
  );
  // Taking off 0.035, half a cup's width, centres each cup 0.18 from the middle. The cups come
  // after the band and cover its ends.
  for (const side of [-1, 1])
    paper.sheet(box(x + side * size * 0.18 - size * 0.035, y - size * 0.9, size * 0.07, size * 0.17, size * 0.035), colours.paper, 0.3);
}

/** A record rising like the moon. */
function listen(lines: string[], size: number) {
  const paper = new Paper(w, h, dusk, randomFrom("listen"));
  const shore = 1068;
  rings(paper, 430, 858, "#f0a49d", [
    [330, "#a05cc6"],
    [650, "#6136b0"],
    [800, "#3c2580"],
    [960, "#241b56"],
  ]);
  stars(paper, 24, 290);
  record(paper, 430, 858, 262);
  // The record reaches down to 858 + 262 = 1120, which is 52 below the shore. Land and water have
  // to be drawn after it, so that it seems to rise from behind them.
  mountains(paper, 0.12, shore, 150, 3);
  hills(paper, 0.34, swing(paper, shore - 26, 30), 0.4);
  water(paper, shore, 430, 190, "#f9c3a6");
  // The line of the near bank begins and ends outside the picture, and its path closes 40 below
  // the lower edge, so no side of the sheet shows. The reeds are drawn first and lose their feet
  // behind it; the listener comes after and sits on it.
  const bank: Point[] = [
    [-40, 1238],
    [90, 1236],
    [250, 1262],
    [420, 1330],
    [600, 1390],
    [800, 1410],
  ];
  reeds(paper, 620, 1470, 330, 22, paper.land(0.8));
  reeds(paper, 10, 1300, 330, 18, paper.land(0.95));
  paper.sheet(d`${curve(bank)}V${h + 40}H-40Z`, paper.fade([paper.land(0.72), paper.land(0.98)]));
  listener(paper, 186, 1262, 170);
  headline(paper, lines, size);
  return paper.toSvg({ grained: false });
}

/** Birds on five wires, like notes on a stave. */
function create(lines: string[], size: number) {
  const paper = new Paper(w, h, ember, randomFrom("create"));
  const { colours } = paper;
  sky(paper, 1180);
  sun(paper, 250, 1010, 118);
  hills(paper, 0.05, swing(paper, 1090, 46, 620), 0.5);
  hills(paper, 0.24, swing(paper, 1170, 40, 700), 0.4);
  hills(paper, 0.5, swing(paper, 1262, 44, 760), 0.3);
  // Gives the height of a wire at x. The last term spreads the rows around row 2, so the gap
  // between neighbours grows from 50 at the left edge to 50 + 750 * 0.021 = 65.75 at the right.
  // Wires, birds and post all ask this one function, which keeps them together when it changes.
  const wire = (row: number) => (x: number) => 640 + row * 50 + 64 * Math.sin(x / 250 + 0.5) + x * 0.06 * (row - 2) * 0.35;
  for (let row = 0; row < 5; row++) {
    paper.line(curve(lineOf(paper, wire(row), 60)), colours.paper, 2.6, 0.85);
  }
  // Puts the bird's origin on its wire. A facing of -1 makes only the horizontal scale negative,
  // which mirrors the bird without turning it upside down.
  const bird = (x: number, row: number, facing: number, s: number) => {
    const y = wire(row)(x);
    paper.add(d`<g transform="translate(${x} ${y}) scale(${facing * s} ${s})">`);
    perched(paper);
    paper.add("</g>");
  };
  bird(96, 3, 1, 0.92);
  bird(230, 1, 1, 0.92);
  bird(352, 2, -1, 0.92);
  bird(486, 0, 1, 0.92);
  bird(650, 2, -1, 0.92);
  // The post runs from 560 to 1460, and the hills drawn next, around 1360, hide its foot. A disc
  // marks the spot where it meets each wire.
  const post = (x: number, depth: number) => {
    paper.sheet(box(x - 7, 560, 14, 900, 5), paper.fade([paper.land(depth), paper.land(depth + 0.1)]), 0.5);
    for (let row = 0; row < 5; row++) paper.disc(x, wire(row)(x), 6, colours.accent);
  };
  post(572, 0.75);
  hills(paper, 0.74, swing(paper, 1360, 40, 900), 0.2);
  reeds(paper, 130, 1480, 300, 26, paper.land(0.9));
  hills(paper, 0.95, swing(paper, 1474, 30, 1000), 0.1);
  headline(paper, lines, size);
  return paper.toSvg({ grained: false });
}

/** The bands of an equaliser stand in still water, each with its own small moon. */
function tune(lines: string[], size: number) {
  const paper = new Paper(w, h, deep, randomFrom("tune"));
  const { colours } = paper;
  const shore = 1120;
  sky(paper, shore);
  stars(paper, 30, 290);
  mountains(paper, 0.08, shore + 4, 190, 3);
  hills(paper, 0.26, swing(paper, shore - 24, 30), 0.4);
  // The other pictures pass the x of their light here. This one has no single light to mirror, and
  // -400 lies far outside the canvas.
  water(paper, shore, -400, 60);
  const level = [0.36, 0.62, 0.9, 0.78, 0.46, 0.3, 0.52];
  // A share of 0.9 gives y = 1120 - 20 - 378 = 722, and 0.3 gives 974, so a larger share stands
  // higher. Seven points at steps of 95 run from x 90 to 660.
  const points = level.map((share, i): Point => [90 + i * 95, shore - 20 - share * 420]);
  paper.line(curve([[-20, shore - 120], ...points, [780, shore - 330]]), colours.paper, 2.4, 0.45);
  for (const [x, y] of points) {
    // The stems end 70 below the shoreline, out in the water. The mirrored stem starts 4 below
    // that and has 0.36 of the length: for the tallest, 468 * 0.36 is about 168.
    const foot = shore + 70;
    paper.shape(box(x - 2, y, 4, foot - y, 2), paper.fade([colours.light, mix(colours.land[0], colours.paper, 0.3)]));
    paper.disc(
      x,
      y,
      78,
      paper.glow([
        [colours.accent, 0.5],
        [colours.accent, 0.1],
        [colours.accent, 0],
      ]),
    );
    paper.sheet(circle(x, y, 25), paper.fade([mix(colours.light, "#ffffff", 0.4), colours.accent]), 0.5);
    paper.shape(
      box(x - 2, foot + 4, 4, (foot - y) * 0.36, 2),
      paper.fade([
        [colours.light, 0.5],
        [colours.light, 0],
      ]),
    );
    // Three ripples below the foot get shorter and fainter: 60, 40 and 24 wide, with opacities
    // 0.55, 0.41 and 0.27.
    for (const [k, half] of [30, 20, 12].entries())
      paper.line(d`M${x - half} ${foot + 2 + k * 16}h${half * 2}`, colours.light, 2.4, 0.55 - k * 0.14);
  }
  reeds(paper, 690, 1500, 300, 22, paper.land(0.85));
  hills(paper, 0.8, swing(paper, 1440, 34, 900), 0.1);
  hills(paper, 1, swing(paper, 1536, 24, 1100), 0);
  headline(paper, lines, size);
  return paper.toSvg({ grained: false });
}

export const guide = { listen, create, tune };
