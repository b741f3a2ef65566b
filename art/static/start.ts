/*
 * Draws the start picture, an evening at the water with the app's name, and holds the dusk palette
 * that other pictures use too. The scene is built from the sky forward to the nearest reeds and
 * returned as an open Paper, so that the words can still be added before it becomes SVG text.
 * Places are mostly shares of width and height.
 */
import { mix, type Palette } from "../pictures/colour";
import { curve, d, Paper, type Point } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, mountains, reeds, rings, stars, sun, swing, water } from "../pictures/scenery";

export const dusk: Palette = {
  sky: ["#1f1747", "#6a3cbf", "#f6b79e"],
  light: "#ffe9cf",
  land: ["#a980d8", "#5b35a8", "#1b1730"],
  accent: "#ff9d76",
  paper: "#f7f5f1",
};

/**
 * The constant tuple lets the size be spread into Paper's two parameters.
 */
const size = [750, 1624] as const;

function text(words: string, x: number, y: number, height: number, colour: string, more = ""): string {
  return `<text x="${x}" y="${y}" font-size="${height}" fill="${colour}" text-anchor="middle" ${more}>${words}</text>`;
}

/** The start picture: an evening at the water. */
function evening(seed: string) {
  const paper = new Paper(...size, dusk, randomFrom(seed));
  const [w, h] = size;
  // The shore lies at about 1023. The sun's centre is 118 higher and its radius 112, so its lower
  // edge ends 6 above the water line.
  const shore = h * 0.63;
  const sunX = w * 0.5;
  rings(paper, sunX, shore - 118, "#fbcfae", [
    [200, "#ee9c9c"],
    [312, "#a862c6"],
    [560, "#6f3fc4"],
    [745, "#462a8e"],
    [930, "#241b56"],
  ]);
  stars(paper, 34, h * 0.24);
  sun(paper, sunX, shore - 118, 112);
  mountains(paper, 0.04, shore - 20, 190, 3);
  mountains(paper, 0.22, shore + 10, 130, 4);
  hills(paper, 0.4, swing(paper, shore - 16, 26), 0.4);
  water(paper, shore, sunX, 112);
  // Points are shares of the canvas. With side 1 they are mirrored, so 0.15 means 637.5 rather
  // than 112.5. The path closes on the side where its line began, 40 outside the picture. The
  // lower shade is 0.15 deeper, capped at 1.
  const bank = (side: number, line: Point[], depth: number) =>
    paper.sheet(
      d`${curve(line.map(([x, y]): Point => [side ? w - x * w : x * w, y * h]))}V${h + 40}H${side ? w + 40 : -40}Z`,
      paper.fade([paper.land(depth), paper.land(Math.min(1, depth + 0.15))]),
    );
  bank(
    1,
    [
      [-0.1, 0.75],
      [0.15, 0.765],
      [0.38, 0.8],
      [0.62, 0.85],
      [1.1, 0.9],
    ],
    0.62,
  );
  reeds(paper, w * 0.17, h * 0.9, 520, 34, paper.land(0.92));
  // The nearer bank has to follow the reeds on the left, whose feet at 0.9 of the height it
  // covers.
  bank(
    0,
    [
      [-0.1, 0.83],
      [0.14, 0.845],
      [0.36, 0.885],
      [0.66, 0.925],
      [1.1, 0.95],
    ],
    0.84,
  );
  reeds(paper, w * 0.88, h * 1.0, 330, 20, paper.land(1));
  birds(paper, w * 0.64, h * 0.43, 13, mix(dusk.land[1], dusk.paper, 0.2));
  return paper;
}

export function startPicture(chinese: boolean): string {
  const paper = evening("start");
  paper.add(text("VornelMusic", 375, 500, 84, dusk.paper, 'font-weight="300" letter-spacing="-1"'));
  // Letter spacing also follows the last character, which pulls the visible words about 7 to the
  // left of their anchor; x 384 instead of 375 works against that.
  if (chinese) paper.add(text("聆听 · 创作", 384, 566, 30, dusk.paper, 'font-weight="400" letter-spacing="14" opacity=".86"'));
  return paper.toSvg({ grained: false });
}
