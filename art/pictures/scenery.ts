/*
 * Draws the parts that scenes are made of: skies, suns, hills, mountains, water, plants, birds and
 * a record. Some functions paint straight onto the paper, later shapes over earlier ones; others
 * return a path, points or a height function for the caller to paint or to set things on. Depth
 * runs from far to near and picks the colour through paper.land. The random numbers come from the
 * paper one after another, so a change in the order of calls changes what follows.
 */
import { mix } from "./colour";
import { curve, circle, d, type Paper, type Point } from "./paper";

export function sky(paper: Paper, horizon: number = paper.height) {
  const [top, middle, low] = paper.colours.sky;
  paper.add(`<rect width="${paper.width}" height="${paper.height}" fill="${low}"/>`);
  paper.add(`<rect width="${paper.width}" height="${horizon}" fill="${paper.fade([top, middle, low])}"/>`);
}

/** A sky of many sheets, each with a round hole, from the deepest and brightest to the nearest. */
export function rings(paper: Paper, x: number, y: number, deepest: string, sheets: [number, string][]) {
  const { colours, width, height } = paper;
  paper.add(`<rect width="${width}" height="${height}" fill="${deepest}"/>`);
  // Each sheet covers the ones before it, so the radii have to grow from first to last for the
  // earlier rims to stay visible.
  for (const [r, colour] of sheets) {
    // The circle runs against the clock and the outer edge with it, so under the nonzero fill rule
    // of SVG the circle stays open.
    const hole = d`M${x - r} ${y}a${r} ${r} 0 1 0 ${r * 2} 0a${r} ${r} 0 1 0 ${-r * 2} 0Z`;
    paper.sheet(d`${hole}M-60 -60H${width + 60}V${height + 60}H-60Z`, paper.fade([mix(colour, colours.sky[0], 0.2), colour]), 1.2);
  }
}

/** A sun or moon with its halo. */
export function sun(paper: Paper, x: number, y: number, r: number, colour: string = paper.colours.light) {
  paper.disc(
    x,
    y,
    r * 3.4,
    paper.glow([
      [colour, 0.55],
      [colour, 0.14],
      [colour, 0],
    ]),
  );
  paper.disc(x, y, r, paper.fade([mix(colour, "#ffffff", 0.35), colour]));
}

export function crescent(paper: Paper, x: number, y: number, r: number) {
  const { light } = paper.colours;
  paper.disc(
    x,
    y,
    r * 3,
    paper.glow([
      [light, 0.3],
      [light, 0.06],
      [light, 0],
    ]),
  );
  paper.shape(
    d`M${x - r * 0.2} ${y - r}a${r} ${r} 0 1 0 ${r * 1.1} ${r * 1.35}a${r * 0.86} ${r * 0.86} 0 0 1 ${-r * 1.1} ${-r * 1.35}Z`,
    light,
  );
}

export function stars(paper: Paper, count: number, lowest: number) {
  const { random, width, colours } = paper;
  for (let i = 0; i < count; i++) {
    paper.disc(random.between(0, width), random.between(0, lowest), random.between(0.7, 2), colours.light, random.between(0.35, 0.9));
  }
}

/** Closes a skyline at the foot of the picture. */
const toFoot = (paper: Paper, line: string) => d`${line}V${paper.height + 30}H-30Z`;

/** The height of a soft line of hills at x: the sum of two slow sine waves. */
export function swing(paper: Paper, y: number, height: number, length = 420): (x: number) => number {
  // Both phases are drawn once, here, so the returned function gives the same height for the same
  // x, and trees can be set on a hill that is drawn before or after them. A phase of up to 7
  // covers a full turn.
  const [a, b] = [paper.random() * 7, paper.random() * 7];
  // 0.62 and 0.38 add up to 1, so the line stays within height of y. A length of 420 makes waves
  // about 419 and 203 wide.
  return (x) => y - height * (0.62 * Math.sin(x / (length / 6.3) + a) + 0.38 * Math.sin(x / (length / 13) + b));
}

export function lineOf(paper: Paper, heightAt: (x: number) => number, step = 45): Point[] {
  const points: Point[] = [];
  // The extra step takes the last point past the right edge: width 100 and step 45 give -30, 15,
  // 60, 105 and 150.
  for (let x = -30; x <= paper.width + 30 + step; x += step) points.push([x, heightAt(x)]);
  return points;
}

