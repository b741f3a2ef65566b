import { mix, type Palette } from "../pictures/colour";
import { d, Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { rings } from "../pictures/scenery";
import { type Earbuds, earbuds } from "./earbuds";
import { floorShadow, put } from "./surfaces";

function picture(width: number, height: number, colours: Palette, draw: (paper: Paper) => void) {
  const paper = new Paper(width, height, colours, randomFrom("device"));
  draw(paper);
  return paper.toSvg({ grained: false });
}

/** The case standing on `foot`, with both earbuds floating above it. It is `size` high and 1.25 times as wide. */
export function group(paper: Paper, { earbud, chargingCase }: Earbuds, x: number, foot: number, size: number) {
  floorShadow(paper, x, foot, size * 0.5);
  put(paper, chargingCase, x, foot - size * 0.7 * 0.36, size * 0.7);
  put(paper, earbud, x - size * 0.33, foot - size * 0.72, size * 0.54, { turn: -14, mirrored: true });
  put(paper, earbud, x + size * 0.33, foot - size * 0.76, size * 0.54, { turn: -10 });
}

/** A model's card in the device lists: its name on the left, and the product, which `draw` stands on `foot`, on the right. */
export function modelCard(name: string, colours: Palette, draw: (paper: Paper, x: number, foot: number, size: number) => void) {
  return picture(1035, 414, colours, (paper) => {
    const { sky, land, paper: white } = colours;
    rings(paper, 760, 200, mix(colours.light, sky[2], 0.35), [
      [176, mix(sky[2], white, 0.15)],
      [262, mix(sky[1], white, 0.15)],
      [380, mix(sky[0], white, 0.3)],
    ]);
    paper.sheet(d`M-40 380Q520 372 760 336T1080 330V460H-40Z`, paper.fade([mix(land[0], white, 0.55), mix(land[0], white, 0.2)]), 0.6);
    draw(paper, 760, 366, 310);
    const text = (y: number, size: number, spacing: number, words: string) =>
      `<text x="56" y="${y}" font-weight="600" font-size="${size}" letter-spacing="${spacing}" fill="${land[2]}">${words}</text>`;
    paper.add(text(150, 22, 7, "VORNEL") + text(218, name.length > 10 ? 54 : 66, 0, name));
  });
}

function picturesOf(family: string, product: Earbuds) {
  const { name, colours, earbud, chargingCase } = product;
  const single = (mirrored: boolean) => () => picture(330, 360, colours, (paper) => put(paper, earbud, 165, 180, 340, { mirrored }));
  const drawings = {
    "": () => picture(780, 660, colours, (paper) => group(paper, product, 390, 610, 580)),
    "-left": single(true),
    "-right": single(false),
    "-case": () =>
      picture(440, 360, colours, (paper) => {
        floorShadow(paper, 220, 326, 200);
        put(paper, chargingCase, 220, 190, 380);
      }),
    "-card": () => modelCard(name, colours, (paper, x, foot, size) => group(paper, product, x, foot, size)),
  };
  return Object.entries(drawings).map(([suffix, draw]) => ({ file: `devices/${family}${suffix}.png`, draw }));
}

export const devicePictures = Object.entries(earbuds).flatMap(([family, product]) => picturesOf(family, product));
