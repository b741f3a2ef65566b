/*
 * Draws a bird family under an umbrella, an hourglass, and birds riding a moon, each as an SVG
 * string. Every function makes its own Paper with a random source from a fixed name, so they share
 * no drawing state and can be called in any order. Within a function the order of calls is the
 * depth of the picture: later shapes cover earlier ones.
 */
import { mix, palettes } from "../pictures/colour";
import { box, d, Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, perched, reeds, rings, stars, sun, swing } from "../pictures/scenery";
import { spark, view } from "../pictures/vignettes";
import { dusk } from "./start";

/**
 * A facing of -1 makes the horizontal scale negative and so mirrors the bird: scale 0.72 becomes
 * scale(-0.72 0.72). The group must be closed after perched, or later shapes would be moved and
 * scaled too.
 */
function bird(paper: Paper, x: number, y: number, scale: number, facing: 1 | -1 = 1) {
  paper.add(d`<g transform="translate(${x} ${y}) scale(${scale * facing} ${scale})">`);
  perched(paper);
  paper.add("</g>");
}

/** A bird and its chick under an umbrella. */
function youthEmblem() {
  const paper = new Paper(480, 400, palettes.lilac, randomFrom("youth emblem"));
  const { land, accent } = paper.colours;
  view(paper, 240, 200, 180, () => {
    hills(paper, 0.02, swing(paper, 276, 16, 340), 0.5);
    hills(paper, 0.14, swing(paper, 326, 12, 380), 0.5);
  });
  paper.line("M240 62V318q0 18 -16 18t-16 -16", mix(land[1], "#ffffff", 0.2), 7);
  // The lower edge is four scallops of 67 units, which lead from x 374 back to the start at 106.
  const canopy = "M106 176C112 104 172 72 240 72S368 104 374 176q-33 -26 -67 0q-33 -26 -67 0q-33 -26 -67 0q-33 -26 -67 0Z";
  paper.sheet(canopy, paper.fade(["#9467ff", "#6a3cdd"], 60), 0.9);
  // The pale panels reach x 400, past the canopy's edge at 374, so they are drawn within its
  // outline.
  paper.within(canopy, () => {
    paper.shape("M240 72C200 92 178 128 173 180H240Z", "#ffffff", 0.22);
    paper.shape("M240 72C280 92 302 128 307 180H400V60Z", "#ffffff", 0.22);
  });
  bird(paper, 176, 266, 1.2);
  bird(paper, 294, 286, 0.72, -1);
  paper.disc(240, 62, 7, accent);
  spark(paper, 98, 88, 14);
  spark(paper, 392, 104, 10);
  return paper.toSvg({ grained: false });
}

/** An hourglass, for the days that remain to change one's mind. */
function deletion() {
  const paper = new Paper(480, 400, palettes.lilac, randomFrom("deletion"));
  const { land, accent } = paper.colours;
  view(paper, 240, 196, 170, () => {
    sun(paper, 128, 216, 26);
    hills(paper, 0.02, swing(paper, 250, 16, 340), 0.5);
    hills(paper, 0.14, swing(paper, 306, 12, 380), 0.5);
    birds(paper, 338, 140, 11, land[1]);
  });
  // The waist at y 196 is 16 units wide, from x 232 to 248.
  const glass = "M180 92H300C304 150 262 174 248 196C262 218 304 242 300 300H180C176 242 218 218 232 196C218 174 176 150 180 92Z";
  paper.sheet(glass, paper.fade(["#ffffff", "#f3ecfd"]), 0.8);
  paper.within(glass, () => {
    const sand = paper.fade(["#ffd3a8", accent]);
    paper.shape("M170 142Q240 156 310 142V198H170Z", sand);
    paper.shape("M170 292Q216 278 240 252Q264 278 310 292V304H170Z", sand);
    paper.line("M240 196V256", accent, 3);
  });
  // The caps overlap the glass by 4 units at both ends, so no gap shows: the upper one ends at y
  // 96, and the glass begins at 92.
  for (const y of [76, 296]) paper.sheet(box(162, y, 156, 20, 10), paper.fade(["#9467ff", "#6a3cdd"], 60), 0.6);
  return paper.toSvg({ grained: false });
}

/** A bird and its chick ride the moon. The left half stays dark, for the page's title. */
function youthSky() {
  const paper = new Paper(750, 560, dusk, randomFrom("youth sky"));
  const [x, y] = [580, 350];
  rings(paper, x, y, "#f2a9a6", [
    [128, "#c377bd"],
    [176, "#8248c6"],
    [250, "#53309f"],
    [370, "#35237a"],
    [520, "#241a4d"],
  ]);
  stars(paper, 16, 190);
  // The birds come before the moon, so that it covers their lower parts and they seem to sit in
  // it.
  bird(paper, x - 22, y + 14, 0.95);
  bird(paper, x + 36, y + 22, 0.58, -1);
  const moon = d`M${x - 98} ${y - 30}A102 102 0 1 0 ${x + 102} ${y - 4}A112 112 0 0 1 ${x - 98} ${y - 30}Z`;
  paper.sheet(moon, paper.fade(["#fff6dc", "#ffcb6b"], 60), 0.7);
  spark(paper, x + 44, y - 66, 13);
  hills(paper, 0.35, swing(paper, 476, 14, 420), 0.2);
  reeds(paper, 716, 540, 130, 9, paper.land(0.85));
  hills(paper, 0.7, swing(paper, 504, 10, 520), 0.1);
  // Enlarges the picture by 1.5 in both directions. The text must match the output of toSvg
  // exactly: otherwise replace changes nothing and the smaller size stays without an error.
  return paper.toSvg({ grained: false }).replace('width="750" height="560"', 'width="1125" height="840"');
}

export const account = { deletion, youthEmblem, youthSky };
