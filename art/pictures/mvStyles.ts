/*
 * Draws one of ten motifs on a square of 600 units. The number in the path picks a row of
 * `styles`, which pairs a drawing function with its palette. The palette is needed first, so that
 * the paper already carries it when the motif and the shared scenery helpers paint. Motifs are
 * built up from back to front, so moving a shape up or down in a function changes what covers
 * what.
 */
import { mix, type Palette, palettes } from "./colour";
import { box, circle, d, type Paper } from "./paper";
import { billows, birds, mountains, sky, stars, sun } from "./scenery";
import { lake, scales } from "./scenes/water";

/** A sample of each visual style of a music video. They are 600 units wide and shown small and round, so each is one bold motif. */

const around = (paper: Paper, count: number, draw: () => void, offset = 0) => {
  for (let i = 0; i < count; i++) {
    // The shift comes before the turn, so `draw` works around the centre as its origin. `offset`
    // counts in steps: with 8 copies, 0.5 turns them all by 22.5 degrees.
    paper.add(d`<g transform="translate(300 300) rotate(${((i + offset) * 360) / count})">`);
    draw();
    paper.add("</g>");
  }
};

/** A painted temple ceiling: turned squares around a lotus. */
function caisson(paper: Paper) {
  const [ochre, jade, clay, cream] = ["#d9a441", "#3f7a78", "#9c4632", "#f6e7c8"];
  paper.shape(box(0, 0, 600, 600), clay);
  // Twenty petals stand 18 degrees apart. At 236 from the centre that is about 74 units, a little
  // more than their width of 68, and the topmost tip touches the edge at 300.
  around(paper, 20, () => paper.shape("M-34 -236Q-34 -280 0 -300Q34 -280 34 -236Z", ochre));
  paper.sheet(box(112, 112, 376, 376), jade);
  paper.sheet("M300 44L556 300L300 556L44 300Z", cream);
  paper.sheet("M300 72L528 300L300 528L72 300Z", "#2c4a66", 0.4);
  // The half step puts these petals between the inner eight, which would otherwise hide much of
  // them.
  around(paper, 8, () => paper.sheet("M0 -30Q-84 -100 0 -166Q84 -100 0 -30Z", ochre, 0.4), 0.5);
  around(paper, 8, () => paper.sheet("M0 -20Q-60 -76 0 -128Q60 -76 0 -20Z", paper.fade([cream, "#dd8866"]), 0.4));
  paper.sheet(circle(300, 300, 42), jade, 0.4);
  around(paper, 6, () => paper.disc(0, -22, 7, cream));
}

function animeFace(paper: Paper) {
  const [hair, skin, ink] = ["#ee7fa6", "#fde6d6", "#2a1a5c"];
  sky(paper);
  paper.sheet(billows(paper, 420, 110), "#ffffff");
  paper.sheet("M96 620C60 300 110 70 300 70S540 300 504 620Z", mix(hair, ink, 0.22));
  paper.sheet("M150 640Q170 520 300 510Q430 520 450 640Z", "#ffffff");
  paper.sheet("M150 250H450C456 400 390 470 300 500C210 470 144 400 150 250Z", skin, 0.5);
  for (const x of [228, 372]) {
    paper.shape(box(x - 42, 300, 84, 98, 38), "#ffffff");
    paper.shape(box(x - 30, 300, 60, 96, 30), paper.fade([ink, "#6a3cdd", "#8fd3ff"]));
    paper.disc(x - 11, 328, 14, "#ffffff");
    // The lash rises 20 units in the middle, half of what its control point does, and so peaks at
    // 300, where the eye begins.
    paper.line(d`M${x - 46} 320q46 -40 92 0`, ink, 11);
    paper.line(d`M${x - 22} 422h44`, hair, 14, 0.45);
  }
  paper.line("M280 444q20 18 40 0", "#b5475f", 7);
  // The fringe comes last. Its tips over the face end at 286 and 300, so it covers the forehead
  // and stops where the eyes begin.
  paper.sheet(
    "M128 380C90 160 190 84 300 84S510 160 472 380L430 230L396 286L350 200L304 300L250 200L204 286L170 230Z",
    paper.fade(["#ffc2d6", hair]),
    0.5,
  );
}

