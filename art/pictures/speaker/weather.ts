/*
 * Paints two weather scenes from sky to foreground, with nearly all measures as shares of the
 * paper's width and height. Shapes that recede are painted first, so the order of calls decides
 * what covers what.
 */
import { mix } from "../colour";
import { box, d, mirrored, type Paper } from "../paper";
import { billows, crescent, fir, hills, sky, stars, swing } from "../scenery";

export function rain(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  hills(paper, 0.25, swing(paper, h * 0.74, h * 0.05));
  hills(paper, 0.75, swing(paper, h * 0.86, h * 0.04));
  // All drops form one path with the same slant, 10 to the left for 38 down.
  const drops = Array.from({ length: 70 }, () => d`M${random.between(0, w)} ${random.between(h * 0.25, h * 0.9)}l-10 38`);
  paper.line(drops.join(""), colours.light, 5, 0.75);
  // Turns the picture upside down, y becoming h - y, so that the billows hang from the top: those
  // at 0.7 and 0.84 of the height end up at 0.3 and 0.16.
  paper.add(`<g transform="matrix(1 0 0 -1 0 ${h})">`);
  for (const [i, y] of [0.7, 0.84].entries()) paper.sheet(billows(paper, h * y, w * 0.2), paper.land(0.25 + i * 0.25));
  paper.add("</g>");
}

export function campfire(paper: Paper) {
  const { width: w, height: h, colours } = paper;
  sky(paper);
  stars(paper, 50, h * 0.5);
  crescent(paper, w * 0.7, h * 0.2, h * 0.05);
  // The outer two firs (i of 0 and 3) are shorter than the inner two.
  paper.shape([0.06, 0.2, 0.8, 0.94].map((x, i) => fir(w * x, h * 0.74, h * (i % 3 ? 0.34 : 0.46))).join(""), paper.land(0.8));
  hills(paper, 0.7, swing(paper, h * 0.72, h * 0.02), 0);
  const glow = paper.glow([
    [colours.light, 0.6],
    [colours.light, 0],
  ]);
  paper.disc(w / 2, h * 0.64, w * 0.42, glow);
  for (const [size, colour] of [
    [0.46, "#e8654a"],
    [0.33, colours.light],
    [0.18, colours.paper],
  ] as const) {
    // The top lies at 0.78 - size and the height is size, so all three flames share a foot at
    // 0.78. They go from large to small, or the outer one would hide the rest.
    const flame = mirrored(w / 2, h * (0.78 - size), h * size, [0, 0, 0.04, 0.3, 0.34, 0.42, 0.34, 0.7, 0.34, 0.9, 0.18, 1, 0, 1]);
    paper.sheet(flame, colour, 0.4);
  }
  for (const turn of [-13, 13]) {
    // The turning point is the middle of the log, so the two cross there.
    paper.add(d`<g transform="rotate(${turn} ${w / 2} ${h * 0.8})">`);
    paper.sheet(box(w * 0.29, h * 0.775, w * 0.42, h * 0.05, h * 0.025), mix(colours.land[0], colours.light, 0.2), 0.4);
    paper.add("</g>");
  }
}
