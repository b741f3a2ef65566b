/*
 * Paints whole landscapes, from dunes to a town by night, out of the parts in scenery. A scene
 * lays down its sky and lights first, then layers from far to near, so that nearer ones cover the
 * feet of those behind. Places and sizes are largely shares of width and height with a random
 * leeway, so a scene suits other sizes and varies with the random numbers. Where trees stand on a
 * hill, its height function is made first and shared by both.
 */
import { mix } from "../colour";
import { box, curve, d, type Paper, type Point } from "../paper";
import { billows, birds, crescent, crown, fir, hills, lineOf, mountains, reeds, sky, stars, sun, swing } from "../scenery";

export function ridges(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  sun(paper, w * random.between(0.25, 0.75), h * 0.27, h * random.between(0.06, 0.1));
  mountains(paper, 0.05, h * 0.62, h * 0.24, 4);
  mountains(paper, 0.3, h * 0.74, h * 0.24, 3);
  hills(paper, 0.52, swing(paper, h * 0.72, h * 0.05), 0.5);
  // Made before the trees because they need it, while the hill itself is drawn after them and
  // hides their feet, which are set 6 below its line.
  const near = swing(paper, h * 0.86, h * 0.05);
  const trees = Array.from({ length: Math.round(w / 34) }, () => {
    const x = random.between(-10, w + 10);
    return fir(x, near(x) + 6, h * random.between(0.05, 0.13));
  });
  paper.shape(trees.join(""), paper.land(0.88));
  hills(paper, 0.9, near, 0.1);
  birds(paper, w * random.between(0.3, 0.7), h * 0.36, 9, colours.land[1]);
}

export function dunes(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const side = random.chance(0.5) ? 1 : -1;
  // Mirrors a share of the width when side is -1, so one description gives two pictures: 0.7 of
  // 1000 is 700 or 300.
  const at = (x: number) => (side > 0 ? x * w : w - x * w);
  sun(paper, at(0.7), h * 0.3, h * 0.11);
  hills(paper, 0.06, swing(paper, h * 0.53, h * 0.04, 700), 0.5);
  // A dune is painted twice: the whole in its lit colours, then the part beyond the crest in
  // shade. Both use the same curve from the crest to the edge, so no lit seam shows there; swell
  // bends the border between light and shade into an S.
  const dune = (depth: number, top: Point, left: number, right: number, swell: number) => {
    const colour = paper.land(depth);
    const lit = mix(colour, colours.sky[2], 0.55 - depth * 0.2);
    const [x, y] = [at(top[0]), top[1] * h];
    const edge = h + 40;
    paper.sheet(
      d`M${at(-0.1)} ${left * h}Q${at(top[0] - 0.3)} ${(left - 0.02) * h} ${x} ${y}Q${at(top[0] + 0.3)} ${y + h * 0.14} ${at(1.1)} ${right * h}V${edge}H${at(-0.1)}Z`,
      paper.fade([lit, mix(lit, colour, 0.55)]),
    );
    paper.shape(
      d`M${x} ${y}Q${at(top[0] + 0.3)} ${y + h * 0.14} ${at(1.1)} ${right * h}V${edge}H${at(top[0] - 0.12)}C${at(top[0] + swell)} ${y + h * 0.42} ${at(top[0] - swell)} ${y + h * 0.2} ${x} ${y}Z`,
      paper.fade([colour, mix(colour, lit, 0.4)]),
    );
  };
  dune(0.2, [0.3, 0.5], 0.6, 0.66, 0.12);
  dune(0.45, [0.72, 0.59], 0.78, 0.7, 0.16);
  dune(0.75, [0.24, 0.74], 0.82, 0.98, 0.2);
}

export function forest(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const x = w * random.between(0.35, 0.65);
  sun(paper, x, h * 0.42, h * 0.12);
  for (const [depth, count, thick] of [
    [0.08, 11, 0.016],
    [0.36, 7, 0.03],
    [0.72, 3, 0.058],
  ] as const) {
    const colour = paper.land(depth);
    const floor = swing(paper, h * (0.72 + depth * 0.22), h * 0.025);
    for (let i = 0; i < count; i++) {
      // A trunk keeps to the middle 40 percent of its own slot, so neighbours stand at least 0.6
      // of a slot apart without an even rhythm.
      const tx = ((i + random.between(0.3, 0.7)) / count) * w;
      // nothing covers the sun
      if (depth > 0.3 && Math.abs(tx - x) < w * 0.13) continue;
      const half = (thick * h * random.between(0.7, 1.15)) / 2;
      const lean = random.between(-0.008, 0.008) * w;
      const trunk = d`M${tx - half * 1.5} ${floor(tx) + 20}Q${tx - half} ${h * 0.5} ${tx + lean - half * 0.8} -20H${tx + lean + half * 0.8}Q${tx + half} ${h * 0.5} ${tx + half * 1.6} ${floor(tx) + 20}Z`;
      paper.sheet(trunk, paper.fade([mix(colour, colours.land[2], 0.15), colour, mix(colour, colours.sky[2], 0.4)]), 0.4 + depth * 0.6);
    }
    hills(paper, depth, floor, 0.5);
  }
  reeds(paper, w * 0.12, h + 6, h * 0.16, 12, colours.land[2]);
  reeds(paper, w * 0.9, h + 6, h * 0.2, 14, colours.land[2]);
}

