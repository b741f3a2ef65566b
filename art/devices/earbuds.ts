/*
 * Draws pairs of earbuds and their charging cases as vector parts, on a grid 100 units high with
 * its origin in the middle. An earbud is painted from the back to the front: first the ear tip,
 * whose inner end the body then covers, and last the trim and reflections. Outlines needed more
 * than once are kept in constants, so that a fill, the details confined to it and its border share
 * the same edge. Nothing is painted until a caller hands over a paper, usually through `put`,
 * which sets the place, size and turn.
 */
import { type Palette, palettes } from "../pictures/colour";
import { box, circle, type Paper } from "../pictures/paper";
import { type Part, body, darker, gleam, lighter, metal, oval, put } from "./surfaces";

export interface Earbuds {
  /**
   * The palette of the picture around the product, which also tints its floor shadow. The
   * product's own colours are constants beside its drawing.
   */
  colours: Palette;
  /** The right one, seen from outside; the left one is its mirror image. */
  earbud: Part;
  /** The closed charging case. It stands on the line y = 36. */
  chargingCase: Part;
}

/** A silicone tip on its nozzle, pointing to the left. */
const earTip = (colour: string, nozzle: string) => (paper: Paper) => {
  // The nozzle reaches from x = 0 to 20, but the silicone covers it up to about x = 7. The rest
  // runs on under the earbud's body, so no gap shows where they meet.
  paper.shape(box(0, -7, 20, 14, 2), metal(paper, nozzle, 90));
  body(paper, "M7 -13C0 -17 -13 -13 -15 -4Q-16 0 -15 4C-13 13 0 17 7 13Q10 0 7 -13Z", colour);
  paper.shape(oval(-11.5, 0, 2.6, 6), darker(colour, 0.55));
  gleam(paper, oval(-2, -8, 7, 3.5), 0.5);
};

/**
 * The halo is white whatever the `colour`, and it has to come first so that the small disc stays
 * crisp on top of it.
 */
function statusLight(paper: Paper, x: number, y: number, colour: string) {
  gleam(paper, circle(x, y, 4.5), 0.6);
  paper.disc(x, y, 1.3, colour);
}

const moss = "#7fa08a";
const brass = "#d9b273";

const mossane: Earbuds = {
  colours: palettes.sage,
  earbud(paper) {
    // A part within a part: 92 counts in units of this earbud's own grid, so the tip is drawn at
    // 0.92 of its size and then scaled again with the whole earbud.
    put(paper, earTip("#e9ead9", brass), -25, -12, 92, { turn: -24 });
    body(paper, "M-19 -22C-20 -38 -6 -46 8 -45C24 -44 32 -33 31 -20C30 -6 18 2 4 1C-10 0 -18 -9 -19 -22Z", moss);
    gleam(paper, oval(-3, -35, 12, 6), 0.55);
    paper.shape(oval(-9, -20, 2.4, 5), darker(moss, 0.6));
    const stem = "M7 -26C7 -39 27 -39 27 -26L24.5 39C24 48 10 48 9.5 39Z";
    body(paper, stem, lighter(moss, 0.12), 0.16);
    // The box is wider than the stem, 0 to 34 against 7 to 27, and takes the stem's shape by being
    // confined to it. Only the rounded end below y = 36 turns to brass.
    paper.within(stem, () => paper.shape(box(0, 36, 34, 14), metal(paper, brass, 0)));
    paper.line("M17 -14V16", lighter(brass, 0.3), 1.5);
    paper.disc(17, -26, 1.6, darker(moss, 0.55));
    gleam(paper, oval(12, -4, 2.2, 28), 0.7);
  },
  chargingCase(paper) {
    // The top at -34 plus the height of 70 gives the 36 on which a case has to stand. Changing one
    // number means changing the other.
    const shell = box(-45, -34, 90, 70, 31);
    body(paper, shell, moss);
    paper.within(shell, () => {
      // The band starts and ends one unit outside the shell, so that it reaches the edge on both
      // sides. The thin dark line on the same curve is the gap between lid and base.
      paper.line("M-46 -11Q0 -5 46 -11", metal(paper, brass, 0), 2.6);
      paper.line("M-46 -11Q0 -5 46 -11", darker(moss, 0.6), 0.5);
    });
    // At x = 0 the band runs at y = -8, halfway between its ends at -11 and the control point at
    // -5. Its lower edge is therefore near -6.7, and this notch begins just beneath it.
    paper.shape("M-11 -6.500Q0 -5.9 11 -6.500Q9 -1 0 -1Q-9 -1 -11 -6.500Z", darker(moss, 0.22), 0.6);
    gleam(paper, oval(-14, -24, 22, 6), 0.6);
    statusLight(paper, 0, 13, "#f4ffe9");
  },
};

