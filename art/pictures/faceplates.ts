/*
 * Paints eight square patterns of 512 units. `drawFaceplate` looks a pattern up by name and seeds
 * its random numbers with that name, so a plate looks the same on its own and on an earphone.
 * Random numbers are taken in drawing order, so an extra call changes what follows it. Four
 * patterns send their shapes through a noise filter, over a ground that shows wherever the warp
 * leaves a gap.
 */
import { range } from "es-toolkit";
import { mix } from "./colour";
import { type Paper, type Point, box, curve, d } from "./paper";
import { type Random, randomFrom } from "./random";

/** The preset faceplates of the custom earphones: square materials, which a faceplate is cut from. */

export const plateSize = 512;

type Material = (paper: Paper, random: Random) => void;

const ground = (paper: Paper, fill: string) => paper.shape(box(0, 0, plateSize, plateSize), fill);

/** Warps what `draw` adds, by at most `strength` px. It must draw beyond the plate's edges. */
function warped(paper: Paper, name: string, frequency: string, strength: number, draw: () => void) {
  // The filter covers the plate and 128 units on each side, so shapes out there can be pulled in.
  // The displacement names one input and takes the noise, the result of the step before, as its
  // second. Noise of 0.5 leaves a point where it is, and its extremes move it by half of
  // `strength`. The id carries the name, so that different plates in one picture keep their own
  // filters.
  paper.add(
    `<filter id="${name}" filterUnits="userSpaceOnUse" x="-128" y="-128" width="768" height="768" color-interpolation-filters="sRGB">` +
      `<feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3" seed="7"/>` +
      `<feDisplacementMap in="SourceGraphic" scale="${strength}" xChannelSelector="R" yChannelSelector="G"/>` +
      `<feGaussianBlur stdDeviation=".7"/></filter><g filter="url(#${name})">`,
  );
  draw();
  paper.add("</g>");
}

const cloud = (paper: Paper, x: number, y: number, radius: number, colour: string, opacity: number) =>
  paper.disc(
    x,
    y,
    radius,
    paper.glow([
      [colour, opacity],
      [colour, 0],
    ]),
  );

/** A line that wanders from one point to another. */
const wander = (random: Random, [x, y]: Point, [toX, toY]: Point, steps: number, swing: number) =>
  range(steps + 1).map((step): Point => [
    x + ((toX - x) * step) / steps + random.between(-swing, swing),
    y + ((toY - y) * step) / steps + random.between(-swing, swing),
  ]);

const nebula: Material = (paper, random) => {
  ground(paper, paper.fade(["#120c34", "#2a1668", "#0e1238"], 50));
  warped(paper, "nebula", ".009", 170, () => {
    cloud(paper, 170, 330, 250, "#7a3ff0", 0.95);
    cloud(paper, 360, 160, 210, "#2f8fe0", 0.8);
    cloud(paper, 270, 270, 150, "#f064b4", 0.9);
    cloud(paper, 270, 255, 70, "#ffe0c8", 0.9);
  });
  for (const star of range(220)) {
    const [x, y] = [random() * plateSize, random() * plateSize];
    // The first ten stars get a halo and a fixed size. Stars stay outside the warp, which would
    // distort them.
    if (star < 10) cloud(paper, x, y, 14, "#ffffff", 0.6);
    paper.disc(x, y, star < 10 ? 3 : random.between(0.7, 1.8), "#ffffff", star % 3 ? 0.6 : 1);
  }
};

const tide: Material = (paper) => {
  const radius = 64;
  for (const row of range(19)) {
    const blue = mix("#2f77a8", "#122a5c", row / 18);
    for (const column of range(5)) {
      // Odd rows move over by one radius, and rows lie half a radius apart. Painted from the top
      // down, each row covers the lower part of the one above, which leaves arches like fish
      // scales.
      const [x, y] = [(column * 2 + (row % 2)) * radius, (row * radius) / 2];
      for (const ring of range(4)) {
        paper.disc(x, y, radius - ring * 15, ring ? "#d8e8ee" : "#f0cf8e");
        paper.disc(x, y, radius - ring * 15 - 3, blue);
      }
    }
  }
};

const marble: Material = (paper, random) => {
  ground(paper, "#f4f1ee");
  warped(paper, "marble", ".011", 110, () => {
    for (const vein of range(11)) {
      const y = vein * 80 - 60;
      const path = curve(wander(random, [-120, y + 130], [632, y - 290], 5, 40));
      paper.line(path, "#8d8aa0", random.between(26, 70), 0.13);
      if (vein % 3 === 1) paper.line(path, "#c39a4e", 5);
      else paper.line(path, "#5d5a70", random.between(1.5, 4), 0.55);
    }
  });
};

