/*
 * Composes the product pictures and lists them as pairs of a file name and a `draw` function.
 * Building the list draws nothing: a picture comes into being when its `draw` is called, which
 * makes a new paper, paints on it and returns the SVG. `group` and `picture` also serve other
 * scenes.
 */
import { type Palette, palettes } from "../pictures/colour";
import { place } from "../pictures/objects";
import { Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { brelliPortrait } from "./portraits";
import { type Earbuds, brelli, earbuds } from "./earbuds";
import { desmaqFinish, gamingHeadset } from "./products";
import { floorShadow, put } from "./surfaces";

/**
 * Every picture starts its own random sequence from the same seed, so its result doesn't depend on
 * which pictures were drawn before it.
 */
export function picture(width: number, height: number, colours: Palette, draw: (paper: Paper) => void) {
  const paper = new Paper(width, height, colours, randomFrom("device"));
  draw(paper);
  return paper.toSvg({ grained: false });
}

/** The case standing on `foot`, with both earbuds floating above it. It is `size` high and 1.25 times as wide. */
export function group(paper: Paper, { earbud, chargingCase }: Earbuds, x: number, foot: number, size: number) {
  floorShadow(paper, x, foot, size * 0.5);
  // A case's base is 36 units below its middle, so the middle goes up by that share of its height.
  // With a foot of 610 and a size of 580 the case is 406 high, its middle lies near 464 and its
  // base on 610.
  put(paper, chargingCase, x, foot - size * 0.7 * 0.36, size * 0.7);
  // `put` mirrors after turning, so these -14 degrees appear as 14 and the two earbuds lean in
  // opposite directions.
  put(paper, earbud, x - size * 0.33, foot - size * 0.72, size * 0.54, { turn: -14, mirrored: true });
  put(paper, earbud, x + size * 0.33, foot - size * 0.76, size * 0.54, { turn: -10 });
}

function picturesOf(family: string, product: Earbuds) {
  const { colours, earbud, chargingCase } = product;
  const single = (mirrored: boolean) => () => picture(330, 360, colours, (paper) => put(paper, earbud, 165, 180, 340, { mirrored }));
  const drawings = {
    "": () => picture(780, 660, colours, (paper) => group(paper, product, 390, 610, 580)),
    "-left": single(true),
    "-right": single(false),
    "-case": () =>
      picture(440, 360, colours, (paper) => {
        // The case's base comes to 190 + 0.36 * 380, about 327, right on the shadow.
        floorShadow(paper, 220, 326, 200);
        put(paper, chargingCase, 220, 190, 380);
      }),
  };
  // The entries keep the order in which they are written above. The list below relies on it when
  // it takes the first two, the group and the left earbud.
  return Object.entries(drawings).map(([suffix, draw]) => ({ file: `devices/${family}${suffix}.png`, draw }));
}

const desmaq = () =>
  picture(780, 660, palettes.morning, (paper) => {
    floorShadow(paper, 390, 620, 300);
    place(paper, gamingHeadset, 390, 610, 570, desmaqFinish);
  });

export const devicePictures = [
  ...Object.entries(earbuds).flatMap(([family, product]) => picturesOf(family, product)),
  // No page shows their case or their right earbud alone.
  ...Object.entries(brelli).flatMap(([finish, product]) => picturesOf(`olbrin-${finish}`, product).slice(0, 2)),
  { file: "devices/brelli.png", draw: () => picture(600, 600, palettes.rose, brelliPortrait) },
  { file: "devices/ruv-desmaq.png", draw: desmaq },
];
