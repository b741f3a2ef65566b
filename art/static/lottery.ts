import { mix, palettes } from "../pictures/colour";
import { lit } from "../pictures/objects";
import { Paper, box } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { hills, rings, stars, swing } from "../pictures/scenery";
import { spark, view } from "../pictures/vignettes";
import { dusk } from "./start";

/** A gift box that stands at (x, foot), 100 units wide before scaling. */
function gift(paper: Paper, x: number, foot: number, scale: number, isOpen = false) {
  const ribbon = paper.fade(["#ffe6ae", "#ffc55c"]);
  paper.add(`<g transform="translate(${x} ${foot}) scale(${scale})">`);
  paper.sheet(box(-50, -72, 100, 72, 6), lit(paper, "#7343cf", 30), 0.3);
  paper.shape(box(-9, -72, 18, 72), ribbon);
  // Opening turns the lid by 16 degrees around its lower right corner, which lifts the left side,
  // and then moves it 10 right and 26 up. A closed box gets an empty transform, so the group
  // exists either way and the two closing tags below always match.
  paper.add(`<g transform="${isOpen ? "translate(10 -26) rotate(16 56 -70)" : ""}">`);
  for (const side of [-1, 1])
    paper.line(`M0 -92C${side * 14} -126 ${side * 50} -118 ${side * 34} -99Q${side * 24} -92 0 -92`, "#ffcb6b", 8);
  // The lid follows the bow, so it covers the lower half of the bow's thick line at y -92.
  paper.sheet(box(-57, -92, 114, 24, 6), lit(paper, "#8a5be0", 30), 0.25);
  paper.shape(box(-10, -92, 20, 24), ribbon);
  paper.add("</g></g>");
}

/** An open box with nothing in it. */
function noPrizes() {
  const paper = new Paper(480, 400, palettes.lilac, randomFrom("no prizes"));
  view(paper, 240, 196, 170, () => {
    hills(paper, 0.04, swing(paper, 250, 16, 320), 0.5);
    hills(paper, 0.18, swing(paper, 296, 8, 380), 0.4);
  });
  gift(paper, 236, 318, 1.35, true);
  spark(paper, 138, 150, 15);
  spark(paper, 356, 112, 10);
  return paper.toSvg({ grained: false });
}

/** For a prize without a picture. */
function anyPrize() {
  const paper = new Paper(360, 360, palettes.lilac, randomFrom("any prize"));
  const { sky, paper: pale } = paper.colours;
  paper.shape(box(0, 0, 360, 360), paper.fade([mix(sky[0], pale, 0.3), sky[2]]));
  hills(paper, 0.1, swing(paper, 262, 8, 380), 0.4);
  gift(paper, 180, 292, 1.8);
  return paper.toSvg({ grained: false });
}

/** The ground of the draw's page. It stays dark for light text, and its foot ends in the page's own colour. */
function nightSky() {
  const paper = new Paper(750, 1100, dusk, randomFrom("lottery"));
  rings(paper, 375, 800, "#6a3cc0", [
    [330, "#5731a6"],
    [440, "#472a92"],
    [570, "#37237a"],
    [720, "#2a1d60"],
  ]);
  stars(paper, 26, 420);
  // The outer ring reaches far below the picture, so this gradient has to lie over it. It starts
  // clear at 640 and is solid before the lower edge at 1100.
  paper.add(`<rect y="640" width="750" height="460" fill="${paper.fade([["#241a4d", 0], "#241a4d", "#241a4d"])}"/>`);
  return paper.toSvg({ grained: false });
}

export const lotteryPictures = [
  { file: "activity/sky.webp", draw: nightSky },
  { file: "images/empty-prize.png", draw: noPrizes },
  { file: "images/prize-default.png", draw: anyPrize },
];
