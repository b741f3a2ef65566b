/*
 * Draws three pictures for messages: a record with stars, a pale ground for text and a bird with a
 * letter. The star is exported for use in other pictures as well. Groups opened with paper.add
 * stay open until their closing tag is added, so whatever is drawn in between takes on their
 * position, turn and scale. Parts that should stand straight or lie on top are therefore added
 * after the closing tag.
 */
import type { Palette } from "../pictures/colour";
import { box, circle, curve, d, Paper, type Point } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, perched, record, reeds, rings, sun, swing } from "../pictures/scenery";
import { evening, sleeve } from "./sleeves";
import { dusk } from "./start";

/** A star folded from gold paper. */
export function star(paper: Paper, x: number, y: number, r: number, turn: number) {
  // Ten corners, 36 degrees apart, starting at the top. Even ones are tips at the full radius, odd
  // ones are notches at 0.54 of it. For r = 56, corner 0 is (0, -56) and corner 1 about (17.8,
  // -24.5).
  const corner = (i: number): Point => {
    const angle = (i / 5 - 0.5) * Math.PI;
    const reach = i % 2 ? r * 0.54 : r;
    return [Math.cos(angle) * reach, Math.sin(angle) * reach];
  };
  const corners = Array.from({ length: 10 }, (_, i) => corner(i));
  const outline = `M${corners.map(([px, py]) => d`${px} ${py}`).join("L")}Z`;
  // Shades one half of each arm: a triangle from the centre over a tip to the notch after it. Odd
  // corners add nothing, which leaves five triangles.
  const folds = corners.map(([px, py], i) => {
    const [nx, ny] = corner(i + 1);
    return i % 2 ? "" : d`M0 0L${px} ${py}L${nx} ${ny}Z`;
  });
  const gold = paper.fade(["#fff0bd", "#ffb547"], 60);
  paper.add(d`<g transform="translate(${x} ${y}) rotate(${turn})">`);
  paper.sheet(outline, gold, r / 90);
  // round corners
  paper.line(outline, gold, r * 0.16);
  // The folds come after the gold line, which would otherwise cover their outer edges.
  paper.shape(folds.join(""), "#d9731f", 0.2);
  paper.add("</g>");
}

/** A record rises from its sleeve, and a star with it. Half of it stands on a white card, half on the dark around the card. */
function update() {
  const paper = new Paper(588, 812, dusk, randomFrom("update"));
  paper.add('<g transform="translate(52 22) rotate(7 300 300) scale(.9)">');
  // The sleeve spans 145 to 515 across and starts at y 260, so the record is centred over it and
  // shows only its upper part, from 42 to 260. The record must be drawn first.
  const [x, y, r] = [330, 210, 168];
  paper.sheet(circle(x, y, r + 34), paper.fade(["#ffe9cf", "#f9a98c"]), 0.5);
  record(paper, x, y, r, 0.7);
  sleeve(paper, 145, 260, 370, evening);
  paper.add("</g>");
  // The tilted group is closed by now, so the stars' places are in the picture's own units and
  // each has a turn of its own.
  star(paper, 506, 108, 56, 14);
  star(paper, 154, 150, 24, -14);
  star(paper, 112, 214, 12, 10);
  return paper.toSvg({ grained: false });
}

const pale: Palette = {
  sky: ["#ffffff", "#fbf9ff", "#f6f1fd"],
  light: "#ffe0c8",
  land: ["#faf7ff", "#f4edfd", "#d3b4ff"],
  accent: "#f6c3a6",
  paper: "#ffffff",
};

