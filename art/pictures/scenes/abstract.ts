/*
 * Draws scenes without a horizon: stacked contours, swinging bands, piano keys and folds of light.
 * Each function fills the paper first and then lays sheets over one another, so the order of its
 * loops decides what stays visible. Sizes are mostly shares of the width, the height or the
 * shorter side, which lets a scene fit papers of different shapes. The bands and the keyboard are
 * turned as a group, so they reach beyond the edges of the paper.
 */
import { mix } from "../colour";
import { box, curve, d, type Paper, type Point } from "../paper";
import { lineOf, swing } from "../scenery";

/** Islands seen from high above, each height a sheet of its own. */
export function heights(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([colours.land[1], colours.land[2]], 50)}"/>`);
  const peaks = [
    { x: 0.3, y: 0.34, r: 0.42, levels: 7 },
    { x: 0.78, y: 0.72, r: 0.34, levels: 5 },
    { x: 0.86, y: 0.16, r: 0.16, levels: 3 },
    { x: 0.2, y: 0.9, r: 0.15, levels: 3 },
  ].map((peak) => ({ ...peak, a: random() * 7, b: random() * 7 }));
  for (let level = 0; level < 7; level++) {
    const tone = level < 4 ? mix(colours.land[1], colours.land[0], level / 3) : mix(colours.land[0], colours.paper, (level - 3) / 3);
    let outline = "";
    for (const { x, y, r, levels, a, b } of peaks) {
      // An island ends at its own number of levels. Without this, level 3 of 3 would shrink to a
      // point and level 4 would raise a negative number to 0.8, which gives NaN.
      if (level >= levels) continue;
      const reach = u * r * (1 - level / levels) ** 0.8;
      const points = Array.from({ length: 16 }, (_, i): Point => {
        const angle = (i / 16) * Math.PI * 2;
        // The phases shift a little with the level, so the contours turn slowly as they rise
        // instead of being smaller copies of the first.
        const swell = 1 + 0.16 * Math.sin(angle * 2 + a + level * 0.16) + 0.09 * Math.sin(angle * 3 + b - level * 0.2);
        return [x * w + Math.cos(angle) * reach * swell * 1.1, y * h + Math.sin(angle) * reach * swell];
      });
      outline += curve(points, true);
    }
    paper.sheet(outline, paper.fade([mix(tone, colours.paper, 0.14), tone], 60), 0.8);
    // where two islands touch, they are one sheet
    if (level === 0) paper.shape(outline, tone);
  }
}

/** Long bands that swing like a sound. */
export function ribbons(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const bands = [
    colours.paper,
    mix(colours.sky[1], colours.paper, 0.3),
    colours.sky[2],
    colours.accent,
    colours.land[0],
    mix(colours.land[0], colours.land[1], 0.5),
    colours.land[1],
    mix(colours.land[1], colours.land[2], 0.6),
    colours.land[2],
  ];
  paper.add(`<rect width="${w}" height="${h}" fill="${bands[0]}"/>`);
  const [a, b] = [random() * 7, random.between(0.8, 1.3)];
  const turn = random.between(-26, -14);
  paper.add(d`<g transform="rotate(${turn} ${w / 2} ${h / 2})">`);
  for (const [i, colour] of bands.entries()) {
    if (i === 0) continue;
    const line: Point[] = [];
    for (let x = -w * 0.4; x <= w * 1.45; x += 50) {
      // The swing is strongest in the middle and calms down towards the sides: 1 at half the
      // width, about 0.24 at either edge.
      const bell = Math.exp(-(((x / w - 0.5) / 0.42) ** 2));
      // A band lies 0.125 of the height below the one before and covers what hangs beneath it,
      // leaving a stripe of the earlier band visible.
      line.push([x, h * (-0.1 + i * 0.125) + h * 0.15 * bell * Math.sin(x / (w * 0.13 * b) + a + i * 0.34)]);
    }
    paper.sheet(
      d`${curve(line)}V${h * 1.6}H${-w * 0.4}Z`,
      paper.fade([mix(colour, colours.paper, 0.16), colour, mix(colour, colours.land[2], 0.14)], 0),
      1.2,
    );
  }
  paper.add("</g>");
}

