import { mix } from "../pictures/colour";
import { d, type Paper } from "../pictures/paper";

/** A part of a product on a grid 100 units high, drawn around the grid's middle. */
export type Part = (paper: Paper) => void;

const night = "#0d0a1c";

export const lighter = (colour: string, share: number) => mix(colour, "#ffffff", share);
export const darker = (colour: string, share: number) => mix(colour, night, share);

export const oval = (x: number, y: number, rx: number, ry: number) =>
  d`M${x - rx} ${y}a${rx} ${ry} 0 1 1 ${rx * 2} 0a${rx} ${ry} 0 1 1 ${-rx * 2} 0Z`;

/** A rounded body, lit from the upper left, with light thrown back onto its edge. */
export function body(paper: Paper, outline: string, colour: string, lift = 0.08) {
  paper.sheet(outline, paper.glow([lighter(colour, 0.5), lighter(colour, 0.12), colour, darker(colour, 0.36)], 30, 20, 95), lift);
  paper.within(outline, () => {
    for (const width of [6, 4, 2]) paper.line(outline, darker(colour, 0.4), width, 0.05);
    paper.line(outline, lighter(colour, 0.7), 0.7, 0.55);
  });
}

export const metal = (paper: Paper, colour: string, degrees = 35) =>
  paper.fade([darker(colour, 0.15), lighter(colour, 0.75), colour, darker(colour, 0.35), lighter(colour, 0.3)], degrees);

/** A soft reflection. */
export function gleam(paper: Paper, outline: string, strength = 0.7) {
  paper.shape(
    outline,
    paper.glow([
      ["#ffffff", strength],
      ["#ffffff", 0],
    ]),
  );
}

export function floorShadow(paper: Paper, x: number, y: number, radius: number, strength = 0.35) {
  const shade = paper.colours.land[2];
  paper.shape(
    oval(x, y, radius, radius * 0.11),
    paper.glow([
      [shade, strength],
      [shade, strength * 0.4],
      [shade, 0],
    ]),
  );
}

/** Lays a part into a picture with its middle at x, y. */
export function put(paper: Paper, part: Part, x: number, y: number, height: number, { turn = 0, mirrored = false } = {}) {
  const scale = height / 100;
  paper.add(`<g transform="translate(${x} ${y}) scale(${mirrored ? -scale : scale} ${scale}) rotate(${turn})">`);
  part(paper);
  paper.add("</g>");
}