function neonCity(paper: Paper) {
  const [pink, cyan] = ["#ff4fb0", "#4fe8ff"];
  sky(paper, 430);
  sun(paper, 300, 230, 130, pink);
  for (const [i, top] of [250, 150, 280, 310, 120, 240].entries()) {
    const [x, glow] = [20 + i * 95, i % 2 ? cyan : pink];
    paper.shape(box(x, top, 82, 430 - top), "#130c30");
    paper.line(box(x, top, 82, 430 - top), glow, 5);
    for (let y = top + 32; y < 410; y += 40) paper.line(d`M${x + 20} ${y}h${paper.random.between(14, 42)}`, glow, 9, 0.85);
  }
  paper.shape(box(0, 430, 600, 170), "#1c0f45");
  for (const y of [432, 462, 506, 570]) paper.line(d`M0 ${y}H600`, cyan, 4, 0.8);
  for (let i = -4; i <= 4; i++) paper.line(d`M${300 + i * 66} 432L${300 + i * 170} 600`, cyan, 4, 0.8);
}

const pixelColours: Record<string, string> = {
  ".": "#6fb7f0",
  o: "#ffffff",
  s: "#ffd95e",
  r: "#e2514c",
  w: "#fbe9c8",
  k: "#5a3a3a",
  t: "#2f8f5b",
  g: "#6cc551",
};
/**
 * Twelve rows of twelve cells, 50 units each, fill the 600. A letter has to be a key of
 * `pixelColours`, or its cell has no colour.
 */
const pixelRows = [
  "............",
  ".......ss...",
  "..oo...ss...",
  ".oooo.......",
  "......rr....",
  "..t..rrrr...",
  ".tttrrrrrr..",
  ".ttt.wwww...",
  "..k..wkww...",
  "gggggggggggg",
  "gtggggwggtgg",
  "gggtggwwgggg",
];

function pixels(paper: Paper) {
  for (const [y, row] of pixelRows.entries()) {
    // Overlapping by a unit, so that no seams show when it is scaled.
    for (const [x, pixel] of row.split("").entries()) paper.shape(box(x * 50, y * 50, 51, 51), pixelColours[pixel]!);
  }
}

function inkWash(paper: Paper) {
  sky(paper);
  paper.disc(410, 150, 46, paper.colours.accent);
  for (const [x, top, half, strength] of [
    [450, 250, 130, 0.35],
    [120, 220, 120, 0.45],
    [250, 120, 130, 0.95],
  ] as const) {
    // The right foot reaches further than the left: for the peak at 250 with a half of 130, the
    // base runs from 120 to 406, with a shoulder at 328. The S carries the curve on there without
    // a kink.
    const peak = d`M${x - half} 480C${x - half * 0.5} 380 ${x - half * 0.55} ${top} ${x} ${top}C${x + half * 0.4} ${top} ${x + half * 0.35} ${top + 110} ${x + half * 0.6} ${top + 140}S${x + half} 440 ${x + half * 1.2} 480Z`;
    paper.shape(
      peak,
      paper.fade([
        ["#1b1b20", strength],
        ["#1b1b20", strength * 0.5],
        ["#1b1b20", 0],
      ]),
    );
  }
  paper.shape("M270 496Q350 540 440 490Q350 510 270 496ZM346 504l10 -44l14 44Z", "#1b1b20");
  birds(paper, 470, 236, 12, "#1b1b20");
}

function toyBear(paper: Paper) {
  const ball = (x: number, y: number, r: number, colour: string) =>
    paper.disc(x, y, r, paper.glow([mix(colour, "#ffffff", 0.6), colour, mix(colour, "#3a1a4c", 0.45)], 36, 28, 80));
  sky(paper);
  ball(300, 640, 190, "#7943ff");
  // The ears precede the head, which covers about 56 units of each and makes them look attached.
  for (const x of [168, 432]) ball(x, 160, 68, "#f2a04e");
  ball(300, 300, 180, "#f7b25e");
  ball(300, 362, 74, "#fff0d8");
  ball(300, 336, 24, "#43304f");
  for (const x of [226, 374]) ball(x, 268, 22, "#2a1a3c");
  paper.line("M274 384q26 22 52 0", "#43304f", 8);
}