export function field(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const horizon = h * 0.56;
  sky(paper);
  const x = w * random.between(0.3, 0.7);
  sun(paper, x, horizon - h * 0.09, h * 0.13);
  hills(paper, 0.08, swing(paper, h * 0.52, h * 0.035), 0.4);
  hills(paper, 0.25, swing(paper, h * 0.56, h * 0.02), 0.3);
  // The | 1 makes the number odd, so the first and last rows both bloom: a width of 1000 gives 22,
  // then 23.
  const rows = Math.round(w / 46) | 1;
  const from = w * random.between(0.42, 0.58);
  for (let i = 0; i < rows; i++) {
    // a and b are the edges of a row, from -2.5 to 2.5 over the whole field. At the lower edge
    // they are multiplied by w, at the far end by 0.07 w, so the rows run together towards from.
    // One row's b is the next row's a, which leaves no gap.
    const a = (i / rows - 0.5) * 5;
    const b = ((i + 1) / rows - 0.5) * 5;
    const bloom = i % 2 === 0;
    const colour = bloom ? mix(colours.land[1], colours.land[0], 0.25) : mix(colours.land[2], colours.land[1], 0.35);
    const top = horizon + h * 0.025;
    paper.shape(
      d`M${from + a * w * 0.07} ${top}L${from + b * w * 0.07} ${top}Q${from + b * w * 0.28} ${h * 0.72} ${from + b * w} ${h + 10}H${from + a * w}Q${from + a * w * 0.28} ${h * 0.72} ${from + a * w * 0.07} ${top}Z`,
      paper.fade([mix(colour, colours.sky[2], 0.45), colour]),
    );
  }
  const tree = from + w * random.pick([-0.24, 0.22]);
  crown(paper, tree, horizon + h * 0.06, h * 0.27, colours.land[1], colours.land[2]);
  birds(paper, w - tree, h * 0.2, 9, colours.land[1]);
}

export function town(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  sky(paper);
  stars(paper, 26, h * 0.4);
  crescent(paper, w * random.between(0.6, 0.8), h * 0.2, u * 0.065);
  hills(paper, 0.05, swing(paper, h * 0.5, h * 0.06), 0.45);
  hills(paper, 0.2, swing(paper, h * 0.58, h * 0.04), 0.45);
  const glow = mix(colours.accent, colours.light, 0.5);
  for (const [depth, foot, size] of [
    [0.38, 0.72, 0.12],
    [0.62, 0.86, 0.155],
    [0.95, 1.04, 0.2],
  ] as const) {
    let x = -u * size * random();
    let line = d`M-30 ${foot * h}`;
    let windows = "";
    while (x < w + 20) {
      const wide = u * size * random.between(0.5, 1);
      const wall = foot * h - u * size * random.between(0.5, 1.15);
      // 0 is a slanting roof, 1 a spire, and both 2 and 3 a gable, which is therefore as likely as
      // the other two together.
      const kind = random.whole(0, 3);
      const roof = wide * random.between(0.35, 0.6);
      // Each kind of roof ends at x + wide, where the next house starts with its own V, so one
      // line makes the whole row.
      if (kind === 0) line += d`V${wall - roof * 0.3}L${x + wide} ${wall}`;
      else if (kind === 1)
        line += d`V${wall}H${x + wide * 0.3}V${wall - u * size * 0.5}L${x + wide * 0.48} ${wall - u * size * 0.95}L${x + wide * 0.66} ${wall - u * size * 0.5}V${wall}H${x + wide}`;
      else line += d`V${wall}L${x + wide / 2} ${wall - roof}L${x + wide} ${wall}`;
      // The windows fit even the lowest house: they end at most 0.4475 of u * size below the top
      // of the wall, and a wall is at least 0.5 high.
      const pane = u * size * 0.075;
      for (const column of [0.28, 0.62]) {
        if (random.chance(0.5))
          windows += box(x + wide * column, wall + u * size * random.pick([0.12, 0.32]), pane, pane * 1.7, pane * 0.45);
      }
      x += wide;
    }
    const colour = paper.land(depth);
    paper.sheet(d`${line}V${h + 30}H-30Z`, paper.fade([colour, mix(colour, colours.sky[2], 0.35 * (1 - depth))]), 0.8);
    paper.shape(windows, glow, 0.92);
  }
}

