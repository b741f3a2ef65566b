import { palettes } from "../pictures/colour";
import { Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, mountains, reeds, sky, stars, sun, swing, water } from "../pictures/scenery";

/** The demo artwork of the photo frame. Pages crop it to banners and tiles, so its subject lies in the middle. */
export function artwork(): string {
  const paper = new Paper(800, 1000, palettes.sea, randomFrom("artwork"));
  const [shore, sunX, radius] = [590, 430, 104];
  sky(paper, shore);
  stars(paper, 40, 240);
  sun(paper, sunX, 400, radius);
  birds(paper, 220, 330, 18, paper.colours.paper);
  mountains(paper, 0.1, shore, 170, 4);
  hills(paper, 0.4, swing(paper, shore - 24, 26));
  water(paper, shore, sunX, radius);
  reeds(paper, 110, 980, 330, 22, paper.land(0.9));
  reeds(paper, 720, 990, 230, 14, paper.land(0.95));
  hills(paper, 1, swing(paper, 950, 24), 0);
  return paper.toSvg({ grained: false });
}
