/*
 * Draws pairs of earphones with a preset faceplate, single earphones in the shape and colour that
 * a path names, and gold marks on a dark ground. The earphones all go through `earphone`, which
 * paints in mm from back to front around the faceplate's centre, while its callers choose the
 * scale, the place and what fills the plate. The patterns that recognise a path also read the
 * names out of it, so a drawing function throws on a path that its pattern doesn't match.
 */
import { type Shape, shapes } from "../models/shapes";
import { type Palette, mix, palettes } from "./colour";
import { type Faceplate, drawFaceplate, faceplates, plateSize } from "./faceplates";
import type { Device } from "./objects";
import { type Paper, type Point, box, curve, d } from "./paper";
import { onStand } from "./products";
import { evening } from "./shop";

/** The pictures of the custom earphones lie under "/custom". They take their outlines from the 3D models. */

const ink = "#1b1730";
const gold = "#ffd98e";
const steel = ["#f4f2f8", "#a9abc4", "#6c6d86"];

/** A point of a model, seen from the front and a little from the canal's side, in mm. */
const seen = ([x, y, z = 0]: number[]): Point => [x! + z * 0.3, -y! - z * 0.36];

/** One earphone around its faceplate's centre, in mm. `plate` fills the faceplate. */
function earphone(paper: Paper, shape: Shape, shell: string, plate: () => void) {
  // The shell's outline `depth` mm behind the faceplate, which lies at 0. `scale` applies before
  // the projection and leaves the shift from the depth alone: at 5 mm a point moves 1.5 to the
  // left and 1.8 down.
  const outlineAt = (depth: number, scale = 1) =>
    curve(
      shape.outline.map(([x, y]) => seen([x * scale, y * scale, -depth])),
      true,
    );
  const canal = shape.canal.path.map(([x, y, z]) => seen([x * 0.85, y, z]));
  const [[baseX, baseY], [tipX, tipY]] = [canal[1]!, canal.at(-1)!];
  const [base, tip] = shape.canal.radii;
  if (shape.hasNozzle) paper.line(d`M${tipX} ${tipY}l-2.6 1.2`, steel[1]!, tip * 1.6);
  const resin = paper.fade([mix(shell, "#ffffff", 0.2), shell, mix(shell, ink, 0.45)]);
  // Overlapping discs run from the base to the tip and merge into a tube, which thins quickly at
  // first. With radii of 3 and 2 they measure 2.7 at the base, about 2.03 halfway and close to 1.7
  // at the tip.
  for (let share = 0; share <= 1; share += 0.04) {
    const radius = tip * 0.85 + (base - tip) * (1 - share) ** 1.6;
    paper.disc(baseX + (tipX - baseX) * share, baseY + (tipY - baseY) * share, radius, resin);
  }

  // The socket sits 3 mm behind the faceplate. It comes before the shell, whose slices can then
  // cover its root, and its pins come before their housing, which hides all but their outer 1.2
  // mm.
  const [socketX, socketY] = seen([...shape.outline[shape.socketAt]!, -3]);
  placed(paper, d`translate(${socketX} ${socketY}) rotate(-34)`, () => {
    for (const x of [-0.8, 0.8]) paper.line(`M${x} 0v-4`, gold, 0.55);
    paper.shape(box(-1.9, -2.8, 3.8, 4, 0.7), paper.fade(steel, 0));
  });

  // Slices half a mm apart, the deepest first, so that each nearer one covers the last and the
  // stack reads as a solid. The scale is 0.93 at the back, 1.035 halfway and almost 1.05 at the
  // front, which leaves a narrow rim around the faceplate.
  for (let depth = shape.depth; depth > 0; depth -= 0.5) {
    const share = depth / shape.depth;
    paper.shape(
      outlineAt(depth, 1.05 - share ** 3 * 0.12),
      paper.fade([mix(shell, "#ffffff", 0.25 * (1 - share)), mix(shell, ink, share * 0.4)], 120),
    );
  }
  paper.within(outlineAt(0), () => {
    plate();
    paper.shape(
      "M-11 -11H11V-6C3 -6 -5 -2 -11 5Z",
      paper.fade(
        [
          ["#ffffff", 0.42],
          ["#ffffff", 0],
        ],
        60,
      ),
    );
  });
  paper.line(outlineAt(0), "#ffffff", 0.25, 0.55);
}

function placed(paper: Paper, transform: string, draw: () => void) {
  paper.add(`<g transform="${transform}">`);
  draw();
  paper.add("</g>");
}

