/*
 * Draws accessories around an origin near their middle, with the lowest parts close to y = 49, and
 * leaves position and size to the caller. Every drawing takes its main colours from the shell and
 * soft materials and blends them with fixed ones for metal, light and shadow. Parts are painted
 * from back to front, and many overlap by a few units so that a later part hides the end of an
 * earlier one. Reordering the calls would therefore bare those joints.
 */
import { mix } from "./colour";
import { type Device, dark, lit } from "./objects";
import { box, circle, d } from "./paper";

/** What the shop sells besides the devices that the app controls. */

export const dongle: Device = (paper, { shell, soft }) => {
  const cable = "M-22 -8C-22 -44 26 -50 26 -14V4";
  // The same path is stroked three times: a wide faint one as shadow, then the cord, then narrow
  // dashes that look like weave.
  paper.line(cable, dark, 7, 0.07);
  paper.line(cable, mix(shell, dark, 0.3), 4.2);
  paper.add(`<path d="${cable}" fill="none" stroke="${soft}" stroke-width="3.4" stroke-dasharray="1 1.6" opacity=".6"/>`);
  // The plug reaches from y 22 to 33 and the housing painted next ends at 24, so the two overlap
  // by 2 units and show no gap.
  paper.sheet(box(21, 22, 10, 11, 2.4), lit(paper, "#cfcdd8"), 0.06);
  paper.sheet(box(18, 1, 16, 23, 4), lit(paper, shell, 10), 0.12);
  paper.shape(box(18, 18, 16, 2), soft);
  paper.sheet(box(-37, -10, 30, 59, 7), lit(paper, shell, 10), 0.16);
  paper.line("M-33.5 -2V40", "#ffffff", 0.8, 0.45);
  paper.shape(box(-37, 38, 30, 2.4), soft);
  // Five bars of a sound wave, centred on y = 13: a half of 8 starts at 5 and runs 16 down to 21.
  for (const [index, half] of [2, 5, 8, 4, 2].entries()) paper.line(d`M${-28 + index * 3} ${13 - half}v${half * 2}`, soft, 1.3);
  paper.disc(-22, -2, 1.2, paper.colours.light);
};

export const lantern: Device = (paper, { shell, soft }) => {
  const handle = "M-25 -8V-24A25 24 0 0 1 25 -24V-8";
  paper.line(handle, dark, 7, 0.07);
  paper.line(handle, lit(paper, mix(shell, dark, 0.35)), 3.6);
  paper.disc(
    0,
    -12,
    40,
    paper.glow([
      ["#ffe2ad", 0.75],
      ["#ffe2ad", 0],
    ]),
  );
  // The glass reaches down to y = 0 while the body begins at -4, so the body painted after it
  // covers its lower edge.
  paper.sheet("M-22 0V-14C-22 -30 22 -30 22 -14V0Z", paper.glow(["#fffdf4", "#ffd797"], 50, 80, 90), 0.08);
  const body = "M-27 -4H27V35C27 45 20 49 11 49H-11C-20 49 -27 45 -27 35Z";
  paper.sheet(body, lit(paper, shell, 8), 0.16);
  let ribs = "";
  // The ribs gather in one path, which needs a single line call inside the clip.
  for (let x = -24; x <= 24; x += 3) ribs += d`M${x} 7V39`;
  paper.within(body, () => paper.line(ribs, dark, 0.9, 0.22));
  // This band spans y -6 to 1 and hides the body's upper edge at -4.
  paper.sheet(box(-28, -6, 56, 7, 3), lit(paper, soft), 0.08);
  for (const x of [-27.5, 27.5]) paper.sheet(circle(x, -3, 3.4), lit(paper, soft, 50), 0.06);
};

