/*
 * Draws the wide card pictures, a tall pale ground and a banner, each as an SVG string. The cards
 * go through one wrapper that makes the Paper, runs the scene, lays a shade over it and returns
 * the markup. The ground and the banner have other sizes, so they set up their own Paper and get
 * no shade. Scenes paint from back to front, which makes the order of calls part of the picture.
 */
import { mix, palettes, type Palette } from "../pictures/colour";
import { figures } from "../pictures/figures";
import { buds, converter, earphones, headphones, place, speaker } from "../pictures/objects";
import { box, circle, curve, d, Paper, type Point } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { hollow } from "../pictures/scenes/land";
import { vases } from "../pictures/scenes/still-life";
import { lake } from "../pictures/scenes/water";
import { crown, hills, lineOf, mountains, perched, reeds, rings, sky, stars, sun, swing, water } from "../pictures/scenery";
import { dusk } from "./start";

/**
 * The size of every picture made by card. Scenes place things by fractions of it, so h * 0.9 is y
 * 432.
 */
const [w, h] = [912, 480];

/** A white caption stands at the left, so a card's subject keeps to the right. */
export function shade(paper: Paper) {
  // Lays its tint over all that is drawn so far, so it has to be called last. It takes the size
  // and the darkest land tone from the paper and therefore fits other sizes too.
  const { width, height, colours } = paper;
  const near = colours.land[2];
  // The tint falls from half strength to nothing, and the second zero stop keeps the rest of the
  // picture clear.
  const fill = paper.fade(
    [
      [near, 0.5],
      [near, 0.1],
      [near, 0],
      [near, 0],
    ],
    -35,
  );
  paper.add(`<rect width="${width}" height="${height}" fill="${fill}"/>`);
}

/**
 * Returns a function, so nothing is drawn until the picture is wanted. Each call starts with a new
 * Paper and a new random source from the same name.
 */
const card = (name: string, colours: Palette, draw: (paper: Paper) => void) => () => {
  const paper = new Paper(w, h, colours, randomFrom(name));
  draw(paper);
  shade(paper);
  return paper.toSvg({ grained: false });
};

/** A gallery room with pictures in the app's style. */
const exhibition = card("exhibition", palettes.violet, (paper) => {
  const wall = "#4b3386";
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(wall, "#ffffff", 0.14), wall, "#2b1d58"], 70)}"/>`);
  // Two cones of light, 52 units wide at the top and 300 at y 330. The right one passes the edge
  // at 912, which cuts it off.
  for (const x of [650, 826]) {
    paper.shape(
      d`M${x - 26} -10H${x + 26}L${x + 150} 330H${x - 150}Z`,
      paper.fade([
        ["#ffe9cf", 0.3],
        ["#ffe9cf", 0.02],
      ]),
    );
  }
  // The height follows from the scene's own proportions, so the scene isn't stretched: 168 wide
  // with a size of 600 by 760 gives 212.8. The frame adds 11 units on each side and must be laid
  // before the picture hangs on it.
  const frame = (x: number, y: number, width: number, size: [number, number], colours: Palette, scene: (paper: Paper) => void) => {
    const height = (width * size[1]) / size[0];
    paper.sheet(box(x - 11, y - 11, width + 22, height + 22, 3), paper.fade(["#ffffff", "#efe4da"], 60), 0.9);
    paper.hang(x, y, width, size, colours, scene);
  };
  frame(566, 84, 168, [600, 760], palettes.amber, vases);
  // With their frames, the two small pictures span y 55 to 173 and 193 to 383, which leaves 20
  // units between them.
  frame(778, 66, 96, [600, 600], palettes.sea, lake);
  frame(778, 204, 96, [600, 760], palettes.rose, hollow);
  // The floor starts at y 384 and runs 40 units past the card, which keeps its other edges out of
  // sight. The bench below has its seat above that line and its legs on the floor.
  paper.sheet(d`M-40 ${h * 0.8}H${w + 40}V${h + 40}H-40Z`, paper.fade(["#6c52ab", "#35246b"]));
  paper.sheet(box(560, 362, 180, 15, 4), paper.fade(["#ffd3a8", "#e39a78"]), 0.6);
  paper.shape(box(580, 377, 8, 40) + box(712, 377, 8, 40), "#241b46");
});