/** Piano keys at a slant, and a leaf that has fallen on them. */
export function keys(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  const ink = mix(colours.land[2], "#0c0a18", 0.4);
  const wood = mix(colours.land[1], colours.accent, 0.25);
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(wood, colours.paper, 0.25), wood], 30)}"/>`);
  const [wide, top] = [u * 0.135, h * 0.3];
  const count = Math.ceil((w * 1.6) / wide);
  // Centres enough keys for 1.6 times the width: w = 800 and wide = 81 give 16 keys and a left of
  // -248.
  const left = w / 2 - (count * wide) / 2;
  paper.add(d`<g transform="rotate(${random.between(-24, -15)} ${w / 2} ${h / 2})">`);
  paper.sheet(d`M${left} ${top}h${count * wide}v${h * 1.2}H${left}Z`, ink);
  for (let i = 0; i < count; i++) {
    const long = u * 0.74;
    // The 3 taken off the width leaves a gap where the ink shows. 19 - wide is the lower edge
    // drawn backwards: the key's width less two corners of 8.
    paper.sheet(
      d`M${left + i * wide + 1.5} ${top}h${wide - 3}v${long - 8}q0 8 -8 8h${19 - wide}q-8 0 -8 -8Z`,
      paper.fade([mix(colours.paper, colours.land[0], 0.3), colours.paper, "#ffffff"]),
      0.25,
    );
  }
  for (let i = 0; i < count; i++) {
    // With key 0 as a C, there is no black key after E (2) and B (6).
    if ([2, 6].includes(i % 7)) continue;
    const x = left + (i + 1) * wide - wide * 0.29;
    paper.shape(d`M${x + 8} ${top}h${wide * 0.62}v${u * 0.45}h${-wide * 0.62}Z`, ink, 0.22);
    paper.sheet(box(x, top - 4, wide * 0.58, u * 0.45, 5), paper.fade([ink, mix(ink, "#ffffff", 0.12)]), 0.4);
    paper.shape(box(x + wide * 0.08, top, wide * 0.42, u * 0.41, 4), "#ffffff", 0.07);
  }
  // Covers the upper ends of the keys, 8 deep, so it has to follow both loops.
  paper.sheet(d`M${left} ${top - h}h${count * wide}v${h + 8}H${left}Z`, paper.fade([wood, mix(wood, colours.land[2], 0.3)]));
  paper.add("</g>");
  const [x, y, long] = [w * random.between(0.5, 0.66), h * random.between(0.6, 0.7), u * 0.3];
  paper.add(d`<g transform="translate(${x} ${y}) rotate(${random.between(25, 70)})">`);
  const half = (side: number) => d`M0 ${-long / 2}C${side * long * 0.34} ${-long * 0.3} ${side * long * 0.3} ${long * 0.25} 0 ${long / 2}Z`;
  paper.sheet(half(-1) + half(1), colours.accent, 0.7);
  paper.shape(half(1), mix(colours.accent, colours.land[1], 0.3));
  paper.line(d`M0 ${-long * 0.44}V${long * 0.68}`, mix(colours.accent, colours.land[2], 0.35), 2.6);
  paper.add("</g>");
}

/** Drapes of evening light behind a single line of sound. */
export function tone(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const [top, middle, low] = colours.sky;
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([low, middle], 20)}"/>`);
  const folds = 9;
  for (let i = 0; i < folds; i++) {
    const x = (w / folds) * i;
    const lean = random.between(-0.03, 0.03) * w;
    const colour = mix(mix(low, middle, i / folds), i % 2 ? colours.land[1] : top, 0.2 + (i / folds) * 0.35);
    // Each fold reaches to the right edge, and the next one covers all but a strip about a ninth
    // of the width.
    paper.sheet(
      d`M${x} -40C${x + lean} ${h * 0.3} ${x - lean} ${h * 0.7} ${x + lean} ${h + 40}H${w + 60}V-40Z`,
      paper.fade([mix(colour, colours.paper, 0.3), colour, mix(colour, colours.paper, 0.1)], 0),
    );
  }
  const line = swing(paper, h * 0.5, h * 0.1, w * 0.55);
  paper.line(curve(lineOf(paper, line, 20)), colours.land[2], 7, 0.15);
  paper.line(curve(lineOf(paper, (x) => line(x) - 5, 20)), colours.paper, 4);
  const x = w * random.between(0.3, 0.7);
  paper.disc(x, line(x) - 5, 15, paper.fade([colours.light, colours.accent]));
}