/** Soft hills that fade into haze towards their foot. */
export function hills(paper: Paper, depth: number, heightAt: (x: number) => number, haze = 0.35, lift = 1) {
  const colour = paper.land(depth);
  const foot = mix(colour, paper.colours.sky[2], haze * (1 - depth * 0.6));
  paper.sheet(toFoot(paper, curve(lineOf(paper, heightAt))), paper.fade([colour, foot]), lift);
}

/** Mountains with a rough edge, a lit and a shaded side. */
export function mountains(paper: Paper, depth: number, y: number, height: number, peaks: number) {
  const { random, width, colours } = paper;
  const colour = paper.land(depth);
  const step = (width + 160) / peaks;

  // Halves the way again and again and shifts each middle by at most 16 percent of the width
  // between its ends, so x keeps growing. It leaves out from and ends with to, so runs can be
  // joined without a double point; three rounds give 8 points.
  const rough = (from: Point, to: Point, times: number): Point[] => {
    if (times === 0) return [to];
    const off = (to[0] - from[0]) * 0.16;
    const middle: Point = [(from[0] + to[0]) / 2 + random.between(-off, off), (from[1] + to[1]) / 2 + random.between(-off, off)];
    return [...rough(from, middle, times - 1), ...rough(middle, to, times - 1)];
  };
  const corners = (points: Point[]) => points.map(([px, py]) => d`${px} ${py}`).join("L");

  let valley: Point = [-80, y - height * 0.3];
  const line: Point[] = [valley];
  let shades = "";
  for (let i = 0; i < peaks; i++) {
    const peak: Point = [-80 + step * (i + random.between(0.35, 0.65)), y - height * random.between(0.6, 1)];
    const next: Point = [-80 + step * (i + 1), y - height * random.between(0.1, 0.35)];
    // Kept for two uses, the outline and the shade. A second call of rough would draw other
    // numbers, and the shade would leave the edge.
    const slope = rough(peak, next, 3);
    line.push(...rough(valley, peak, 3), ...slope);
    const drop = y - peak[1];
    // The way back from the foot to the peak, swaying from side to side: the shares fall from 0.95
    // to 0.26 so that the points climb.
    const spine = [0.95, 0.72, 0.5, 0.26].map((t, k): Point => [peak[0] + (k % 2 ? -0.02 : 0.1) * step * t, peak[1] + drop * t]);
    shades += `M${corners([peak, ...slope, [next[0], y], ...spine])}Z`;
    valley = next;
  }
  const foot = mix(colour, colours.sky[2], 0.6 - depth * 0.3);
  paper.sheet(toFoot(paper, `M${corners(line)}`), paper.fade([colour, foot]));
  const shade = mix(colour, colours.land[2], 0.6);
  paper.shape(
    shades,
    paper.fade([
      [shade, 0.42],
      [shade, 0],
    ]),
  );
}

/** Still water with the light of the sun lying on it. */
export function water(paper: Paper, y: number, sunX: number, r: number, colour: string = paper.colours.light) {
  const { width, height, random, colours } = paper;
  const [top, middle, horizon] = colours.sky;
  const deep = mix(middle, paper.land(0.5), 0.45);
  paper.add(
    `<rect y="${y}" width="${width}" height="${height - y}" fill="${paper.fade([mix(horizon, paper.land(0.2), 0.25), deep, mix(top, paper.land(0.8), 0.5)])}"/>`,
  );
  const reach = height - y;
  for (let i = 0; i < 15; i++) {
    const t = i / 15;
    const half = r * (1.05 - t * 0.35) * random.between(0.45, 1.1);
    // The gaps between the streaks grow towards the viewer because t is squared: with a reach of
    // 300 the first two lie about 7 and 11.7 below y, the last two about 183 and 207.
    const at = y + 7 + t * t * reach * 0.55 + i * 4;
    const x = sunX + random.between(-0.14, 0.14) * r * (1 + t);
    paper.shape(
      d`M${x - half} ${at}q${half} ${-3 - t * 4} ${half * 2} 0q${-half} ${3 + t * 4} ${-half * 2} 0Z`,
      colour,
      Math.round((0.85 - t * 0.6) * 100) / 100,
    );
  }
}