export const cable: Device = (paper, { shell, soft }) => {
  const braid = (path: string) => {
    paper.line(path, dark, 7.5, 0.08);
    paper.line(path, mix(shell, dark, 0.22), 4.4);
    paper.add(`<path d="${path}" fill="none" stroke="${mix(shell, "#ffffff", 0.5)}" stroke-width="3.2" stroke-dasharray="2 1.5"/>`);
  };
  // The two loose ends come before the loops, which then lie over them.
  braid("M-30 -22C-46 -4 -44 12 -42 24");
  braid("M30 -20C44 -4 42 8 40 20");
  // Slightly shifted centres keep the loops from looking like exact concentric rings.
  for (const [x, y, radius] of [
    [0, 6, 41],
    [-1.5, 8, 35.5],
    [1, 5, 31],
  ] as const) {
    braid(circle(x, y, radius * 0.98));
  }
  // The strap spans y -41 to -20. The tops of the loops lie at about -34, -27 and -25, so it holds
  // all three; larger changes to a radius need a new strap.
  paper.sheet(box(-9, -41, 18, 21, 4), lit(paper, soft, 20), 0.12);
  paper.disc(0, -30.5, 2.4, lit(paper, "#e3bd72", 50));
  paper.add('<g transform="translate(40 18) rotate(6)">');
  paper.sheet(box(-1.7, 16, 3.4, 14, 1.6), lit(paper, "#e3bd72"), 0.05);
  paper.line("M-1.5 21h3M-1.5 25h3", dark, 0.6, 0.6);
  paper.sheet(box(-4.5, 0, 9, 18, 2.4), lit(paper, soft), 0.1);
  paper.add("</g>");
  // One prong on each side of the loose end at (-42, 24). The group above must be closed first, as
  // these use the outer coordinates.
  for (const x of [-45, -38.5]) paper.sheet(box(x - 2.4, 23, 4.8, 12, 1.6), lit(paper, soft), 0.07);
};

export const tips: Device = (paper, { shell, soft }) => {
  for (const [x, y, scale] of [
    [2, -6, 1.12],
    [-29, 26, 1],
    [28, 29, 0.88],
  ] as const) {
    // The scale applies to everything in the group, line widths included, so the smaller tips also
    // get finer highlights.
    paper.add(`<g transform="translate(${x} ${y}) scale(${scale})">`);
    paper.sheet(box(-9, 4, 18, 19, 3), lit(paper, mix(shell, dark, 0.2)), 0.1);
    paper.sheet("M-24 11C-25 -10 -15 -24 0 -24S25 -10 24 11C14 17 -14 17 -24 11Z", lit(paper, mix(soft, shell, 0.35), 25), 0.16);
    paper.add(`<ellipse cy="-18.5" rx="8.5" ry="3.6" fill="${mix(shell, dark, 0.45)}" stroke="#fff" stroke-opacity=".5"/>`);
    paper.line("M-19 4C-19 -4 -17 -10 -13 -14", "#ffffff", 1.4, 0.55);
    paper.add("</g>");
  }
};

export const pouch: Device = (paper, { shell, soft }) => {
  const stitch = (path: string) =>
    paper.add(`<path d="${path}" fill="none" stroke="${soft}" stroke-width=".8" stroke-dasharray="2.2 1.8" stroke-linecap="round"/>`);
  // Both ends of the loop lie inside the body, which is painted next and hides them.
  paper.line("M38 -22C56 -44 62 -20 44 -12", mix(soft, dark, 0.25), 3);
  paper.sheet(box(-46, -26, 92, 75, 15), lit(paper, shell, 60), 0.18);
  // The seam keeps 4.5 inside the body: 92 by 75 becomes 83 by 66. The flap later covers its upper
  // part and has a seam of its own, 4.5 above the flap's lowest point.
  stitch(box(-41.5, -21.5, 83, 66, 11));
  paper.sheet(
    "M-46 -13C-46 -22 -40 -27 -32 -27H32C40 -27 46 -22 46 -13C46 8 20 22 0 22S-46 8 -46 -13Z",
    lit(paper, mix(shell, "#ffffff", 0.12), 70),
    0.16,
  );
  stitch("M-41.5 -14C-41.5 4 -19 17.5 0 17.5S41.5 4 41.5 -14");
  paper.sheet(circle(0, 8, 5), lit(paper, "#e3bd72", 50), 0.08);
};