export function clouds(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const x = w * random.between(0.34, 0.66);
  sun(paper, x, h * 0.34, h * 0.17);
  mountains(paper, 0.4, h * 0.8, h * 0.34, 2);
  for (let row = 0; row < 6; row++) {
    const depth = row / 5;
    const colour = mix(colours.paper, paper.land(depth * 0.75), 0.12 + depth * 0.5);
    // The banks sink from 0.6 to 0.975 of the height and their size doubles from 0.1 to 0.2, so
    // the nearest has the largest puffs and the ones behind still show above it.
    const bank = billows(paper, h * (0.6 + row * 0.075), h * (0.1 + depth * 0.1));
    paper.sheet(bank, paper.fade([mix(colour, "#ffffff", 0.3), colour]));
  }
  birds(paper, x + w * 0.12, h * 0.22, 10, colours.land[2]);
}

/** Sheets with a hole in each, one behind the other, and a quiet place at the end. */
export function hollow(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const [x, y] = [w * random.between(0.46, 0.54), h * 0.47];
  const r = Math.min(w, h);
  sun(paper, x + r * 0.05, y - r * 0.04, r * 0.085);
  hills(paper, 0.1, swing(paper, y + r * 0.1, r * 0.03, 260), 0.4);
  const near = swing(paper, y + r * 0.15, r * 0.02, 300);
  paper.shape(
    [-0.13, -0.1, -0.06, 0.09, 0.12].map((dx) => fir(x + dx * r, near(x + dx * r) + 4, r * random.between(0.04, 0.09))).join(""),
    paper.land(0.5),
  );
  hills(paper, 0.3, near, 0.4);
  const turn = random() * 7;
  for (let i = 0; i < 6; i++) {
    // The holes grow from 0.2 to 0.575 of the shorter side, so each nearer sheet leaves a rim of
    // the one behind in view.
    const reach = r * (0.2 + i * 0.075);
    const hole = Array.from({ length: 14 }, (_, k): Point => {
      const angle = (k / 14) * Math.PI * 2;
      const swell = 1 + 0.1 * Math.sin(angle * 3 + turn + i * 0.5) + 0.07 * Math.sin(angle * 2 - turn + i * 0.8);
      // Stretches the hole along the longer side, but less than the paper: one twice as wide as
      // high gives 1.74.
      return [x + Math.cos(angle) * reach * swell * (w / r) ** 0.8, y + Math.sin(angle) * reach * swell * 1.05 * (h / r) ** 0.8];
    });
    const colour = paper.land(0.12 + i * 0.17);
    // The points run clockwise like the outer edge, so they are reversed: opposite directions keep
    // the hole open under SVG's nonzero fill rule.
    paper.sheet(
      d`${curve(hole.reverse(), true)}M-40 -40H${w + 40}V${h + 40}H-40Z`,
      paper.fade([mix(colour, colours.sky[1], 0.2), colour], 70),
    );
  }
}

