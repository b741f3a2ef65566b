/*
 * Draws two evening grounds, for a wheel and for a balance, as SVG text. Both lay rings around a
 * centre, then stars, then land from far to near, with the reeds before the last hill so that it
 * hides their feet.
 */
import { Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { coin } from "../pictures/rewards";
import { birds, hills, mountains, reeds, rings, stars, swing } from "../pictures/scenery";
import { dusk } from "./start";

/** The page lays the lucky wheel where this evening's sun would stand. The foot ends in the page's own colour. */
function wheelGround() {
  const paper = new Paper(750, 1300, dusk, randomFrom("wheel"));
  rings(paper, 375, 690, "#fbcfae", [
    [366, "#d98aa8"],
    [412, "#9256c4"],
    [486, "#5f36b4"],
    [590, "#3f2686"],
    [720, "#241b56"],
  ]);
  stars(paper, 44, 330);
  birds(paper, 92, 372, 11, "#ffe9cf");
  mountains(paper, 0.08, 1010, 170, 3);
  mountains(paper, 0.3, 1040, 110, 4);
  hills(paper, 0.56, swing(paper, 1030, 22, 620), 0.1);
  reeds(paper, 40, 1130, 230, 16, paper.land(0.92));
  reeds(paper, 716, 1130, 190, 12, paper.land(0.92));
  hills(paper, 0.78, swing(paper, 1096, 16, 760), 0);
  // Covers the last 180 units, from clear to solid, and has to come after the land to blend it
  // into the page.
  paper.add(`<rect y="1120" width="750" height="180" fill="${paper.fade([["#241a4d", 0], "#241a4d", "#241a4d"])}"/>`);
  return paper.toSvg({ grained: false });
}

/** A coin rises like the sun. The left half stays dark, for the balance. */
function balanceCard() {
  const paper = new Paper(1017, 690, dusk, randomFrom("balance"));
  const [x, y] = [790, 330];
  rings(paper, x, y, "#fbcfae", [
    [168, "#e694a2"],
    [226, "#9c5cc6"],
    [310, "#5f36b4"],
    [440, "#43288e"],
    [640, "#2b1e64"],
  ]);
  stars(paper, 26, 200);
  coin(paper, x - 2, y - 4, 118, 10);
  // A single hill instead of an even swing. It peaks near x 960 at a height of about 440 and has
  // sunk to about 627 at x 300, so the land rises on the coin's side and stays low on the left.
  hills(paper, 0.2, (at) => 640 - 210 * Math.exp(-(((at - 960) / 330) ** 2)) + 10 * Math.sin(at / 70), 0.1);
  hills(paper, 0.52, swing(paper, 540, 26, 900), 0);
  reeds(paper, 960, 660, 230, 14, paper.land(0.92));
  hills(paper, 0.8, swing(paper, 606, 20, 1100), 0);
  return paper.toSvg({ grained: false });
}

export const points = { wheelGround, balanceCard };
