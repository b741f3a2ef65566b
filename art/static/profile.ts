import { Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, mountains, reeds, rings, stars, swing } from "../pictures/scenery";
import { dusk } from "./start";

/** The evening behind the head of the mine tab. It has no sun: the page puts the user's picture in its place. */
export function profileSky(): string {
  const paper = new Paper(750, 640, dusk, randomFrom("profile"));
  rings(paper, 375, 470, "#ffe3c4", [
    [122, "#f8b9a0"],
    [168, "#e08bac"],
    [228, "#a35fc8"],
    [304, "#6f3fc4"],
    [392, "#462a8e"],
    [490, "#241b56"],
  ]);
  stars(paper, 30, 290);
  birds(paper, 560, 356, 13, "#ffe9cf");
  // A valley, so that the land leaves the picture in the middle free.
  const valley = (floor: number, depth: number, ripple: (x: number) => number) => (x: number) =>
    floor - depth * (1 - Math.cos(((x - 375) / 400) * Math.PI)) + ripple(x);
  mountains(paper, 0.04, 570, 120, 4);
  hills(paper, 0.3, valley(560, 44, swing(paper, 0, 10, 300)), 0.25);
  reeds(paper, 66, 620, 210, 16, paper.land(0.9));
  reeds(paper, 700, 620, 150, 9, paper.land(0.8));
  hills(paper, 0.6, valley(590, 26, swing(paper, 0, 9, 420)), 0.1);
  return paper.toSvg({ grained: false }).replace('width="750" height="640"', 'width="1125" height="960"');
}
