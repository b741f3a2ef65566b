/*
 * Draws the prize pictures, choosing one by the name in a path. The keys of rewards are the list
 * of names: rewardPath is built from them, and reward uses the name it captures to look up the
 * drawing. A drawing works in 100 units, which reward scales to the width of the paper. Some are
 * put together from objects and scenery, others are drawn here.
 */
import { buds, dark, headphones, lit, place, speaker } from "./objects";
import { box, circle, d, type Paper } from "./paper";
import { perched, record } from "./scenery";

const gold = { light: "#fff0bd", middle: "#ffc55c", deep: "#e08a2b" };
const violet = { shell: "#7343cf", soft: "#f3b9a0" };
const note = "M-9 20V-22L24 -29V13M-9 -10L24 -17";

/** A point: a gold coin with a note on it. */
export function coin(paper: Paper, x: number, y: number, r: number, turn = 0) {
  // The coin is drawn with a radius of 60 round the origin and then scaled: r = 36 gives 0.600.
  paper.add(d`<g transform="translate(${x} ${y}) rotate(${turn}) scale(${(r / 60).toFixed(3)})">`);
  paper.sheet(circle(3, 4, 60), gold.deep, 0.25);
  paper.disc(0, 0, 60, paper.fade([gold.light, gold.middle], 60));
  paper.disc(0, 0, 48, paper.fade(["#f0a23e", "#ffd77e"], 60));
  // The note is drawn twice, first dark and 1.6 lower and further right, then light, so that a
  // dark edge shows beneath it.
  for (const [offset, colour] of [[1.6, "#c9741f"] as const, [0, "#fff7dc"] as const]) {
    paper.add(`<g transform="translate(${offset - 1} ${offset})">`);
    paper.line(note, colour, 6);
    paper.shape(circle(-16, 20, 10) + circle(17, 13, 10), colour);
    paper.add("</g>");
  }
  paper.line("M-50 -20A54 54 0 0 1 -14 -52", "#ffffff", 2.4, 0.8);
  paper.add("</g>");
}

/** Each is drawn on a grid of 100 by 100. */
const rewards: Record<string, (paper: Paper) => void> = {
  coin: (paper) => coin(paper, 49, 49, 36, -8),
  coins(paper) {
    coin(paper, 29, 40, 23, -22);
    coin(paper, 70, 35, 23, 16);
    coin(paper, 50, 62, 30, -4);
  },
  earbuds: (paper) => place(paper, buds, 50, 88, 84, violet),
  headphones: (paper) => place(paper, headphones, 50, 92, 82, violet),
  speaker: (paper) => place(paper, speaker, 50, 93, 86, violet),
  record(paper) {
    record(paper, 63, 50, 32, 0.12);
    const sleeve = box(6, 16, 60, 68, 4);
    paper.sheet(sleeve, paper.fade(["#8a5be0", "#f6b79e"]), 0.15);
    // The waves reach from 0 to 72, wider than the sleeve's 6 to 66, so they are drawn within its
    // outline.
    paper.within(sleeve, () => {
      paper.disc(36, 50, 13, "#fff4e2");
      paper.sheet("M0 62Q20 48 38 60T72 56V90H0Z", "#a980d8", 0.12);
      paper.sheet("M0 70Q24 76 42 68T72 70V90H0Z", "#4a2a96", 0.12);
    });
  },
  bird(paper) {
    paper.disc(50, 50, 44, paper.fade(["#d9c9f5", "#f9d3cf"]));
    paper.line("M10 66Q50 60 91 65", paper.land(0.8), 2.6);
    paper.add('<g transform="translate(50 62) scale(.72)">');
    perched(paper);
    paper.add("</g>");
  },
  calendar(paper) {
    const page = box(15, 18, 70, 68, 11);
    paper.sheet(page, paper.fade(["#ffffff", "#f6e7dc"], 60), 0.16);
    paper.within(page, () => paper.sheet(box(10, 10, 80, 29), lit(paper, violet.shell, 20), 0.1));
    for (const x of [31, 63]) paper.sheet(box(x, 10, 6, 17, 3), lit(paper, violet.soft), 0.06);
    paper.line("M37 63L47 72L64 53", "#f39a6f", 7);
  },
  plane(paper) {
    paper.line("M10 86Q16 72 28 72", violet.soft, 3);
    paper.sheet("M90 14L40 58L43 84L58 66Z", "#4a2a96", 0.12);
    paper.sheet("M90 14L10 44L40 58Z", paper.fade(["#cdb6f7", "#8a5be0"], 20), 0.12);
    paper.sheet("M90 14L48 62L74 78Z", lit(paper, violet.shell, 60), 0.12);
    paper.line("M90 14L40 58", dark, 0.6, 0.2);
  },
};

/**
 * The dot after the name tells coin from coins: for /rewards/coins. the shorter name is tried
 * first, fails at the dot and gives way to the longer.
 */
export const rewardPath = new RegExp(`/rewards/(${Object.keys(rewards).join("|")})\\.`);

/** A prize of the wheel or the sign of a task, without a ground. */
export function reward(paper: Paper, _number: number, path: string) {
  // The width sets the scale for both directions, so the grid fills a square paper; a width of 300
  // gives 3.
  paper.add(`<g transform="scale(${paper.width / 100})">`);
  // The path must match rewardPath, or the index into null throws.
  rewards[rewardPath.exec(path)![1]!]!(paper);
  paper.add("</g>");
}