/** The makers' best pieces on their stands. */
const feast = card("feast", palettes.amber, (paper) => {
  const { colours } = paper;
  sky(paper, h * 0.9);
  sun(paper, 610, 190, 150);
  const floor = h * 0.78;
  paper.sheet(d`M-40 ${floor}H${w + 40}V${h + 40}H-40Z`, paper.fade(["#e08a55", "#a84d42"]));
  // Takes the centre, half the width and the y of the top. The side is measured from the floor
  // line, so all stands end at the same y of about 408: a top of 330 gives a side about 78 high.
  const stand = (x: number, half: number, top: number) => {
    const tone = "#f3c79a";
    const tall = floor + 34 - top;
    paper.sheet(
      d`M${x - half} ${top}v${tall}a${half} ${half * 0.16} 0 0 0 ${half * 2} 0v${-tall}Z`,
      paper.fade([mix(tone, "#ffffff", 0.35), tone, mix(tone, colours.land[1], 0.55)], 0),
      0.8,
    );
    // Has the same radii as the rounded lower edge, so the stand looks like a cylinder seen from
    // slightly above.
    paper.add(d`<ellipse cx="${x}" cy="${top}" rx="${half}" ry="${half * 0.16}" fill="#ffe9cd"/>`);
  };
  const ink = { shell: mix(colours.land[2], colours.land[1], 0.25), soft: "#ffd9a6" };
  const pale = { shell: "#fff3e0", soft: "#8d4bb8" };
  stand(452, 76, 330);
  place(paper, buds, 452, 334, 112, pale);
  stand(790, 84, 306);
  place(paper, speaker, 790, 310, 176, { shell: "#7b3f86", soft: "#ffd9a6" });
  // Drawn after its neighbours because it overlaps them: it spans x 512 to 720, while the left
  // stand ends at 528 and the right one begins at 706.
  stand(616, 104, 352);
  place(paper, headphones, 616, 362, 236, ink);
  place(paper, converter, 716, 458, 74, pale);
});

/** A grand piano at the water, and nobody else. */
const composition = card("composition", dusk, (paper) => {
  const { colours } = paper;
  const shore = h * 0.62;
  rings(paper, 610, 214, "#fbcfae", [
    [128, "#ee9c9c"],
    [196, "#a862c6"],
    [330, "#6a3cbc"],
    [500, "#3f2784"],
  ]);
  sun(paper, 610, 214, 78);
  mountains(paper, 0.08, shore, 76, 4);
  hills(paper, 0.3, swing(paper, shore - 12, 14), 0.4);
  water(paper, shore, 610, 110);
  const bank: Point[] = [
    [-40, 452],
    [240, 440],
    [440, 396],
    [620, 372],
    [780, 366],
    [960, 372],
  ];
  // The bank follows and covers the feet of the reeds, since its edge near x 880 lies at about y
  // 370.
  reeds(paper, 880, 410, 170, 18, paper.land(0.95));
  paper.sheet(d`${curve(bank)}V${h + 40}H-40Z`, paper.fade([paper.land(0.8), paper.land(1)]));
  // The piano keeps its own coordinates inside this group. The scale applies to strokes too, so a
  // width of 1.4 shows as 3.85.
  paper.add('<g transform="translate(548 150) scale(2.75)">');
  // The tone selects the treatment: "k" is a flat shape in the paper colour, a longer string is
  // only a stroke, "a" is a sheet in the darkest land tone, and another single letter is a lighter
  // sheet. The figure must exist, or drawing this card throws.
  for (const [tone, outline] of figures.classical!) {
    if (tone === "k") paper.shape(outline, colours.paper);
    else if (tone.length > 1) paper.line(outline, colours.land[2], 1.4);
    else paper.sheet(outline, tone === "a" ? colours.land[2] : mix(colours.land[2], colours.land[1], 0.45), 0.12);
  }
  paper.add("</g>");
  // The stool stands outside the group, so these are the card's own coordinates.
  paper.sheet(box(528, 342, 42, 8, 3) + box(534, 350, 4, 30) + box(560, 350, 4, 30), colours.land[2], 0.3);
});

/** A pair of earphones, and the sound that goes out from it. */
const customisation = card("customisation", palettes.sea, (paper) => {
  rings(paper, 700, 220, "#f5dcb4", [
    [150, "#8fbfb4"],
    [212, "#4f979b"],
    [290, "#2f7480"],
    [390, "#1f5566"],
    [520, "#153f50"],
  ]);
  hills(paper, 0.75, swing(paper, h * 0.92, 14, 800), 0.1);
  place(paper, earphones, 700, 372, 300, { shell: "#123a4a", soft: "#f3d3ad" });
});