/** Reeds from the lower edge: long leaves, some with a seed head. */
export function reeds(paper: Paper, x: number, foot: number, height: number, count: number, colour: string, headed = true) {
  const { random } = paper;
  let leaves = "";
  let heads = "";
  for (let i = 0; i < count; i++) {
    const from = x + random.between(-1, 1) * height * 0.28;
    const tall = height * random.between(0.45, 1);
    const lean = random.between(-0.22, 0.3) * tall;
    const half = random.between(1.6, 3.4);
    const [tipX, tipY] = [from + lean, foot - tall];
    leaves += d`M${from - half} ${foot}Q${from + lean * 0.15 - half} ${foot - tall * 0.6} ${tipX} ${tipY}Q${from + lean * 0.15 + half} ${foot - tall * 0.6} ${from + half} ${foot}Z`;
    if (headed && i % 3 === 0) {
      // Up to 120 a head is 0.16 of the reed's height, above that it grows more slowly: 200 gives
      // 24 instead of 32.
      const length = Math.min(tall * 0.16, 12 + tall * 0.06);
      heads += d`M${tipX} ${tipY - length}q${length * 0.24} ${length * 0.5} 0 ${length}q${-length * 0.24} ${-length * 0.5} 0 ${-length}Z`;
    }
  }
  paper.shape(leaves, colour);
  paper.shape(heads, colour);
}

/** A fir, cut from one sheet. */
export function fir(x: number, foot: number, height: number): string {
  const half = height * 0.2;
  let path = d`M${x} ${foot - height}`;
  // The outline goes down the right side, round the trunk and up the left side, which is why the
  // rows and the order of tip and notch are reversed on the left.
  for (const [side, rows] of [
    [1, [0.3, 0.52, 0.74, 0.94]],
    [-1, [0.94, 0.74, 0.52, 0.3]],
  ] as const) {
    for (const row of rows) {
      // For a height of 100 the row 0.3 puts its tip 6 to the side and 70 above the foot; the
      // notch lies 3.12 to the side and 73.5 up.
      const out = d`L${x + side * half * row} ${foot - height * (1 - row)}`;
      const back = d`L${x + side * half * row * 0.52} ${foot - height * (1 - row + 0.035)}`;
      path += side > 0 ? out + back : back + out;
    }
    if (side > 0) path += d`L${x + height * 0.02} ${foot - height * 0.08}V${foot + 4}H${x - height * 0.02}V${foot - height * 0.08}`;
  }
  return `${path}Z`;
}

/** A tree with a round crown in three lights. */
export function crown(paper: Paper, x: number, foot: number, height: number, colour: string, trunk: string) {
  const { random } = paper;
  const r = height * 0.3;
  paper.line(
    d`M${x} ${foot + 3}Q${x + height * 0.02} ${foot - height * 0.3} ${x} ${foot - height * 0.62}M${x} ${foot - height * 0.34}l${r * 0.5} ${-r * 0.6}M${x} ${foot - height * 0.26}l${-r * 0.45} ${-r * 0.7}`,
    trunk,
    height * 0.035,
  );
  const at = foot - height * 0.68;
  // Nine points round a circle, each at 0.88 to 1.1 of the radius and stretched sideways by 1.12.
  // Each call draws new numbers, so the three layers of the crown have different edges.
  const blob = (size: number, dx: number, dy: number) =>
    curve(
      Array.from({ length: 9 }, (_, i): Point => {
        const turn = (i / 9) * Math.PI * 2;
        const reach = r * size * random.between(0.88, 1.1);
        return [x + dx * r + Math.cos(turn) * reach * 1.12, at + dy * r + Math.sin(turn) * reach];
      }),
      true,
    );
  paper.sheet(blob(1, 0, 0), colour, 0.5);
  paper.shape(blob(0.7, -0.2, -0.2), mix(colour, paper.colours.light, 0.18));
  paper.shape(blob(0.38, -0.32, -0.42), mix(colour, paper.colours.light, 0.34));
}

/** A few birds, far away. */
export function birds(paper: Paper, x: number, y: number, size: number, colour: string) {
  const { random } = paper;
  for (let i = 0; i < 5; i++) {
    const s = size * random.between(0.55, 1);
    const [bx, by] = [x + (i - 2) * size * 2.3 + random.between(-4, 4), y + Math.abs(i - 1.6) * size * 1.1 + random.between(-3, 3)];
    paper.shape(
      d`M${bx - s} ${by - s * 0.35}Q${bx - s * 0.35} ${by - s * 0.5} ${bx} ${by}Q${bx + s * 0.4} ${by - s * 0.55} ${bx + s} ${by - s * 0.25}Q${bx + s * 0.4} ${by - s * 0.3} ${bx} ${by + s * 0.16}Q${bx - s * 0.4} ${by - s * 0.25} ${bx - s} ${by - s * 0.35}Z`,
      colour,
      0.8,
    );
  }
}

