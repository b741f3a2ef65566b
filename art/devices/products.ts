import { palettes } from "../pictures/colour";
import { type Device, dark, headphones, lit } from "../pictures/objects";
import { box, circle, d } from "../pictures/paper";
import { body, darker, gleam, metal, oval } from "./surfaces";

/** The devices that the app controls and the shop doesn't sell. */

export const desmaqFinish = { shell: "#2c2a38", soft: "#e2574c" };

export const gamingHeadset: Device = (paper, materials) => {
  headphones(paper, materials);
  paper.line("M-42 30C-40 46 -26 48 -12 44", darker(materials.shell, 0.2), 2.6);
  paper.sheet(box(-15, 39, 14, 8, 4), lit(paper, materials.soft, 70), 0.08);
};

/** A DAC that plugs straight into the phone. */
export const pocketDac: Device = (paper, { shell, soft }) => {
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

/** A speaker whose front is a picture frame. */
export const frameSpeaker: Device = (paper, { shell, soft }) => {
  for (const x of [-46, 38]) paper.shape(box(x, 44, 8, 5.5, 1.5), darker(shell, 0.5));
  body(paper, box(-60, -46, 120, 92, 7), shell, 0.18);
  const screen = box(-54, -40, 108, 58, 2.5);
  const { sky, land, light } = palettes.violet;
  paper.shape(screen, paper.fade([...sky, sky[2]]));
  paper.within(screen, () => {
    paper.disc(16, -9, 11, light);
    paper.shape("M-56 0Q-34 -18 -10 -3T56 -7V20H-56Z", land[0]);
    paper.shape("M-56 4Q-24 12 4 3T56 6V20H-56Z", land[1]);
    paper.shape("M-56 12Q-30 6 0 13T56 11V20H-56Z", land[2]);
    paper.shape("M-54 -40H-14L-44 18H-54Z", "#ffffff", 0.07);
  });
  paper.shape(box(-54, 22, 108, 18, 2.5), lit(paper, soft, 80));
  let weave = "";
  for (let x = -51; x <= 39; x += 2) weave += d`M${x} 24.5V37.5`;
  paper.line(weave, dark, 0.6, 0.22);
  paper.sheet(circle(46.5, 31, 4.6), metal(paper, "#d9b273"), 0.06);
};