/** A big wheel in the evening, all its lamps lit. */
const events = card("events", palettes.gold, (paper) => {
  const { colours, random } = paper;
  sky(paper, h * 0.95);
  stars(paper, 40, 220);
  const [x, y, r] = [640, 218, 158];
  paper.disc(
    x,
    y,
    r * 1.9,
    paper.glow([
      ["#f7bd62", 0.45],
      ["#f08a6a", 0.12],
      ["#f08a6a", 0],
    ]),
  );
  hills(paper, 0.1, swing(paper, 330, 24), 0.4);
  hills(paper, 0.34, swing(paper, 372, 18), 0.3);
  const frame = mix(colours.paper, colours.land[0], 0.2);
  paper.line(d`M${x} ${y}L${x - 92} 430M${x} ${y}L${x + 92} 430`, colours.land[2], 11);
  // The same legs again, 6 wide over 11, which leaves a dark edge of 2.5 on each side.
  paper.line(d`M${x} ${y}L${x - 92} 430M${x} ${y}L${x + 92} 430`, mix(colours.land[1], colours.paper, 0.2), 6);
  let spokes = "";
  const seats: Point[] = [];
  for (let i = 0; i < 14; i++) {
    // The offset of 0.1 turns the wheel a little, so that no spoke lies level. Seat 0 comes to
    // about x 797, y 234.
    const angle = (i / 14) * Math.PI * 2 + 0.1;
    seats.push([x + Math.cos(angle) * r, y + Math.sin(angle) * r]);
    spokes += d`M${x} ${y}L${seats[i]![0]} ${seats[i]![1]}`;
  }
  paper.line(spokes, frame, 1.6, 0.6);
  paper.line(circle(x, y, r), frame, 5);
  paper.line(circle(x, y, r * 0.86), frame, 2, 0.7);
  const tones = ["#f7bd62", "#f08a6a", "#b78ae6", "#f4e9dc"];
  for (const [i, [sx, sy]] of seats.entries()) {
    // Fourteen seats share four tones in turn. Seat 13 takes the second tone and seat 0 the first,
    // so neighbours differ at the seam as well.
    const tone = tones[i % tones.length]!;
    paper.disc(
      sx,
      sy + 10,
      34,
      paper.glow([
        [tone, 0.5],
        [tone, 0],
      ]),
    );
    // The cabin is built from fixed offsets to its seat and isn't turned with the angle, so it
    // hangs upright all round the wheel.
    paper.sheet(d`M${sx - 14} ${sy + 8}a14 13 0 0 1 28 0Z`, mix(tone, "#ffffff", 0.25), 0.2);
    paper.sheet(d`M${sx - 13} ${sy + 15}h26l-3 11q-10 4 -20 0Z`, tone, 0.25);
    paper.line(d`M${sx - 11} ${sy + 8}v8M${sx + 11} ${sy + 8}v8`, tone, 1.6);
  }
  // Comes after the spokes and hides the point where they meet.
  paper.sheet(circle(x, y, 17), paper.fade(["#ffe1a8", "#f7bd62"]), 0.4);
  // All parts scale with size and stand on foot. For a foot of 424 and a size of 112, the wall
  // begins at y 377 and the roof, drawn later, reaches down to 379, so the two overlap without a
  // gap.
  const tent = (tx: number, foot: number, size: number, tone: string) => {
    paper.sheet(d`M${tx - size * 0.42} ${foot}V${foot - size * 0.42}H${tx + size * 0.42}V${foot}Z`, mix(tone, colours.land[2], 0.35), 0.4);
    paper.sheet(
      d`M${tx} ${foot - size}Q${tx + size * 0.16} ${foot - size * 0.55} ${tx + size * 0.56} ${foot - size * 0.4}H${tx - size * 0.56}Q${tx - size * 0.16} ${foot - size * 0.55} ${tx} ${foot - size}Z`,
      tone,
      0.5,
    );
    paper.shape(
      d`M${tx} ${foot - size}Q${tx + size * 0.05} ${foot - size * 0.55} ${tx + size * 0.18} ${foot - size * 0.4}H${tx - size * 0.18}Q${tx - size * 0.05} ${foot - size * 0.55} ${tx} ${foot - size}Z`,
      colours.paper,
      0.8,
    );
    paper.shape(d`M${tx - size * 0.1} ${foot}v${-size * 0.2}q${size * 0.1} ${-size * 0.12} ${size * 0.2} 0v${size * 0.2}Z`, "#ffdf9e");
  };
  tent(838, 424, 112, "#e5716a");
  tent(474, 428, 92, "#8d62d0");
  hills(paper, 0.92, swing(paper, 430, 9, 900), 0.05);
  for (let i = 0; i < 16; i++) paper.disc(400 + i * 34 + random.between(-6, 6), 446 + random.between(-4, 14), 2.6, "#ffdf9e", 0.8);
});