const walnut: Material = (paper, random) => {
  ground(paper, paper.fade(["#6b3f24", "#94603a", "#5e351e"], 20));
  warped(paper, "walnut", ".012 .004", 60, () => {
    for (const ring of range(1, 62)) {
      const width = ring * 7.5 + random.between(-2, 2);
      // Two half ellipses, since a single arc that ends where it starts draws nothing.
      const path = d`M${300 - width} 290a${width} ${width * 2.6} 0 1 1 ${width * 2} 0a${width} ${width * 2.6} 0 1 1 ${-width * 2} 0`;
      paper.line(path, ring % 4 ? "#351b0e" : "#c98f58", random.between(1.2, 5), random.pick([0.25, 0.4, 0.6]));
    }
  });
};

const abalone: Material = (paper, random) => {
  const lustre = ["#1f8f8c", "#63d2b4", "#c9f0dc", "#e3a8d6", "#7462cc", "#235a9c"];
  ground(paper, lustre[0]!);
  warped(paper, "abalone", ".012", 190, () => {
    for (const band of range(12)) {
      // Each band starts with the colour that ended the one before: band 0 takes colours 0 to 3,
      // band 1 takes 3, 4, 5 and 0.
      const colours = range(4).map((step) => lustre[(band * 3 + step) % lustre.length]!);
      paper.shape(box(-128, band * 64 - 128, 768, 65), paper.fade(colours));
    }
    for (const line of range(26)) paper.line(d`M-128 ${line * 30 - 128 + random() * 16}h768`, "#0c2238", random.between(1, 4), 0.6);
  });
};

const seam: Material = (paper, random) => {
  ground(paper, paper.glow(["#25404c", "#0e161f"], 40, 35, 80));
  const main = wander(random, [90, -20], [400, 540], 12, 17);
  const ends: Point[] = [
    [540, 70],
    [-20, 300],
    [540, 330],
    [120, 540],
  ];
  // The main crack comes first and gets index 0, hence its wider strokes. Branches leave it at
  // points 3, 5, 7 and 9. The slice drops the shifted first point of `wander`, so that each branch
  // starts exactly on the crack.
  for (const [index, points] of [
    main,
    ...ends.map((end, i) => [main[3 + i * 2]!, ...wander(random, main[3 + i * 2]!, end, 7, 13).slice(1)]),
  ].entries()) {
    const path = `M${points.map(([x, y]) => d`${x} ${y}`).join("L")}`;
    paper.line(path, "#c8953c", index ? 7 : 12);
    paper.line(path, "#ffe6a8", index ? 2 : 4);
  }
  for (const speck of range(90)) paper.disc(random() * plateSize, random() * plateSize, speck % 9 ? 1 : 2.4, "#e8bd68", 0.7);
};

const hills: Material = (paper, random) => {
  ground(paper, paper.fade(["#f9e4d0", "#f3b2a4", "#f3b2a4"]));
  paper.disc(310, 170, 62, "#e8604c");
  for (const ridge of range(5)) {
    const level = 225 + ridge * 54;
    // Points go alternately below and above the level, and the next ridge does the opposite, so
    // that peaks don't line up.
    const top = range(8).map((step): Point => [step * 84 - 40, level + ((step + ridge) % 2 ? 1 : -1) * random.between(4, 34)]);
    const colour = mix("#c793b4", "#2a1a5c", ridge / 4);
    paper.shape(`${curve(top)}V560H-40Z`, paper.fade([colour, mix(colour, "#f9e4d0", 0.6)]));
  }
};

const carbon: Material = (paper) => {
  const sheens = [paper.fade(["#101116", "#555a68", "#101116"], 0), paper.fade(["#0b0c10", "#2b2e38", "#0b0c10"])];
  const cell = 32;
  ground(paper, "#07080a");
  for (const row of range(-1, 17)) {
    for (const column of range(-1, 17)) {
      // Adding 4 keeps the remainder from going negative at column and row -1. A strand covers two
      // cells: a lying one takes phases 0 and 1, a standing one 2 and 3, so each cell on the plate
      // is covered once and the weave steps along diagonally.
      const phase = (column + row + 4) % 4;
      if (phase === 0) paper.shape(box(column * cell, row * cell + 1, cell * 2, cell - 2, 3), sheens[0]!);
      if (phase === 2) paper.shape(box(column * cell + 1, row * cell, cell - 2, cell * 2, 3), sheens[1]!);
    }
  }
};

export const faceplates = { nebula, tide, marble, walnut, abalone, seam, hills, carbon };
export type Faceplate = keyof typeof faceplates;

/** The same on every picture that shows it. */
export const drawFaceplate = (paper: Paper, name: Faceplate) => faceplates[name](paper, randomFrom(name));

export const faceplatePath = new RegExp(`^/custom/faceplates/(${Object.keys(faceplates).join("|")})\\.`);

export function faceplatePreset(paper: Paper, _number: number, path: string) {
  drawFaceplate(paper, faceplatePath.exec(path)![1] as Faceplate);
}
