/*
 * Turns a table of products, some markup and two tiles into a list of picture jobs, each a file
 * name with a `draw` function that paints only when it is called. `pair` and `single` fit earbuds
 * and single devices to one `Product` shape, so a card or tile places either kind by x, foot and
 * size. `halo` and `ground` tint themselves from the colours of the paper they get. The DAC guide
 * also draws with `models`, `halo` and `ground`, so a change to them alters its pictures too.
 */
import { type Palette, mix, palettes } from "../pictures/colour";
import { type Device, type Materials, converter, place } from "../pictures/objects";
import type { Paper } from "../pictures/paper";
import { rings } from "../pictures/scenery";
import { finishes } from "../pictures/shop";
import { type Earbuds, brelli, earbuds } from "./earbuds";
import { group, picture } from "./pictures";
import { desmaqFinish, frameSpeaker, gamingHeadset, pocketDac, speakerFinishes } from "./products";
import { zantu } from "./scenes";
import { floorShadow } from "./surfaces";

/** The pictures of the device lists: a card for each model, the brands' logos and the add tile. */

interface Product {
  /**
   * `card` hands this to `picture`, so it tints the halo, the ground and the lettering around the
   * product.
   */
  colours: Palette;
  /** Stands the product on `foot`, about `size` high. */
  draw: (paper: Paper, x: number, foot: number, size: number) => void;
}

const pair = (product: Earbuds): Product => ({ colours: product.colours, draw: (paper, ...where) => group(paper, product, ...where) });

/**
 * `scale` corrects the size of the device alone: at a card's 296, the default of 0.9 places it at
 * 266.4, and 1 at the full 296.
 */
const single = (device: Device, materials: Materials, colours: Palette, scale = 0.9): Product => ({
  colours,
  // `card` and `guideOf` take `draw` out of its object, so it must work without `this`.
  draw(paper, x, foot, size) {
    // Painted first, so that the device covers it. It follows `size` and not `scale`.
    floorShadow(paper, x, foot, size * 0.5);
    place(paper, device, x, foot, size * scale, materials);
  },
});

/**
 * The keys become file names, and `lineUp` and `guideOf` look models up by them, so a renamed key
 * moves a picture. The card shows only `brand`, `name` and `kind`.
 */
export const models = {
  mossane: { brand: "VORNEL", name: "Mossane", kind: "TWS", ...pair(earbuds.mossane) },
  tiravo: { brand: "VORNEL", name: "Tiravo", kind: "TWS", ...pair(earbuds.tiravo) },
  olbrin: { brand: "VORNEL", name: "Brelli", kind: "TWS", ...pair(brelli.white) },
  "pendrel-fulmix": { brand: "PÉNDREL", name: "Fulmix", kind: "TWS", ...pair(earbuds["pendrel-fulmix"]) },
  "ruv-desmaq": {
    brand: "R.U.V",
    name: "Desmaq",
    kind: "",
    ...single(gamingHeadset, desmaqFinish, palettes.morning),
  },
  zantu: { brand: "VORNEL", name: "Zantu", kind: "USB", colours: palettes.lilac, draw: zantu },
  qv5: { brand: "VORNEL", name: "QV5", kind: "DAC", ...single(pocketDac, finishes.sea, palettes.shore) },
  qv50: { brand: "VORNEL", name: "QV50", kind: "DAC", ...single(converter, finishes.ink, palettes.mist, 1) },
  "tessary-q8": {
    brand: "TESSARY",
    name: "Q8",
    kind: "",
    ...single(frameSpeaker, speakerFinishes.walnut, palettes.amber, 1),
  },
};

/** Rings of paper around x, y, with these radii. */
export function halo(paper: Paper, x: number, y: number, [inner, middle, outer]: [number, number, number]) {
  // The palette's `paper` is renamed because the parameter already has that name.
  const { sky, light, paper: white } = paper.colours;
  rings(paper, x, y, mix(mix(light, white, 0.6), sky[2], 0.25), [
    [inner, mix(sky[2], white, 0.15)],
    [middle, mix(sky[1], white, 0.15)],
    [outer, mix(sky[0], white, 0.3)],
  ]);
}

