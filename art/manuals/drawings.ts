/*
 * Draws the pictures for the printed manuals on a canvas 200 units wide and 160 high. Each drawing
 * is a function that takes the paper, so nothing is drawn until a page block from layout.ts calls
 * it. Drawings of earbuds come from a factory bound to one product; the others stand alone. Within
 * a drawing the order of calls matters, because later shapes cover earlier ones.
 */
import type { Earbuds } from "../devices/earbuds";
import { group } from "../devices/pictures";
import { gamingHeadset } from "../devices/products";
import { body, oval, put } from "../devices/surfaces";
import { place } from "../pictures/objects";
import { box, circle, type Paper } from "../pictures/paper";
import { finishes } from "../pictures/shop";
import { dongle, tips } from "../pictures/shopObjects";
import type { Drawing } from "./layout";

const violet = "#6a3cdd";
const ink = "#241f3d";

function phone(paper: Paper, x: number, y: number) {
  paper.sheet(box(x, y, 62, 112, 11), ink, 0.15);
  paper.shape(box(x + 4, y + 4, 54, 104, 8), "#ffffff");
}

/**
 * Three nested arcs that open to the left and are centred on y. For r = 8 the path starts 4.8
 * right of x and 8 above y, and its relative end point (0, 16) brings it to 8 below y.
 */
const waves = (paper: Paper, x: number, y: number) =>
  paper.line([8, 16, 24].map((r) => `M${x + r * 0.6} ${y - r}q${r * 0.7} ${r} 0 ${r * 2}`).join(""), violet, 3);

/**
 * The common ground of tap and hold: the earbud with a touched spot. Both leave the right side
 * free, where the caller adds its mark at x = 156.
 */
function earbudTouched(paper: Paper, { earbud }: Earbuds) {
  put(paper, earbud, 68, 82, 112);
  paper.disc(85, 68, 19, violet, 0.25);
  paper.disc(85, 68, 9, violet);
  paper.line(circle(85, 68, 9), "#ffffff", 2);
}

/**
 * The drawings close over the product and don't use `this`, so a manual can pass `draw.hold` on by
 * itself. `tap` differs: it must be called with a count to get a drawing.
 */
export const earbudDrawings = (product: Earbuds) => ({
  product: (paper: Paper) => group(paper, product, 100, 146, 132),
  earbuds(paper: Paper) {
    put(paper, product.earbud, 54, 80, 98, { mirrored: true });
    put(paper, product.earbud, 146, 80, 98);
  },
  chargingCase: (paper: Paper) => put(paper, product.chargingCase, 100, 80, 130),
  /** One dot for each tap. */
  tap:
    (count: number): Drawing =>
    (paper) => {
      earbudTouched(paper, product);
      // Centres the column of dots on y = 80, 27 apart: three taps give 53, 80 and 107, four give
      // 39.5, 66.5, 93.5 and 120.5.
      for (let tap = 0; tap < count; tap++) paper.disc(156, 80 + (tap - (count - 1) / 2) * 27, 9, violet);
    },
  hold(paper: Paper) {
    earbudTouched(paper, product);
    paper.line("M156 48V112", violet, 18);
  },
  wear(paper: Paper) {
    body(paper, "M72 62C68 26 92 10 116 12C146 15 158 44 150 74C144 98 128 108 122 128C116 150 84 152 78 128Z", "#f1c9b0");
    paper.line("M86 50C92 22 134 22 138 54C140 76 126 88 118 102", "#c98f78", 4);
    paper.shape(oval(98, 82, 17, 21), "#c98f78");
    put(paper, product.earbud, 92, 92, 76, { turn: 14 });
    paper.line("M48 118Q26 84 48 48M34 52L48 48L50 63", violet, 4);
  },
  charge(paper: Paper) {
    // The cable runs on to x = 204, past the edge at 200, so that it seems to leave the picture.
    paper.line("M88 112V130Q88 146 110 146H204", "#8f8a9c", 5);
    paper.sheet(box(79, 102, 18, 24, 4), "#8f8a9c", 0.08);
    put(paper, product.chargingCase, 88, 62, 112);
    paper.shape("M170 30L152 64H165L160 90L182 54H168Z", violet);
  },
  pair(paper: Paper) {
    put(paper, product.chargingCase, 45, 84, 72);
    waves(paper, 88, 82);
    phone(paper, 126, 24);
    paper.line("M146 69L168 91L157 101V59L168 69L146 91", violet, 3.5);
  },
});

export const earTips: Drawing = (paper) => place(paper, tips, 100, 136, 116, finishes.ivory);
export const usbCable: Drawing = (paper) => {
  paper.line("M56 66V96C56 150 130 140 122 100S72 80 92 116S144 130 144 66", "#8f8a9c", 5);
  // The plugs stand at the x of the cable's two ends. Their bodies reach from y = 38 to 70 and so
  // hide the ends at 66.
  for (const x of [56, 144]) {
    paper.sheet(box(x - 7, 24, 14, 16, 3), "#cfcdd8", 0.06);
    body(paper, box(x - 11, 38, 22, 32, 5), "#8f8a9c");
  }
};
export const adapter: Drawing = (paper) => place(paper, dongle, 104, 144, 130, finishes.violet);
export const headset: Drawing = (paper) => place(paper, gamingHeadset, 100, 144, 126, finishes.violet);

export const plugIn: Drawing = (paper) => {
  // At y = -34 only the phone's lower part shows, down to 78, which leaves room for the plug below
  // it.
  phone(paper, 69, -34);
  paper.line("M100 132V164", "#4d3590", 6);
  paper.sheet(box(93, 90, 14, 16, 3), "#cfcdd8", 0.06);
  body(paper, box(88, 104, 24, 32, 5), finishes.violet.shell);
  paper.line("M144 130V92M132 104L144 92L156 104", violet, 4);
};

export const allow: Drawing = (paper) => {
  phone(paper, 69, 24);
  paper.sheet(box(52, 54, 96, 54, 9), "#ffffff", 0.2);
  paper.line("M64 68H124", "#d9d3e6", 6);
  paper.line("M70 92H88", "#d9d3e6", 14);
  paper.line("M112 92H132", violet, 18);
  paper.line("M116 92l4 4l8 -8", "#ffffff", 2.5);
};

/** Bars of a sound curve, each from 0 to 9. */
export const curve =
  (...levels: number[]): Drawing =>
  (paper) =>
    levels.forEach((level, band) => paper.line(`M${40 + band * 24} 126v${-level * 10}`, violet, 13, 0.35 + level * 0.07));

export const microphone: Drawing = (paper) => {
  body(paper, box(66, 26, 36, 66, 18), finishes.violet.shell);
  paper.line("M54 72C54 116 114 116 114 72M84 106V132M66 132H102", ink, 5);
  waves(paper, 126, 62);
};