/** A pagoda on a rock that floats above the clouds. */
function floatingPeak(paper: Paper) {
  const { land, accent, paper: pale } = paper.colours;
  sky(paper);
  stars(paper, 30, 300);
  sun(paper, 300, 230, 160);
  mountains(paper, 0.1, 560, 200, 4);
  paper.sheet("M160 350H440L400 410L366 420L310 530L262 440L214 414Z", paper.fade([land[1], land[2]]));
  for (let floor = 0; floor < 3; floor++) {
    // Storeys climb by 68 units and their roofs lose 22 on each side. The first wall ends at 352,
    // just inside the rock that starts at 350, and the next ends at 284, level with the eaves
    // below it.
    const [y, half] = [300 - floor * 68, 112 - floor * 22];
    paper.shape(box(300 - half * 0.5, y, half, 52), accent);
    paper.sheet(
      d`M${300 - half} ${y - 16}Q${300 - half * 0.4} ${y - 6} 300 ${y - 52}Q${300 + half * 0.4} ${y - 6} ${300 + half} ${y - 16}q-10 26 -40 26H${340 - half}q-30 0 -40 -26Z`,
      land[2],
      0.3,
    );
  }
  paper.sheet(billows(paper, 540, 80), pale);
}

/** Shop signs over a night street, on a strip of film. */
function signStreet(paper: Paper) {
  sky(paper);
  paper.sheet("M0 0H190V420L250 600H0ZM600 0H420V420L360 600H600Z", paper.land(0.85));
  for (const [x, y, width, height, colour] of [
    [130, 110, 100, 250, "#f0503c"],
    [270, 130, 210, 100, "#f7bd62"],
    [330, 270, 140, 140, "#4fd6a0"],
    [150, 400, 150, 80, "#f7bd62"],
  ] as const) {
    paper.sheet(box(x, y, width, height, 16), mix(colour, "#1a1014", 0.62));
    paper.line(box(x + 8, y + 8, width - 16, height - 16, 12), colour, 9);
    // The proportions set the number of signs: 100 by 250 gives 3, placed at a quarter, a half and
    // three quarters of the height. A square gets one in its centre.
    const count = Math.round(Math.max(width, height) / Math.min(width, height));
    for (let i = 0; i < count; i++) {
      const along = (i + 1) / (count + 1);
      const [cx, cy] = width > height ? [x + width * along, y + height / 2] : [x + width / 2, y + height * along];
      paper.line(d`M${cx - 15} ${cy - 9}h30v16h-30ZM${cx} ${cy - 19}v38`, "#fff0d2", 6);
    }
  }
  for (const x of [0, 516]) {
    paper.shape(box(x, 0, 84, 600), "#1a1014");
    for (let y = 20; y < 600; y += 66) paper.shape(box(x + 24, y, 36, 34, 6), "#f6dfb2");
  }
}

const { shore, terracotta, plum, morning, mist, lilac, sea } = palettes;

/** In the order of their files, from 1. */
const styles: [draw: (paper: Paper) => void, palette: Palette][] = [
  [lake, { ...shore, sky: ["#5f9bcf", "#b5d3e6", "#f6dfb8"], land: ["#7f9db5", "#4d7a5c", "#1c3526"] }],
  [caisson, terracotta],
  [animeFace, { ...lilac, sky: ["#4aa3f0", "#9fd6ff", "#e6f5ff"] }],
  [neonCity, plum],
  [scales, { ...sea, sky: ["#a8232b", "#d6402f", "#f0894a"], light: "#ffd36b" }],
  [pixels, morning],
  [inkWash, { ...mist, sky: ["#ece7dc", "#f3efe6", "#e6e1d6"], accent: "#c9402f" }],
  [toyBear, { ...lilac, sky: ["#b9f0e2", "#8fdcd8", "#6fb7e0"] }],
  [floatingPeak, { ...lilac, sky: ["#2f3f86", "#7f8fd6", "#d9e8f0"], accent: "#c9504a" }],
  [signStreet, { ...sea, sky: ["#12352f", "#3c6a50", "#e09a52"] }],
];

export const mvStylePath = /\/mv-styles\/([1-9]|10)\./;

/**
 * Files count from 1 and the list from 0, so file 3 gives the third row, `animeFace`. The pattern
 * lets through 1 to 10, so a row added to the list also needs a wider pattern.
 */
const styleOf = (path: string) => styles[Number(mvStylePath.exec(path)![1]) - 1]!;

export const mvStylePalette = (path: string) => styleOf(path)[1];
export const mvStyle = (paper: Paper, _number: number, path: string) => styleOf(path)[0](paper);
