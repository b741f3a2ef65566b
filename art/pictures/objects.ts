/*
 * Draws audio devices as layered SVG, each in its own grid around the origin. A device adds its
 * layers to the `Paper` it is given, so later pieces cover earlier ones, and it must close the
 * groups it opens. `place` wraps such a drawing in one transform that brings it to its size and
 * position. Shell and soft colours come from the caller, and most tones are mixed from them
 * towards white or `dark`.
 */
import { mix } from "./colour";
import { box, circle, d, type Paper } from "./paper";

/** The two materials of a device: its shell, and what touches the skin or moves. */
export interface Materials {
  shell: string;
  soft: string;
}

/** A device, 100 units high, drawn around the middle of its own grid. */
export type Device = (paper: Paper, materials: Materials) => void;

/**
 * Tones are mixed towards this colour, and at 0.07 to 0.1 opacity it is the shadow under a stroke,
 * because `paper.line` throws none of its own.
 */
export const dark = "#0d0a1c";

/** A rounded surface, lit from the left. */
export const lit = (paper: Paper, colour: string, degrees = 0) =>
  paper.fade([mix(colour, "#ffffff", 0.42), colour, mix(colour, dark, 0.3)], degrees);

export const headphones: Device = (paper, { shell, soft }) => {
  const band = (drop: number) => `M-39 ${drop}V-6A39 42 0 0 1 39 -6V${drop}`;
  for (const width of [13, 10]) paper.line(band(10), dark, width, 0.07);
  paper.line(band(12), mix(shell, dark, 0.25), 3.2);
  // The thick band ends at -4 and the thin one beneath it at 12, so a slim arm stays visible where
  // the band runs into the cup.
  paper.line(band(-4), lit(paper, shell), 7);
  paper.line("M-28 -33A40 40.5 0 0 1 28 -33", soft, 5);
  paper.line("M-33.5 -31A41 43 0 0 1 -4 -48.8", "#ffffff", 0.8, 0.5);
  for (const side of [-1, 1]) {
    const x = side * 39;
    paper.add(`<g transform="rotate(${side * -5} ${x} 22)">`);
    // The cushion goes down before the shell, which hides its outer part. It spans -38 to -26 on
    // the left and 26 to 38 on the right, and the gradient turns by 180 degrees so that its dark
    // end faces inwards on both sides.
    paper.sheet(box(side < 0 ? x + 1 : x - 13, 3, 12, 40, 5.5), lit(paper, soft, side < 0 ? 0 : 180), 0.1);
    paper.sheet(box(x - 7.5 + side * 2.2, 0, 15, 46, 7.3), lit(paper, shell, 15), 0.12);
    paper.line(`M${x + side * 5} 10v26`, "#ffffff", 0.8, 0.35);
    paper.add("</g>");
  }
};

const earShell = "M-14 -6C-14 -18 -4 -23 6 -21C18 -19 21 -9 17 -2C14 4 16 8 12 14C8 21 -4 21 -9 14C-13 8 -14 2 -14 -6Z";

/** Earphones before their coiled cable. The faceplates are cut from layered paper. */
export const earphones: Device = (paper, { shell, soft }) => {
  // One path holds all the loops, so shadow, wire and highlight follow the same coil. It ends at
  // 47 -35, where the plug's group is placed.
  const coil =
    circle(0, -14, 33) +
    circle(1.6, -15, 30.5) +
    circle(-1.4, -12.6, 31.5) +
    "M-29 -28C-42 -10 -38 8 -24 12M29 -30C44 -12 40 6 26 10M22 -38C34 -46 44 -44 47 -35";
  paper.add('<g transform="translate(1.4 2.4)">');
  paper.line(coil, dark, 3.4, 0.1);
  paper.add("</g>");
  paper.line(coil, mix(shell, dark, 0.2), 1.7);
  paper.line(coil, mix(soft, "#ffffff", 0.4), 0.5, 0.6);
  paper.add('<g transform="translate(47 -35) rotate(-20)">');
  paper.sheet(box(-2.4, -2, 4.8, 12, 1.6), lit(paper, soft), 0.06);
  paper.shape(box(-1.1, 10, 2.2, 7, 1), mix(soft, "#ffffff", 0.5));
  paper.add("</g>");
  const { accent, light } = paper.colours;
  const tip = mix(mix(paper.colours.paper, soft, 0.3), dark, 0.08);
  for (const where of ["translate(-22 27) scale(-1 1) rotate(-16)", "translate(24 18) rotate(8)"]) {
    paper.add(`<g transform="${where} scale(1.1)">`);
    paper.sheet(box(-2.6, -27, 5.2, 8, 1.6), lit(paper, soft), 0.06);
    paper.add('<g transform="translate(-13 16) rotate(52)">');
    paper.sheet(box(-3.4, -9, 6.8, 9, 1), lit(paper, mix(soft, "#ffffff", 0.2)), 0.05);
    paper.sheet("M-7.4 0.5C-8 -4.5 -4 -5 0 -5S8 -4.5 7.4 0.5C6.5 6 4 9 0 9S-6.5 6 -7.4 0.5Z", lit(paper, tip), 0.08);
    paper.add("</g>");
    paper.sheet(earShell, lit(paper, shell, 40), 0.14);
    paper.line("M-10.5 -8C-10 -15 -3 -19 4 -18", "#ffffff", 1, 0.45);
    paper.add('<g transform="translate(1.2 -.6) scale(.7)">');
    paper.sheet(earShell, paper.fade([light, accent], 60), 0.08);
    // Each wave is filled down to 30, past the edge of the faceplate, and so needs the clip. The
    // lower waves come later and leave only a strip of the earlier ones showing.
    paper.within(earShell, () => {
      paper.sheet("M-20 -6Q-8 -16 4 -6T28 -10V30H-20Z", mix(accent, shell, 0.35), 0.1);
      paper.sheet("M-20 3Q-4 10 6 1T28 2V30H-20Z", mix(accent, shell, 0.68), 0.1);
      paper.sheet("M-20 10Q-6 8 6 12T28 10V30H-20Z", mix(shell, dark, 0.25), 0.1);
    });
    paper.add("</g></g>");
  }
};