/** A bird that sits on the middle of its grid. */
export function perched(paper: Paper) {
  const { land, accent, paper: pale } = paper.colours;
  paper.sheet(
    "M-30 40L-17 33C-4 22 22 14 26 -14C28 -28 27 -34 38 -41L25 -46C18 -60 -4 -58 -8 -40C-12 -20 -22 4 -30 40Z",
    paper.fade([mix(land[2], land[1], 0.35), land[2]], 70),
    0.35,
  );
  paper.shape("M-4 -30C12 -20 12 2 -16 24C-18 4 -12 -18 -4 -30Z", accent, 0.9);
  paper.disc(17, -43, 2.4, pale);
}

/** A bank of cloud from edge to edge, closed at the foot of the picture. */
export function billows(paper: Paper, y: number, size: number): string {
  const { random, width } = paper;
  const at = (x: number) => y + size * 0.5 * Math.sin(x / (size * 2.1) + y);
  let x = -size * random.between(0.4, 1.4);
  let line = d`M-60 ${at(x)}H${x}`;
  // The size has to be above zero, or x would not advance and the loop would not end.
  while (x < width + 20) {
    const step = size * random.between(0.7, 1.5);
    const rise = at(x + step) - at(x);
    // An arc needs a radius of at least half its chord. The wave climbs at most 0.5 / 2.1, about
    // 0.24 per unit, so half the chord is at most about 0.514 of step, and 0.56 leaves room.
    const r = step * 0.56;
    line += d`a${r} ${r} 0 0 1 ${step} ${rise}`;
    x += step;
  }
  return toFoot(paper, line);
}

/** A record lying flat before the eye, its label a small landscape. */
export function record(paper: Paper, x: number, y: number, r: number, lift = 1) {
  const { colours } = paper;
  const vinyl = mix(colours.land[2], "#0c0a18", 0.55);
  paper.sheet(circle(x, y, r), paper.fade([mix(vinyl, "#ffffff", 0.12), vinyl], 60), lift);
  // The grooves run from 0.97 down to 0.445 of r, so they end outside the label at 0.36. The one
  // at 0.725 is fainter than the rest.
  for (let ring = 0.97; ring > 0.42; ring -= 0.035) {
    paper.add(
      d`<circle cx="${x}" cy="${y}" r="${r * ring}" fill="none" stroke="#fff" stroke-opacity="${ring > 0.7 && ring < 0.74 ? 0.02 : 0.07}" stroke-width="${r * 0.006 + 0.4}"/>`,
    );
  }
  // A gleam is a pair of wedges on opposite sides of the middle. On each side, wedges of 1, 0.6
  // and 0.3 of the spread lie on one another, so their opacity adds up towards the centre line and
  // the edges look soft.
  const beam = (turn: number, spread: number, opacity: number) => {
    const at = (angle: number) => d`${x + Math.cos(angle) * r * 0.985} ${y + Math.sin(angle) * r * 0.985}`;
    for (const side of [0, Math.PI]) {
      for (const part of [1, 0.6, 0.3]) {
        paper.shape(
          d`M${x} ${y}L${at(turn + side - spread * part)}A${r * 0.985} ${r * 0.985} 0 0 1 ${at(turn + side + spread * part)}Z`,
          "#fff",
          opacity,
        );
      }
    }
  };
  beam(-0.85, 0.32, 0.045);
  beam(0.55, 0.12, 0.03);
  const label = r * 0.36;
  paper.disc(x, y, label, paper.fade([colours.sky[1], colours.sky[2]]));
  // The hills run past the edge of the label, so they are drawn within its circle; the disc before
  // them is their sky.
  paper.within(circle(x, y, label), () => {
    paper.disc(x + label * 0.2, y - label * 0.22, label * 0.3, colours.light);
    paper.shape(
      d`M${x - label} ${y + label * 0.25}q${label * 0.6} ${-label * 0.5} ${label * 1.1} ${-label * 0.1}t${label} ${-label * 0.1}v${label}h${-label * 2.1}Z`,
      colours.land[0],
    );
    paper.shape(
      d`M${x - label} ${y + label * 0.5}q${label * 0.8} ${label * 0.05} ${label * 1.2} ${-label * 0.2}t${label} ${-label * 0.1}v${label}h${-label * 2.2}Z`,
      colours.land[1],
    );
  });
  paper.disc(x, y, r * 0.028, colours.paper);
}