const pairWith =
  (faceplate: Faceplate): Device =>
  (paper, { shell }) => {
    // The 512 units of a plate shrink to 20 mm and reach from -10 to 10 on both axes, around the
    // earphone's origin.
    const plate = () => placed(paper, `translate(-10 -10) scale(${20 / plateSize})`, () => drawFaceplate(paper, faceplate));
    // The negative scale mirrors the one model into its counterpart. This earphone is smaller and
    // drawn first, so the other lies over it where they meet.
    placed(paper, "translate(-27 -22) scale(-2.2 2.2) rotate(22)", () => earphone(paper, shapes.custom!, shell, plate));
    placed(paper, "translate(19 18) scale(3) rotate(4)", () => earphone(paper, shapes.custom!, shell, plate));
  };

const showcases: Record<Faceplate, { shell: string; palette: Palette }> = {
  nebula: { shell: "#6b48c4", palette: palettes.lilac },
  tide: { shell: "#2a7f9b", palette: palettes.shore },
  marble: { shell: "#d9cfc6", palette: palettes.mist },
  walnut: { shell: "#d08a3c", palette: palettes.terracotta },
  abalone: { shell: "#2f8f6b", palette: palettes.sage },
  seam: { shell: "#a8413f", palette: palettes.morning },
  hills: { shell: "#dd93a0", palette: palettes.rose },
  carbon: { shell: "#c8372d", palette: palettes.mist },
};

/**
 * `format` has to follow the name directly. Nothing is required after it, so without a format the
 * pattern also matches the card and wide paths. `faceplateIn` relies on that, and a list that
 * tests several formats must put the bare one last.
 */
export const showcasePath = (format = "") => new RegExp(`^/custom/showcase/(${Object.keys(faceplates).join("|")})${format}`);

const faceplateIn = (path: string) => showcasePath().exec(path)![1] as Faceplate;

export const showcasePalette = (path: string) => showcases[faceplateIn(path)].palette;

/** A pair with a preset faceplate. A "-card" leaves its left half free for a title. */
export function showcase(paper: Paper, _number: number, path: string) {
  const faceplate = faceplateIn(path);
  const materials = { shell: showcases[faceplate].shell, soft: paper.colours.paper };
  if (path.includes("-card")) evening(paper, pairWith(faceplate), materials, 0.73);
  else if (path.includes("-wide")) evening(paper, pairWith(faceplate), materials);
  else onStand(paper, pairWith(faceplate), materials);
}

/**
 * Takes six lower-case hex digits and then a dot, so `customModel` can put a # before them and use
 * them as a colour.
 */
export const modelPath = new RegExp(`^/custom/models/(${Object.keys(shapes).join("|")})/([\\da-f]{6})\\.`);

/** A model in its own colour, which the path names. */
export function customModel(paper: Paper, _number: number, path: string) {
  const [, shape, digits] = modelPath.exec(path)!;
  const shell = `#${digits}`;
  paper.shape(box(0, 0, paper.width, paper.height), paper.fade([mix(shell, "#ffffff", 0.93), mix(shell, "#ffffff", 0.76)], 60));
  paper.disc(200, 200, 150, "#ffffff", 0.45);
  const plate = () => paper.shape(box(-11, -11, 22, 22), paper.fade(["#fbf6ee", mix("#f1e9de", shell, 0.2)], 60));
  placed(paper, "translate(232 192) scale(10.6)", () => earphone(paper, shapes[shape!]!, shell, plate));
}

/** In a box of 240. */
const logos: Record<string, (paper: Paper) => void> = {
  vornel: (paper) => paper.line("M68 74v32M94 88v52M120 126v43M146 88v52M172 74v32", gold, 16),
  pulse: (paper) => paper.line("M48 122h30l14-36 22 78 20-96 16 54h42", gold, 9),
  crescent(paper) {
    paper.shape("M124 60a60 60 0 1 0 54 82a50 50 0 0 1-54-82Z", gold);
    paper.shape("M160 74l5 15 15 5-15 5-5 15-5-15-15-5 15-5Z", gold);
  },
  ginkgo(paper) {
    paper.shape("M120 152C104 136 72 138 50 116C60 82 88 62 114 62L120 94L126 62C152 62 180 82 190 116C168 138 136 136 120 152Z", gold);
    paper.line("M120 146C120 164 118 176 108 188", gold, 6);
    paper.line("M116 140L70 108M118 136L92 82M122 136L148 82M124 140L170 108", ink, 2, 0.45);
  },
};

export const logoPath = new RegExp(`^/custom/logos/(${Object.keys(logos).join("|")})\\.`);

export function customLogo(paper: Paper, _number: number, path: string) {
  paper.shape(box(0, 0, paper.width, paper.height), paper.fade(["#3a2c72", ink], 60));
  logos[logoPath.exec(path)![1]!]!(paper);
}
