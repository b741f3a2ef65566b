/*
 * Draws two hill scenes, a shelf of devices and a default avatar as SVG strings. The hill scenes
 * share one wrapper, which paints the sky, sun and far hill, lets a callback add its subject, and
 * then lays nearer hills and the shade from the cards over it. The shelf and the avatar have their
 * own sizes and make their own Paper.
 */
import { mix, type Palette, palettes } from "../pictures/colour";
import { buds, headphones, place, speaker } from "../pictures/objects";
import { box, d, mirrored, Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { hills, rings, sun, swing } from "../pictures/scenery";
import { shade } from "./cards";
import { dusk } from "./start";

/** Something grows on a hill before a low sun. The tones of the sky go from the deepest to the nearest sheet. */
const entry = (name: string, colours: Palette, tones: string[], grow: (paper: Paper) => void) => () => {
  const paper = new Paper(660, 400, colours, randomFrom(name));
  const [deepest, ...sheets] = tones;
  // Each tone after the first is paired with the radius at the same index: in music, the second
  // tone gets 126 and the fifth 390. There are four radii, so a list may hold five tones at most.
  const holes = [126, 176, 262, 390];
  rings(
    paper,
    470,
    150,
    deepest!,
    sheets.map((tone, i) => [holes[i]!, tone]),
  );
  sun(paper, 470, 150, 84);
  hills(paper, 0.3, swing(paper, 262, 16, 600), 0.3);
  // The subject stands between the hills, so the two that follow hide its lower end. The brushes
  // rely on this and simply stop at y 300.
  grow(paper);
  hills(paper, 0.75, swing(paper, 288, 12, 700), 0.1);
  hills(paper, 0.95, swing(paper, 350, 14, 800), 0.1);
  shade(paper);
  return paper.toSvg({ grained: false });
};

/** Notes grow on a hill: the heads are their seeds, the flags their leaves. */
const music = entry("music", dusk, ["#fbcfae", "#ee9c9c", "#a862c6", "#6a3cbc", "#41288a"], (paper) => {
  const plant = (outline: string, tone: string) => {
    const fill = paper.fade([mix(tone, "#ffffff", 0.3), tone], 70);
    paper.sheet(outline, fill, 0.4);
    // hides the edges where the parts overlap
    paper.shape(outline, fill);
  };
  const head = (x: number, y: number) =>
    d`M${x - 27} ${y + 9}C${x - 34} ${y - 10} ${x + 18} ${y - 30} ${x + 27} ${y - 9}C${x + 34} ${y + 10} ${x - 18} ${y + 30} ${x - 27} ${y + 9}Z`;
  // Ends 4 units above the centre of the head, so it is tucked into it: a head at y 270 with a top
  // of 136 gives a stem down to 266.
  const stem = (x: number, y: number, top: number) => box(x + 20, top, 8, y - top - 4, 3);
  const leaf = (x: number, top: number) =>
    d`M${x + 20} ${top}H${x + 28}C${x + 32} ${top + 34} ${x + 74} ${top + 46} ${x + 54} ${top + 104}C${x + 58} ${top + 72} ${x + 44} ${top + 62} ${x + 24} ${top + 54}Z`;
  plant(head(358, 270) + stem(358, 270, 136) + leaf(358, 136), "#b93271");
  plant(head(574, 262) + stem(574, 262, 112) + leaf(574, 112), "#ffe6d2");
  // The beam runs from the left edge of the first stem, x 450, to the right edge of the second,
  // 536. Moving a head means changing these numbers too.
  plant(head(430, 262) + stem(430, 262, 84) + head(508, 250) + stem(508, 250, 66) + "M450 84L536 62V90L450 112Z", "#5b31cf");
});

/** A row of upright brushes, each in another palette. */
const art = entry("art", palettes.sea, ["#f5dcb4", "#8fbfb4", "#4f979b", "#2f7480", "#1f5566"], (paper) => {
  const brush = (x: number, top: number, size: number, tone: string) => {
    // The three parts overlap so that no gap shows: the handle starts at 1.3 sizes below the top,
    // the metal covers 1.05 to 1.47, and the tip reaches 1.08.
    paper.sheet(box(x - size * 0.11, top + size * 1.3, size * 0.22, 300 - top - size * 1.3, 4), paper.fade(["#f7dfb8", "#c98a5c"], 0), 0.4);
    paper.sheet(box(x - size * 0.2, top + size * 1.05, size * 0.4, size * 0.42, 4), paper.fade(["#ffffff", "#b9c7c6", "#7b9496"], 0), 0.3);
    // The numbers describe one half of the tip in units of size, so the brushes keep one form at
    // every size.
    const tip = mirrored(x, top, size, [0, 0, 0.06, 0.3, 0.36, 0.44, 0.34, 0.78, 0.33, 0.96, 0.2, 1.02, 0.19, 1.08]);
    paper.sheet(tip, paper.fade([mix(tone, "#ffffff", 0.35), tone], 40), 0.4);
  };
  brush(368, 118, 78, "#f08c62");
  brush(470, 36, 98, "#7a4bd8");
  brush(570, 92, 86, "#e5567a");
});

/** A shelf in the evening, with the devices that the console speaks to. */
function devices() {
  const paper = new Paper(690, 200, dusk, randomFrom("devices"));
  paper.add(`<rect width="690" height="200" fill="${paper.fade(["#231a4d", "#3a2580", "#6c45b8"], 0)}"/>`);
  paper.disc(
    520,
    96,
    210,
    paper.glow([
      ["#ffcfa6", 0.75],
      ["#f19c93", 0.3],
      ["#a862c6", 0],
    ]),
  );
  const shelf = 164;
  // Reaches x 726 in a picture 690 wide, so the shelf runs out at the right edge.
  paper.sheet(box(406, shelf, 320, 12, 3), paper.fade(["#ffd9b3", "#d98f78"]), 0.5);
  const ink = { shell: "#2c1f5e", soft: "#ffb08a" };
  const light = { shell: "#fff3e6", soft: "#7a4bd8" };
  place(paper, headphones, 474, shelf + 4, 126, ink);
  place(paper, speaker, 616, shelf + 1, 132, light);
  place(paper, buds, 549, shelf + 1, 50, light);
  return paper.toSvg({ grained: false });
}

/** The default avatar. Pages cut it to a circle. */
function visitor() {
  const paper = new Paper(240, 240, { ...dusk, land: palettes.lilac.land }, randomFrom("visitor"));
  paper.add(`<rect width="240" height="240" fill="${paper.fade(["#bfa3f2", "#e3cdf3"])}"/>`);
  paper.disc(120, 104, 88, paper.fade(["#ffeedd", "#ffd2bb"]));
  const white = (low: string) => paper.fade(["#ffffff", low]);
  const shoulders = [0, 0, 0.2, 0, 0.36, 0.04, 0.6, 0.14, 0.84, 0.24, 0.86, 0.5, 0.86, 1];
  // Reaches y 260, past the lower edge at 240, so the body has no visible end.
  paper.sheet(mirrored(120, 160, 100, shoulders), white("#cbb4f5"), 0.4);
  // Drawn between shoulders and head: it overlaps the shoulders from y 160, and the head then
  // covers its top down to 150.
  paper.sheet(box(103, 126, 34, 48, 17), "#ddccf8", 0.15);
  const head = [0, 0, 0.26, 0, 0.42, 0.18, 0.42, 0.44, 0.42, 0.76, 0.2, 1, 0, 1];
  paper.sheet(mirrored(120, 54, 96, head), white("#eadffb"), 0.35);
  paper.line("M76 104C72 28 168 28 164 104", "#5b31cf", 10);
  // The ear cups follow the band to cover its ends at y 104. Both lie 36 units from the middle at
  // x 120.
  for (const x of [66, 156]) paper.sheet(box(x, 88, 18, 42, 9), paper.fade(["#8f62f2", "#5b31cf"]), 0.3);
  return paper.toSvg({ grained: false });
}

export const entries = { art, devices, music, visitor };
