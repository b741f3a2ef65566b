/*
 * Draws devices on the same grid of 100 units, each as a function of a paper and its materials:
 * `shell` colours the casing and `soft` the accents or fabric. The materials come from the caller,
 * so one drawing serves several finishes.
 */
import { palettes } from "../pictures/colour";
import { type Device, dark, headphones, lit } from "../pictures/objects";
import { box, circle, d } from "../pictures/paper";
import { fir, hills, mountains, sky, stars, sun, swing } from "../pictures/scenery";
import { body, darker, gleam, metal, oval } from "./surfaces";

/** The devices that the app controls and the shop doesn't sell. */

export const desmaqFinish = { shell: "#2c2a38", soft: "#e2574c" };

/**
 * Ordinary headphones with a microphone arm added on top.
 */
export const gamingHeadset: Device = (paper, materials) => {
  headphones(paper, materials);
  paper.line("M-42 30C-40 46 -26 48 -12 44", darker(materials.shell, 0.2), 2.6);
  // Covers the end of the arm at -12, 44, so it must be drawn after the line.
  paper.sheet(box(-15, 39, 14, 8, 4), lit(paper, materials.soft, 70), 0.08);
};

/** A DAC that plugs straight into the phone. */
export const pocketDac: Device = (paper, { shell, soft }) => {
  // The plug reaches down to y = -31 and the casing starts at -35, so 4 units of it are hidden and
  // the two look joined.
  paper.sheet(box(-8, -49, 16, 18, 3.5), metal(paper, "#c9c8d4", 0), 0.06);
  const outline = box(-23, -35, 46, 84, 10);
  body(paper, outline, shell, 0.16);
  paper.within(outline, () => paper.shape(box(-24, 36, 48, 3), metal(paper, soft, 0)));
  paper.shape(box(-16, -26, 32, 27, 4), darker(shell, 0.78));
  paper.line("M-12 -9C-8 -9 -8 -20 -4 -20S0 -6 4 -6S8 -15 12 -15", soft, 1.4);
  paper.sheet(circle(0, 18, 9.5), metal(paper, soft), 0.08);
  paper.disc(0, 18, 6.8, lit(paper, shell, 55));
  gleam(paper, oval(-19, 4, 2, 30), 0.6);
};

export const speakerFinishes = {
  walnut: { shell: "#8a5a3c", soft: "#eadfcd" },
  ivory: { shell: "#e9e2d6", soft: "#cfc3e6" },
  ink: { shell: "#2c2a38", soft: "#6f6a84" },
};

/** A speaker whose front is an upright picture frame, 64 wide. */
export const frameSpeaker: Device = (paper, { shell, soft }) => {
  // The feet end at y = 50 and the casing at 47.5, which leaves 2.5 units of foot to be seen.
  // Together with the top at -50 this fills the grid's full height.
  for (const x of [-25, 19]) paper.shape(box(x, 46, 6, 4, 1.2), darker(shell, 0.5));
  body(paper, box(-32, -50, 64, 97.5, 5), shell, 0.1);
  const screen = box(-28, -46, 56, 72, 2);
  paper.line(screen, darker(shell, 0.55), 0.9);
  paper.within(screen, () => {
    // The landscape has its own grid of 560 by 720, drawn at a tenth of its size, which fills the
    // screen of 56 by 72 exactly. Keep the two proportions equal when changing either.
    paper.hang(-28, -46, 56, [560, 720], palettes.violet, (view) => {
      sky(view, 520);
      stars(view, 46, 300);
      sun(view, 462, 468, 48);
      mountains(view, 0.08, 560, 130, 3);
      hills(view, 0.45, swing(view, 580, 26), 0.3);
      hills(view, 0.95, swing(view, 660, 22), 0.1);
      view.shape(fir(84, 668, 150) + fir(132, 672, 104), view.land(1));
    });
    paper.shape("M-28 -46H2L-28 14Z", "#ffffff", 0.05);
  });
  paper.shape(box(-28, 29.5, 56, 14, 2), lit(paper, soft, 80));
  let weave = "";
  // Collects 38 upright threads in a single path. The last one is at about x = 15.2, which leaves
  // room for the dial, whose left edge is at 18.4.
  for (let x = -25.5; x <= 16; x += 1.1) weave += d`M${x} 31.7V41.3`;
  paper.line(weave, dark, 0.35, 0.22);
  paper.sheet(circle(22, 36.5, 3.6), metal(paper, "#d9b273"), 0.04);
};