/** Walls, stairs and a low sun: a place from a dream. */
export function courtyard(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const flip = random.chance(0.5);
  // Turns x into w - x for everything up to the closing tag, which depends on the same flip so
  // that the group is closed only if it was opened.
  if (flip) paper.add(d`<g transform="matrix(-1 0 0 1 ${w} 0)">`);
  sky(paper);
  sun(paper, w * 0.3, h * 0.38, h * 0.12);
  hills(paper, 0.05, swing(paper, h * 0.62, h * 0.03), 0.3);
  const wall = mix(colours.land[0], colours.paper, 0.4);
  const arch = (x: number, foot: number, wide: number, tall: number) =>
    d`M${x} ${foot}V${foot - tall + wide / 2}a${wide / 2} ${wide / 2} 0 0 1 ${wide} 0V${foot}Z`;
  // A block fills everything right of x and below top, so a later one has to start lower to leave
  // the earlier one in view above it.
  const block = (x: number, top: number, tone: string) =>
    paper.sheet(d`M${x} ${top}H${w + 40}V${h + 40}H${x}Z`, paper.fade([mix(tone, colours.paper, 0.3), tone], 60), 0.8);
  paper.sheet(d`M-40 ${h * 0.72}H${w + 40}V${h + 40}H-40Z`, paper.fade([mix(colours.land[0], colours.sky[2], 0.5), colours.land[0]]));
  block(w * 0.74, h * 0.1, mix(wall, colours.land[1], 0.2));
  block(w * 0.5, h * 0.28, wall);
  for (const [i, x] of [0.56, 0.73, 0.9].entries()) {
    const [left, foot, wide] = [x * w, h * 0.72, w * 0.12];
    paper.shape(arch(left, foot, wide, h * 0.33), paper.fade([paper.land(0.62), paper.land(0.3)]));
    // The same arch again, moved right by 0.22 of its width inside the first, leaves a strip at
    // the left that looks like the thickness of the wall. The middle opening shows light instead
    // of shade.
    paper.within(arch(left, foot, wide, h * 0.33), () => {
      paper.shape(
        arch(left + wide * 0.22, foot, wide, h * 0.33),
        i === 1 ? paper.fade([colours.sky[1], colours.light]) : paper.fade([paper.land(0.85), paper.land(0.55)]),
      );
    });
  }
  const rise = h * 0.052;
  // The stairs come down to the left, the highest first: from 0.6 w at 0.74 h to 0.24 w at 0.948
  // h.
  for (let i = 0; i < 5; i++) block(w * (0.6 - i * 0.09), h * 0.74 + i * rise, mix(paper.land(0.12 + i * 0.1), colours.sky[2], 0.2));
  const r = h * 0.045;
  // The ball rests on the second stair: its top is one rise below the first, and 0.555 w is
  // halfway between the starts of the two at 0.51 w and 0.6 w.
  const [x, y] = [w * 0.555, h * 0.74 + rise - r];
  paper.add(d`<ellipse cx="${x + r * 0.5}" cy="${y + r}" rx="${r * 1.4}" ry="${r * 0.2}" fill="${colours.land[2]}" opacity=".25"/>`);
  paper.disc(
    x,
    y,
    r,
    paper.glow([mix(colours.accent, "#ffffff", 0.5), colours.accent, mix(colours.accent, colours.land[2], 0.3)], 35, 30, 80),
  );
  if (flip) paper.add("</g>");
}

/** Curtains of light over snow. */
export function aurora(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const night = mix(colours.land[2], "#0b1030", 0.4);
  paper.add(
    `<rect width="${w}" height="${h}" fill="${paper.fade([night, mix(night, colours.land[1], 0.6), mix(colours.land[0], colours.sky[2], 0.4)])}"/>`,
  );
  stars(paper, 40, h * 0.5);
  for (const [i, colour] of [mix(colours.land[0], colours.paper, 0.2), colours.accent].entries()) {
    const foot = swing(paper, h * (0.36 + i * 0.12), h * 0.07, w * 0.9);
    const light = paper.fade([
      [colour, 0],
      [colour, 0.05],
      [colour, 0.24],
      [colour, 0],
    ]);
    const wide = w / 60;
    // A strip is three steps wide, so about three faint strips lie over each spot and their light
    // adds up to a soft curtain. Starting three steps before the edge gives the left side its full
    // share.
    for (let x = -wide * 3; x < w; x += wide) {
      const tall = h * (0.27 + 0.07 * Math.sin(x / 31 + i) + 0.05 * Math.sin(x / 13));
      const [a, b] = [foot(x), foot(x + wide * 3)];
      paper.shape(d`M${x} ${a}L${x + wide * 3} ${b}V${b - tall}L${x} ${a - tall}Z`, light);
    }
  }
  const snow = mix(colours.paper, colours.land[0], 0.25);
  mountains(paper, 0.35, h * 0.72, h * 0.16, 3);
  for (const [i, y] of [0.7, 0.79, 0.89].entries()) {
    const line = swing(paper, h * y, h * 0.04);
    // Nearer rows have more and bigger firs: a width of 1200 gives 20, 24 and 28, the last 1.9
    // times the size of the first before the random share.
    const firs = Array.from({ length: Math.round((w / 60) * (1 + i * 0.2)) }, () => {
      const x = random.between(0, w);
      return fir(x, line(x) + 5, h * random.between(0.05, 0.085) * (1 + i * 0.45));
    });
    paper.shape(firs.join(""), mix(colours.land[2], colours.land[1], 0.4 - i * 0.2));
    const colour = mix(snow, colours.land[1], 0.42 - i * 0.17);
    // The snow comes after its firs and hides their feet, which are set 5 below the line.
    paper.sheet(d`${curve(lineOf(paper, line))}V${h + 30}H-30Z`, paper.fade([mix(colour, "#ffffff", 0.35), colour]));
  }
}