const slate = "#3a4a7c";
const silver = "#c3cbdd";

const tiravo: Earbuds = {
  colours: palettes.mist,
  earbud(paper) {
    put(paper, earTip("#9aa6c8", silver), -25, 19, 100, { turn: -38 });
    body(paper, "M-24 -2C-27 -24 -10 -37 8 -36C28 -35 39 -20 38 -2C37 17 22 29 4 28C-12 27 -22 15 -24 -2Z", slate);
    gleam(paper, oval(-8, -24, 10, 6), 0.35);
    // A disc of radius 24 under one of radius 21 leaves a silver ring 3 units wide.
    paper.sheet(circle(12, -5, 24), metal(paper, silver), 0.14);
    body(paper, circle(12, -5, 21), darker(slate, 0.15), 0.02);
    for (const radius of [8, 11, 14, 17]) paper.line(circle(12, -5, radius), "#ffffff", 0.35, 0.2);
    paper.line("M7.5 -8.500h9M12 -8.500v9", lighter(silver, 0.4), 1.5);
    // Two faint wedges of reflected light. The second is the first turned by 180 degrees about the
    // centre 12, -5, and their outer corners lie about 20.5 from it, just inside the plate's
    // radius of 21.
    paper.shape("M12 -5L-3 -19A21 21 0 0 1 7 -25ZM12 -5L27 9A21 21 0 0 1 17 15Z", "#ffffff", 0.1);
  },
  chargingCase(paper) {
    const shell = box(-52, -20, 104, 56, 27);
    body(paper, shell, slate);
    paper.within(shell, () => {
      paper.line("M-53 -1Q0 6 53 -1", metal(paper, silver, 0), 2.2);
      paper.line("M-53 -1Q0 6 53 -1", darker(slate, 0.6), 0.5);
    });
    gleam(paper, oval(-16, -12, 26, 5), 0.45);
    // The lights stand 7 apart and each halo has a radius of 4.5, so the halos run into one
    // another.
    for (const x of [-7, 0, 7]) statusLight(paper, x, 19, "#dff1ff");
  },
};

const wine = "#6b2f52";
const gold = "#e6b566";