export const buds: Device = (paper, { shell, soft }) => {
  // Six units down brings the lower edge of the case from 44 to 50, the height that `place` sets
  // on the foot.
  paper.add('<g transform="translate(0 6)">');
  paper.sheet(box(-37, -44, 74, 46, 20), lit(paper, mix(shell, dark, 0.16), 20), 0.16);
  paper.shape(box(-32, -39, 64, 40, 16), mix(shell, dark, 0.45));
  for (const side of [-1, 1]) {
    paper.add(`<g transform="translate(${side * 15} -4) scale(${side} 1)">`);
    paper.sheet("M-8 14V-6C-10 -20 8 -24 12 -12C14 -4 6 0 3 4V14Z", lit(paper, soft, 20), 0.1);
    paper.disc(2, -11, 4, lit(paper, mix(soft, "#ffffff", 0.3), 60));
    paper.add("</g>");
  }
  // Laid after the buds: their stems reach down to 10, while this edge runs between 4 and 7, so
  // they seem to sit inside the case.
  paper.sheet("M-38 4Q0 10 38 4V20C38 36 28 44 14 44H-14C-28 44 -38 36 -38 20Z", lit(paper, shell, 20), 0.14);
  paper.line("M-36.5 6.5Q0 12.5 36.5 6.5", "#ffffff", 0.8, 0.55);
  paper.disc(0, 24, 1.6, paper.colours.light);
  paper.add("</g>");
};

export const speaker: Device = (paper, { shell, soft }) => {
  paper.sheet(box(-33, -48, 66, 96, 11), lit(paper, shell, 12), 0.18);
  const front = box(-28, -43, 56, 86, 8);
  paper.shape(front, paper.fade([mix(shell, dark, 0.3), mix(shell, dark, 0.55)]));
  let cloth = "";
  for (let y = -41; y < 43; y += 2.4) cloth += d`M-28 ${y}H28`;
  paper.within(front, () => paper.line(cloth, "#ffffff", 0.5, 0.09));
  const cone = (y: number, r: number) => {
    paper.sheet(circle(0, y, r), lit(paper, soft, 50), 0.08);
    paper.disc(0, y, r * 0.86, paper.glow([mix(shell, dark, 0.75), mix(shell, dark, 0.5)]));
    paper.disc(0, y, r * 0.6, paper.glow([mix(shell, dark, 0.4), mix(shell, dark, 0.7)]));
    paper.disc(0, y, r * 0.26, lit(paper, soft, 55));
  };
  cone(-24, 10.5);
  cone(14, 21);
  paper.disc(0, 39.4, 1, paper.colours.light);
};

export const converter: Device = (paper, { shell, soft }) => {
  // The feet end at 36.6, so a shift of 13.5 lets them stand at about 50.
  paper.add('<g transform="translate(0 13.5)">');
  const cable = "M-38 12C-58 12 -52 -34 -30 -30C-12 -27 -20 -44 -2 -44";
  paper.line(cable, dark, 5, 0.08);
  paper.line(cable, mix(shell, dark, 0.3), 2.6);
  paper.sheet(box(-3, -48, 11, 8, 1.5), lit(paper, soft, 90), 0.08);
  paper.shape(box(8, -46.4, 6, 4.8, 0.6), mix(shell, "#ffffff", 0.5));
  paper.sheet(box(-46, -10, 92, 44, 7), lit(paper, shell, 80), 0.18);
  paper.line("M-40 -8.8H40", "#ffffff", 0.7, 0.5);
  paper.shape(box(-38, -1, 46, 26, 3.5), mix(shell, dark, 0.78));
  let bars = "";
  for (let i = 0; i < 13; i++) {
    // The second sine is zero at both ends, so the bars shrink towards the sides, and `half` stays
    // between 1.5 and 9. For i = 6 it is 1.5 + 7.5 * 0.28 = 3.6, a bar from 8.4 to 15.6.
    const half = 1.5 + 7.5 * Math.abs(Math.sin(i * 0.9 + 0.6) * Math.sin((i / 12) * Math.PI));
    bars += d`M${-33 + i * 3} ${12 - half}V${12 + half}`;
  }
  paper.line(bars, paper.colours.light, 1.3);
  paper.sheet(circle(27, 12, 13), lit(paper, mix(soft, shell, 0.2), 55), 0.12);
  paper.disc(27, 12, 10, paper.glow([mix(soft, "#ffffff", 0.4), soft], 35, 30, 80));
  paper.line("M27 3.5V8", mix(shell, dark, 0.5), 1.4);
  for (const x of [-36, 30]) paper.shape(box(x, 34, 7, 2.6, 1), mix(shell, dark, 0.6));
  paper.add("</g>");
};

/** Lays a device into a picture, `height` high, standing on `foot`. */
export function place(paper: Paper, device: Device, x: number, foot: number, height: number, materials: Materials, turn = 0) {
  const scale = height / 100;
  // The device is scaled and turned around its own middle, then moved so that the middle lies half
  // its height above the foot. `d` rounds numbers to one decimal, so the scale goes in as text: at
  // a height of 52, 0.52 would otherwise become 0.5.
  paper.add(d`<g transform="translate(${x} ${foot - height / 2}) rotate(${turn}) scale(${scale.toFixed(3)})">`);
  device(paper, materials);
  paper.add("</g>");
}