/** A faint background for the cards. */
function landingGround() {
  const pale: Palette = {
    sky: ["#f7f5f1", "#efe9f7", "#e4daf3"],
    light: "#fffaf2",
    land: ["#dfd3f1", "#cdbce8", "#b9a3de"],
    accent: "#f3c8ae",
    paper: "#ffffff",
  };
  const paper = new Paper(750, 1624, pale, randomFrom("ground"));
  rings(paper, 560, 380, "#fdf3ea", [
    [170, "#f8ede9"],
    [330, "#f5ecf1"],
    [540, "#f3edf6"],
    [800, "#f5f1f6"],
  ]);
  hills(paper, 0, swing(paper, 1120, 50, 900), 0.3);
  hills(paper, 0.3, swing(paper, 1270, 46, 800), 0.3);
  hills(paper, 0.6, swing(paper, 1420, 40, 900), 0.3);
  return paper.toSvg({ grained: false });
}

/** The banner for music creation: birds on wires, with a caption. */
function banner(title: string[], line: string) {
  const paper = new Paper(
    1380,
    600,
    { ...dusk, sky: ["#5b2f9d", "#b4559b", "#fbb98a"], land: ["#c673a8", "#6f3391", "#26143f"] },
    randomFrom("banner"),
  );
  const { colours } = paper;
  sky(paper, 520);
  sun(paper, 1010, 350, 120);
  hills(paper, 0.05, swing(paper, 420, 30, 700), 0.5);
  hills(paper, 0.3, swing(paper, 470, 26, 800), 0.4);
  // Gives the height of a wire at any x. The birds use the same function as the curves, so they
  // sit exactly on their wire: row 2 at x 800 is at about y 206.
  const wire = (row: number) => (x: number) => 150 + row * 38 + 46 * Math.sin(x / 330 + 3.4);
  const left = 640;
  for (let row = 0; row < 5; row++) {
    // Drops the points under the caption. The fade then lets the wires begin without a hard end.
    const points = lineOf(paper, wire(row), 60).filter(([x]) => x > left);
    paper.line(
      curve(points),
      paper.fade(
        [
          [colours.paper, 0],
          [colours.paper, 0.9],
          [colours.paper, 0.9],
        ],
        0,
      ),
      2.6,
    );
  }
  for (const [x, row, facing] of [
    [800, 2, 1],
    [905, 3, 1],
    [1010, 1, -1],
    [1120, 2, 1],
    [1230, 0, -1],
    [1320, 2, -1],
  ] as const) {
    // Multiplying by facing mirrors the bird, as only the horizontal scale can turn negative.
    paper.add(d`<g transform="translate(${x} ${wire(row)(x)}) scale(${facing * 0.86} .86)">`);
    perched(paper);
    paper.add("</g>");
  }
  crown(paper, 700, 500, 150, colours.land[1], colours.land[2]);
  hills(paper, 0.7, swing(paper, 530, 20, 900), 0.2);
  reeds(paper, 1290, 610, 170, 22, paper.land(1));
  for (const [i, words] of title.entries()) {
    // One row stands at y 290, two at 236 and 332, and the small line follows 76 below the last. A
    // third row would land at 428, below the small line at 408.
    paper.add(`<text x="84" y="${(title.length > 1 ? 236 : 290) + i * 96}" font-size="76" fill="${colours.paper}">${words}</text>`);
  }
  paper.add(`<text x="88" y="${title.length > 1 ? 408 : 366}" font-size="34" fill="${colours.paper}" opacity=".85">${line}</text>`);
  return paper.toSvg({ grained: false });
}

/**
 * The banner needs its words, so callers wrap it in a function; the others can be handed over as
 * they are.
 */
export const cards = {
  exhibition,
  feast,
  composition,
  customisation,
  events,
  landingGround,
  banner,
};