/** The ground of an announcement: dark text stands on it everywhere, so that all of it stays close to white. */
function announcement() {
  const paper = new Paper(600, 800, pale, randomFrom("announcement"));
  // The window's centre and radius. It reaches x 644 and y -28, so the picture's upper right
  // corner cuts it. Sun, birds and the first hills are placed relative to it. The white sheet that
  // leaves the circle free also extends 60 past every side, which keeps its outer edges out of
  // sight.
  const [x, y, r] = [484, 132, 160];
  paper.add(`<rect width="600" height="800" fill="${paper.fade(["#f3ecfd", "#fff6ee", "#fff6ee"])}"/>`);
  sun(paper, x + 26, y - 8, 50);
  birds(paper, x - 66, y - 54, 10, "#b9a4e6");
  hills(paper, 0.5, swing(paper, y + 34, 14, 440), 0.2, 0.5);
  hills(paper, 0.2, swing(paper, y + 84, 13, 420), 0.2, 0.5);
  // all of that lies behind a round window
  paper.sheet(`${circle(x, y, r)}M-60 -60V860H660V-60Z`, "#ffffff", 0.8);
  hills(paper, 0, swing(paper, 690, 18, 620), 0.2, 0.6);
  reeds(paper, 548, 800, 150, 12, "#d9cbf3");
  hills(paper, 0.4, swing(paper, 748, 12, 700), 0.2, 0.6);
  return paper.toSvg({ grained: false });
}

const morning: Palette = {
  sky: ["#d9cdf6", "#f0d9ea", "#ffe3cc"],
  light: "#fff4e2",
  land: ["#dccbf3", "#b39be0", "#7357b0"],
  accent: "#ff9d76",
  paper: "#fffaf5",
};

/** Early in the day a bird brings a letter. */
function letter() {
  const paper = new Paper(1200, 400, morning, randomFrom("letter"));
  rings(paper, 960, 170, "#ffe9d3", [
    [176, "#fbdcd0"],
    [300, "#f0d2e2"],
    [470, "#e2cdf0"],
    [690, "#d3c3f2"],
  ]);
  sun(paper, 960, 170, 112);
  hills(paper, 0, swing(paper, 292, 26, 700), 0.4, 0.8);
  hills(paper, 0.25, swing(paper, 334, 18, 800), 0.4, 0.8);
  hills(paper, 0.5, swing(paper, 374, 12, 900), 0.3, 0.8);
  // The area is 500 wide on a grid of 500, so one unit stays one unit, and the bough's start at
  // 540 lies beyond the right edge. `front` has the dark evening palette, which sets the bough off
  // from the pale morning behind it.
  paper.hang(700, 0, 500, [500, 400], dusk, (front) => {
    const { land, accent } = front.colours;
    const bough: Point[] = [
      [540, 176],
      [440, 222],
      [320, 240],
      [190, 232],
      [110, 250],
    ];
    front.line(curve(bough), land[2], 8);
    const leaf = (x: number, y: number, length: number, turn: number) => {
      front.add(d`<g transform="translate(${x} ${y}) rotate(${turn})">`);
      // The curve only goes halfway to its control points, so a leaf of 52 is about 15.6 thick in
      // all, not 31.2. Positive turns point it down from the bough, negative ones up.
      const half = length * 0.3;
      front.sheet(d`M0 0Q${length * 0.4} ${-half} ${length} 0Q${length * 0.4} ${half} 0 0Z`, front.fade([land[0], land[1]]), 0.3);
      front.add("</g>");
    };
    leaf(112, 249, 52, 150);
    leaf(150, 239, 46, -118);
    leaf(168, 236, 44, 74);
    leaf(408, 229, 56, 100);
    leaf(436, 222, 50, -70);
    leaf(470, 209, 50, 62);
    front.add('<g transform="translate(290 240) scale(-2.1 2.1)">');
    perched(front);
    // This group lies inside the bird's, so the letter is mirrored and enlarged with it. Its
    // origin lands at 290 - 39 * 2.1, about 208, to the left of the bird.
    front.add('<g transform="translate(39 -41) rotate(14)">');
    front.sheet(box(-7, 0, 42, 28, 2), front.fade(["#ffffff", "#f3e9f7"]), 0.25);
    front.line("M-6 1L14 16L34 1", land[0], 1);
    front.disc(14, 16, 4.4, accent);
    front.add("</g></g>");
  });
  return paper.toSvg({ grained: false });
}

export const notices = { announcement, letter, update };