const pendrelFulmix: Earbuds = {
  colours: palettes.terracotta,
  earbud(paper) {
    put(paper, earTip("#f1dcc8", gold), -26, 22, 94, { turn: -36 });
    body(paper, "M-28 -14C-28 -34 -6 -41 14 -38C34 -35 42 -20 37 -2C32 18 16 36 1 34C-14 32 -28 6 -28 -14Z", wine);
    // Used three times: as the filled plate, as the limit for the grain, and as the gold rim. The
    // rim comes last because it hides the cut ends of the grain.
    const plate = "M-17 -16C-17 -30 0 -35 15 -32C31 -29 36 -18 32 -4C28 12 16 28 6 26C-5 24 -17 -2 -17 -16Z";
    paper.shape(plate, paper.fade(["#f7c27a", "#d9743f", "#7c2b4a"], 65));
    paper.within(plate, () => {
      // The grain of the resin, which runs like flames.
      for (let i = 0; i < 7; i++) {
        // The seven strands start from -30, -21 and so on to 24. Each one climbs by 20 from left
        // to right: for i = 1, y is -21 and the strand runs from -11 up to -31. Even strands are
        // light and odd ones dark.
        const y = -30 + i * 9;
        paper.line(`M-20 ${y + 10}C-4 ${y + 14} 4 ${y - 8} 16 ${y - 2}S30 ${y} 38 ${y - 10}`, i % 2 ? "#5a1d3d" : "#ffe7b8", 2.2, 0.28);
      }
      gleam(paper, oval(-2, -24, 16, 7), 0.7);
    });
    paper.line(plate, metal(paper, gold), 2.2);
    paper.shape("M12 -15L4 -2H9L7 8L16 -6H11Z", lighter(gold, 0.7));
  },
  chargingCase(paper) {
    const shell = box(-46, -30, 92, 66, 17);
    body(paper, shell, wine);
    paper.within(shell, () => paper.shape(box(-47, -11, 94, 4), metal(paper, gold, 0)));
    // Runs along the middle of the gold band, which covers -11 to -7.
    paper.line("M-46 -9H46", darker(wine, 0.6), 0.5);
    gleam(paper, oval(-14, -22, 26, 5), 0.4);
    paper.line(circle(0, 13, 9.5), metal(paper, gold), 1);
    paper.shape("M1.5 6L-4 14H-0.500L-1.5 20L4 12H0.500Z", lighter(gold, 0.4));
  },
};

const copper = "#dc9a94";

/**
 * Both finishes share the shape, the copper trim and the palette. `shine` sets the strength of the
 * reflections and, divided by 3, how much paler the drop is than the body: 0.3 for a shine of 0.9,
 * about 0.12 for 0.35.
 */
const brelliIn = (finish: string, tip: string, shine: number): Earbuds => ({
  colours: palettes.rose,
  earbud(paper) {
    put(paper, earTip(tip, copper), -24, -4, 94, { turn: -28 });
    body(paper, oval(5, -15, 27, 25), finish);
    paper.shape(oval(-12, -17, 2.2, 4.5), darker(copper, 0.5));
    const drop = "M15 -33C29 -33 34 -20 31 -6C29 8 25 24 22 34C20 41 11 41 9.5 34C7 22 1 6 0 -10C-1 -23 4 -33 15 -33Z";
    body(paper, drop, lighter(finish, shine / 3), 0.16);
    paper.line(circle(15.5, -15, 9), metal(paper, copper), 2.4);
    paper.line("M15.5 4V26", copper, 1.5);
    gleam(paper, oval(8, -22, 4, 9), shine);
  },
  chargingCase(paper) {
    const shell = "M0 -36C30 -36 47 -20 47 3C47 26 30 36 0 36S-47 26 -47 3C-47 -20 -30 -36 0 -36Z";
    body(paper, shell, finish);
    paper.within(shell, () => paper.line("M-48 -6Q0 3 48 -6", metal(paper, copper, 0), 2.4));
    gleam(paper, oval(-14, -23, 22, 7), shine);
    paper.line(circle(0, 17, 6), metal(paper, copper), 1.8);
    // The halo's radius of 4.5 fits inside the copper ring, whose inner edge is at 5.1.
    statusLight(paper, 0, 17, copper);
  },
});

/** The Olbrin family's earbuds, in their two finishes. */
export const brelli = { white: brelliIn("#f3eef0", "#f0c9c6", 0.9), black: brelliIn("#34303f", "#6d6478", 0.35) };

/**
 * The keys end up in the names of the picture files, which is why one is hyphenated. `brelli`
 * stays apart because fewer pictures are made of it.
 */
export const earbuds = { mossane, tiravo, "pendrel-fulmix": pendrelFulmix };