/**
 * Callers run the outline past the sides and the bottom of the picture, so that only its curved
 * upper edge shows.
 */
export function ground(paper: Paper, outline: string) {
  const { land, paper: white } = paper.colours;
  paper.sheet(outline, paper.fade([mix(land[0], white, 0.55), mix(land[0], white, 0.2)]), 0.6);
}

/** The lower left stays free for the status of a connected device. */
const card = ({ brand, name, kind, colours, draw }: (typeof models)[keyof typeof models]) =>
  picture(1035, 414, colours, (paper) => {
    // Painted from back to front. The foot at 362 lies below the ground's edge, which is at about
    // 340 there, so the product stands on the sheet.
    halo(paper, 730, 200, [172, 248, 336]);
    ground(paper, "M-40 380Q520 372 760 336T1080 330V460H-40Z");
    draw(paper, 730, 362, 296);
    // An empty `kind` leaves `tag` empty, so the brand stands alone without the dot.
    const tag = kind && `<tspan dx="4" font-weight="400"> · ${kind}</tspan>`;
    paper.add(
      `<g font-weight="600" fill="${colours.land[2]}"><text x="62" y="146" font-size="25" letter-spacing="5">${brand}${tag}</text>` +
        `<text x="60" y="224" font-size="72">${name}</text></g>`,
    );
  });

/**
 * Each is drawn around the origin, which `logo` moves to 240, 146. The frame of `tessary` thus
 * spans 35 to 445 across and 58 to 182 down, the middle of the picture.
 */
const logos = {
  vornel: `<text font-weight="600" font-size="72" letter-spacing="7">VORNEL</text>`,
  pendrel: `<text font-weight="600" font-size="92" font-style="italic" fill="#6b2f52">Péndrel</text>`,
  ruv: `<text font-weight="600" font-size="92" letter-spacing="6" stroke="#1b1730" stroke-width="3">R<tspan fill="#e2574c" stroke="#e2574c">.</tspan>U<tspan fill="#e2574c" stroke="#e2574c">.</tspan>V</text>`,
  tessary: `<rect x="-205" y="-88" width="410" height="124" rx="14" fill="none" stroke="#5d3a24" stroke-width="6"/><text font-weight="600" font-size="84" fill="#5d3a24">Tessary</text>`,
};

const logo = (markup: string) =>
  picture(480, 240, palettes.lilac, (paper) =>
    paper.add(`<g transform="translate(240 146)" text-anchor="middle" fill="#1b1730">${markup}</g>`),
  );

const addTile = () =>
  picture(1035, 256, palettes.lilac, (paper) => {
    const { sky, paper: white } = paper.colours;
    // Even the smallest radius exceeds half the height, 128, so the rings are cut off above and
    // below and show as arcs at both sides.
    rings(paper, 517, 128, white, [
      [290, mix(sky[0], white, 0.2)],
      [380, mix(sky[1], white, 0.45)],
      [470, mix(sky[1], white, 0.1)],
    ]);
  });

/** The add tile of a user without devices. */
const lineUp = () =>
  picture(1035, 1344, palettes.lilac, (paper) => {
    halo(paper, 517, 440, [320, 450, 590]);
    ground(paper, "M-40 670Q300 600 560 630T1080 610V1400H-40Z");
    models["tessary-q8"].draw(paper, 517, 666, 460);
    // Has to come after the speaker behind it and before the three products that stand on it.
    ground(paper, "M-40 890Q260 850 520 900T1080 870V1400H-40Z");
    models.zantu.draw(paper, 165, 960, 220);
    models.qv50.draw(paper, 850, 960, 240);
    models.mossane.draw(paper, 500, 1060, 330);
  });

export const cataloguePictures = [
  ...Object.entries(models).map(([id, model]) => ({ file: `devices/${id}-card.png`, draw: () => card(model) })),
  ...Object.entries(logos).map(([id, markup]) => ({ file: `devices/brand-${id}.png`, draw: () => logo(markup) })),
  { file: "devices/line-up.png", draw: lineUp },
  { file: "new-ui8/25.png", draw: addTile },
];
