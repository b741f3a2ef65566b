/*
 * Paints clock faces that all show the same fixed time, either with hands, as digits or as arcs.
 * Times are fractions of a full turn, which two small helpers convert into points and strokes
 * around the middle. Each face lays its ground first and the time last, taking its colours from
 * the paper. The digits are written out as text, so a change of the time constant moves hands and
 * arcs but leaves them as they are.
 */
import { mix } from "../colour";
import { box, circle, d, type Paper } from "../paper";
import { billows, crescent, hills, rings, sky, stars, sun, swing } from "../scenery";

/** Clock faces on a square of 600, all at eight minutes past ten. */
const middle = 300;
/**
 * The hour includes the minutes, or its hand would point exactly at ten: (10 + 8 / 60) / 12 is
 * about 0.844 of a turn. The minute is about 0.133 and the second 0.617.
 */
const time = { hour: (10 + 8 / 60) / 12, minute: 8 / 60, second: 37 / 60 };

/** The point at `turn` (0 to 1, clockwise from twelve) and `reach` from the middle. */
const at = (turn: number, reach: number) =>
  [middle + Math.sin(turn * 2 * Math.PI) * reach, middle - Math.cos(turn * 2 * Math.PI) * reach] as const;

/**
 * A negative `from` starts on the far side of the middle, which gives the second hand its short
 * tail.
 */
function ray(turn: number, from: number, to: number) {
  const [start, end] = [at(turn, from), at(turn, to)];
  return d`M${start[0]} ${start[1]}L${end[0]} ${end[1]}`;
}

const marks = (count: number, from: number, to: number) => Array.from({ length: count }, (_, i) => ray(i / count, from, to)).join("");

/**
 * SVG places text by its baseline, so y moves down by 0.35 of the size to centre digits on the
 * given point: 52.5 for a size of 150. The text enters the markup unescaped and must not contain
 * "<" or "&".
 */
function write(paper: Paper, text: string, [x, y]: readonly [number, number], size: number, colour: string, font = "sans-serif") {
  paper.add(
    d`<text x="${x}" y="${y + size * 0.35}" font-size="${size}" font-family="${font}" font-weight="700" text-anchor="middle" fill="${colour}">${text}</text>`,
  );
}

function hands(paper: Paper, colour: string) {
  paper.line(ray(time.hour, 0, 135), colour, 20);
  paper.line(ray(time.minute, 0, 205), colour, 13);
  paper.line(ray(time.second, -40, 220), paper.colours.accent, 5);
  paper.disc(middle, middle, 17, paper.colours.accent);
  paper.disc(middle, middle, 6, colour);
}

export function classic(paper: Paper) {
  const { land, paper: dial } = paper.colours;
  rings(paper, middle, middle, dial, [[286, land[0]]]);
  paper.line(marks(60, 258, 268), land[1], 3);
  // Both sets end at 268, so every fifth minute mark is covered by a longer and thicker hour mark.
  paper.line(marks(12, 246, 268), land[2], 7);
  for (const hour of [3, 6, 9, 12]) write(paper, String(hour), at(hour / 12, 196), 72, land[2], "serif");
  hands(paper, land[2]);
}

export function moonlight(paper: Paper) {
  sky(paper);
  stars(paper, 70, 420);
  crescent(paper, 300, 140, 44);
  hills(paper, 0.3, swing(paper, 440, 30));
  hills(paper, 0.8, swing(paper, 510, 24));
  paper.line(marks(12, 256, 276), paper.colours.light, 8);
  hands(paper, paper.colours.light);
}

export function sunrise(paper: Paper) {
  sky(paper);
  sun(paper, 300, 430, 80);
  // The hills follow the sun because they must cover its lower part.
  for (const [i, y] of [440, 490, 545].entries()) hills(paper, 0.2 + i * 0.35, swing(paper, y, 26));
  write(paper, "10:08", [middle, 235], 150, paper.colours.land[2]);
}

export function flip(paper: Paper) {
  const { land, light } = paper.colours;
  paper.shape(box(0, 0, 600, 600), paper.fade([land[1], land[2]]));
  for (const [i, digits] of ["10", "08"].entries()) {
    // The cards start at 62 and 308. With a width of 230 they leave 16 between them and 62 at
    // either side.
    const x = 62 + i * 246;
    paper.sheet(box(x, 175, 230, 250, 34), paper.fade([land[0], mix(land[0], land[1], 0.7)]));
    write(paper, digits, [x + 115, middle], 150, light);
    // This split runs over the digits, so it has to be drawn after them.
    paper.line(d`M${x} 300h230`, land[2], 6);
  }
}

export function orbit(paper: Paper) {
  const { land, light, accent } = paper.colours;
  paper.shape(box(0, 0, 600, 600), paper.glow([land[1], land[2]]));
  stars(paper, 50, 600);
  for (const [turn, reach, colour] of [
    [time.hour, 250, land[0]],
    [time.second, 208, accent],
    [time.minute, 166, light],
  ] as const) {
    const [x, y] = at(turn, reach);
    paper.line(circle(middle, middle, reach), colour, 26, 0.14);
    // The arc starts at twelve and runs clockwise; beyond half a turn it needs the large-arc flag,
    // as for hour and second here. A turn of exactly 0 or 1 would begin and end on one point, for
    // which SVG draws no arc.
    paper.line(d`M${middle} ${middle - reach}A${reach} ${reach} 0 ${turn > 0.5 ? 1 : 0} 1 ${x} ${y}`, colour, 26);
  }
  write(paper, "10:08", [middle, middle], 80, light);
}

export function ripple(paper: Paper) {
  const { paper: dial, land } = paper.colours;
  const sheets = [90, 150, 210, 270].map((r, i): [number, string] => [r, mix(dial, land[1], 0.2 + i * 0.22)]);
  rings(paper, middle, middle, dial, sheets);
  // With a length of only 0.1, the look of these marks comes from the ends of a stroke 16 wide.
  paper.line(marks(12, 240, 240.1), dial, 16);
  hands(paper, land[2]);
}

export function daydream(paper: Paper) {
  const { paper: cloud, land } = paper.colours;
  sky(paper);
  for (const [i, y] of [455, 535].entries()) paper.sheet(billows(paper, y, 110), mix(land[0], cloud, 0.45 + i * 0.4));
  write(paper, "10", [middle, 150], 150, land[2], "serif");
  write(paper, "08", [middle, 295], 150, land[1], "serif");
}
