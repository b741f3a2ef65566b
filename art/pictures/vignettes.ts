/*
 * Paints illustrations for empty or explaining pages, and covers for song lists. The page pictures
 * start with a clipped round landscape and then set their subject over it, free to reach past its
 * edge; the covers are composed on a square of about 300 instead. Most colours are blended from
 * the paper's palette, with a few fixed ones where the subject calls for them. Positions are
 * absolute, so a subject and the parts that hide its joints must move together.
 */
import { mix } from "./colour";
import { box, circle, curve, d, type Paper, type Point } from "./paper";
import { billows, hills, perched, record, reeds, rings, sky, stars, sun, swing } from "./scenery";

/** A round view without a frame, for pages that stay empty or explain something. */
export function view(paper: Paper, x: number, y: number, r: number, draw: () => void) {
  // The round ground is painted before the clip, and whatever `draw` adds is cut to the same
  // circle. The callback must therefore draw on this same paper.
  const { sky: tones, paper: pale } = paper.colours;
  paper.shape(circle(x, y, r), paper.fade([mix(tones[0], pale, 0.3), tones[1], tones[2]]));
  paper.within(circle(x, y, r), draw);
}

export function spark(paper: Paper, x: number, y: number, r: number) {
  // The control points lie at only 0.14 of the radius from the centre, about 2 for a radius of 14,
  // which pulls the sides inwards to a star with four points.
  paper.shape(
    d`M${x} ${y - r}Q${x + r * 0.14} ${y - r * 0.14} ${x + r} ${y}Q${x + r * 0.14} ${y + r * 0.14} ${x} ${y + r}Q${x - r * 0.14} ${y + r * 0.14} ${x - r} ${y}Q${x - r * 0.14} ${y - r * 0.14} ${x} ${y - r}Z`,
    paper.colours.accent,
  );
}

/** Nothing found: a looking glass over quiet hills. */
export function search(paper: Paper) {
  const { colours } = paper;
  view(paper, 240, 196, 170, () => {
    sun(paper, 300, 128, 26);
    hills(paper, 0.02, swing(paper, 226, 18, 300), 0.5);
    hills(paper, 0.12, swing(paper, 272, 16, 340), 0.5);
    reeds(paper, 116, 372, 130, 12, paper.land(0.35));
    hills(paper, 0.24, swing(paper, 322, 12, 360), 0.4);
  });
  const [x, y, r] = [218, 192, 66];
  // The handle leaves the lens diagonally. With r = 66 it starts about 76.5 from the centre, just
  // at the rim's outer radius of 76, and the rim is painted afterwards to cover the joint.
  const handle = (colour: string, width: number, opacity = 1) =>
    paper.line(d`M${x + r * 0.82} ${y + r * 0.82}L${x + r * 1.75} ${y + r * 1.75}`, colour, width, opacity);
  // One shape in three strokes: shadow, handle and a thin highlight.
  handle("#1b1730", 26, 0.08);
  handle(colours.land[1], 17);
  handle(mix(colours.land[1], "#ffffff", 0.35), 4, 0.7);
  paper.sheet(circle(x, y, r + 10), paper.fade([mix(colours.land[1], "#ffffff", 0.35), colours.land[1]], 50), 0.7);
  // The glass is 10 smaller than the disc beneath it, and what remains visible of that disc is the
  // rim.
  paper.shape(circle(x, y, r), paper.fade([colours.light, mix(colours.sky[2], colours.paper, 0.3)]));
  // The lens gets its own sun and hills, since its fill has covered the landscape behind it.
  paper.within(circle(x, y, r), () => {
    paper.disc(x + 20, y - 14, 19, mix(colours.accent, colours.paper, 0.25));
    hills(paper, 0.15, swing(paper, y + 18, 14, 200), 0.3);
    hills(paper, 0.42, swing(paper, y + 44, 10, 220), 0.3);
  });
  paper.line(d`M${x - r * 0.72} ${y - r * 0.2}A${r * 0.76} ${r * 0.76} 0 0 1 ${x - r * 0.1} ${y - r * 0.74}`, "#ffffff", 5, 0.75);
}

/** Nothing here yet: a shelf that waits for its first record. */
export function shelf(paper: Paper) {
  const { colours } = paper;
  view(paper, 240, 196, 170, () => {
    sun(paper, 178, 116, 28);
    paper.shape(billows(paper, 230, 54), mix(colours.paper, colours.sky[1], 0.4), 0.7);
  });
  const wood = mix(colours.land[0], colours.land[1], 0.25);
  // Two empty places of 104 with 16 between them. They end at y = 266, just above the board at
  // 268, and the second is a little fainter.
  for (const [i, x] of [112, 232].entries()) {
    paper.shape(box(x, 154, 104, 112, 6), "#ffffff", 0.28 - i * 0.06);
    paper.add(
      `<path d="${box(x, 154, 104, 112, 6)}" fill="none" stroke="${wood}" stroke-width="2.6" stroke-dasharray="7 8" stroke-linecap="round" opacity=".6"/>`,
    );
  }
  paper.sheet(box(66, 268, 348, 17, 5), paper.fade([mix(wood, "#ffffff", 0.45), wood]), 0.6);
  // Both supports begin at 285, the lower edge of the board (268 + 17), and stand 46 in from its
  // ends.
  paper.shape(box(112, 285, 11, 28, 2) + box(357, 285, 11, 28, 2), mix(wood, colours.land[1], 0.35));
  paper.add('<g transform="translate(366 250) scale(1.1)">');
  perched(paper);
  paper.add("</g>");
}

/** A guarded letter, for identity checks. */
export function verify(paper: Paper) {
  const { colours } = paper;
  view(paper, 240, 196, 170, () => {
    hills(paper, 0.02, swing(paper, 262, 16, 340), 0.5);
    hills(paper, 0.14, swing(paper, 312, 14, 380), 0.5);
  });
  // The envelope's box; the back, letter and pocket below all derive from it, but the shield has
  // coordinates of its own.
  const [x, y, w, h] = [116, 128, 236, 156];
  const white = mix(colours.paper, "#ffffff", 0.6);
  paper.sheet(d`M${x} ${y + 40}L${x + w / 2} ${y - 40}L${x + w} ${y + 40}V${y + h}H${x}Z`, mix(colours.land[0], colours.paper, 0.35), 0.8);
  // The letter goes between back and pocket: it spans y 122 to 252, and the pocket painted next
  // covers its lower part, dipping to 234 in the middle.
  paper.sheet(box(x + 26, y - 6, w - 52, 130, 6), white, 0.4);
  paper.line(d`M${x + 52} ${y + 22}h84M${x + 52} ${y + 42}h${w - 104}`, colours.land[0], 6, 0.55);
  paper.sheet(
    d`M${x} ${y + 40}L${x + w / 2} ${y + 106}L${x + w} ${y + 40}V${y + h - 10}q0 10 -10 10H${x + 10}q-10 0 -10 -10Z`,
    paper.fade([white, mix(colours.paper, colours.sky[1], 0.5)]),
    0.5,
  );
  paper.line(
    d`M${x + 8} ${y + h - 6}L${x + w * 0.36} ${y + 88}M${x + w - 8} ${y + h - 6}L${x + w * 0.64} ${y + 88}`,
    colours.land[0],
    2.4,
    0.4,
  );
  const shield = "M330 176C348 190 366 196 388 196C392 248 372 288 330 308C288 288 268 248 272 196C294 196 312 190 330 176Z";
  paper.sheet(shield, paper.fade(["#9467ff", "#6a3cdd"], 60), 0.9);
  // The rectangle starts at x = 330, the shield's axis, so the clip leaves just the right half
  // shaded.
  paper.within(shield, () => paper.shape("M330 160H400V320H330Z", "#1b1730", 0.12));
  paper.line("M308 243L325 260L354 227", "#ffffff", 11);
}

/** A record under repair. */
export function mending(paper: Paper) {
  const { colours } = paper;
  view(paper, 240, 196, 170, () => {
    hills(paper, 0.02, swing(paper, 270, 18, 340), 0.5);
    hills(paper, 0.14, swing(paper, 320, 14, 380), 0.5);
  });
  const [x, y, r] = [240, 190, 122];
  record(paper, x, y, r, 0.7);
  // The crack begins about 120 from the record's centre, just within its radius of 122, and runs
  // inwards to about 54.
  const crack: Point[] = [
    [288, 80],
    [276, 106],
    [292, 124],
    [274, 148],
  ];
  paper.line(`M${crack.map(([px, py]) => `${px} ${py}`).join("L")}`, mix(colours.sky[1], colours.paper, 0.4), 4);
  const plaster = (px: number, py: number, turn: number) => {
    // The plaster is drawn around its own origin, so it turns about its middle and not about the
    // picture's corner.
    paper.add(d`<g transform="translate(${px} ${py}) rotate(${turn})">`);
    paper.sheet(box(-40, -13, 80, 26, 13), paper.fade(["#ffe0c4", "#f6b48f"]), 0.4);
    paper.shape(box(-14, -13, 28, 26), "#ffffff", 0.4);
    for (const dx of [-6, 0, 6]) for (const dy of [-5, 4]) paper.disc(dx, dy, 1.5, "#b9694e", 0.7);
    paper.add("</g>");
  };
  // Laid over the middle of the crack, so it must come after it; both ends of the crack stay
  // visible.
  plaster(284, 114, 24);
  const thread: Point[] = [
    [150, 262],
    [176, 300],
    [232, 292],
    [262, 312],
    [316, 306],
    [352, 268],
  ];
  paper.line(curve(thread), colours.accent, 3.4);
  // The needle's shadow is the same stroke moved by 2 on both axes. The needle starts beside the
  // thread's last point.
  paper.line("M346 276L384 226", "#1b1730", 8, 0.12);
  paper.line("M344 274L382 224", mix(colours.land[1], "#ffffff", 0.3), 5);
  spark(paper, 122, 94, 14);
  spark(paper, 384, 138, 10);
}

/** The cover of the songs that somebody likes. */
export function favourites(paper: Paper) {
  rings(paper, 150, 150, "#ffd9c4", [
    [104, "#f4a3a0"],
    [146, "#d9718f"],
    [190, "#a8487f"],
  ]);
  // Builds a heart around (150, 156). For r = 66 the tip lies at 222 and the notch at about 126,
  // so smaller hearts nest in larger ones when painted in falling size.
  const heart = (r: number) => {
    const y = 156;
    return d`M150 ${y + r}C${150 - r * 1.7} ${y - r * 0.1} ${150 - r * 0.95} ${y - r * 1.25} 150 ${y - r * 0.45}C${150 + r * 0.95} ${y - r * 1.25} ${150 + r * 1.7} ${y - r * 0.1} 150 ${y + r}Z`;
  };
  paper.sheet(heart(66), paper.fade(["#f0688a", "#c93f74"]), 0.5);
  paper.sheet(heart(42), paper.fade(["#ffb5a6", "#f58a96"]), 0.4);
  paper.sheet(heart(20), "#fff3e6", 0.3);
}

/** The cover of the songs that somebody has made. */
export function created(paper: Paper) {
  const { colours } = paper;
  sky(paper);
  stars(paper, 14, 110);
  sun(paper, 150, 142, 44);
  hills(paper, 0.15, swing(paper, 190, 14, 300), 0.4);
  for (let i = 0; i < 13; i++) {
    // The first sine varies the bars and the second lets them fade towards both ends. It stays
    // positive for i from 0 to 12, so no bar is shorter than 14: the first is about 21 tall and
    // the one in the middle about 91.
    const tall = 14 + 92 * Math.abs(Math.sin(i * 0.8 + 0.5)) * Math.sin(((i + 0.7) / 13.4) * Math.PI);
    // Top and height cancel out, so every bar ends at y = 214, and the hills painted next rise
    // about its foot.
    paper.sheet(box(40 + i * 17.2, 206 - tall, 10, tall + 8, 5), paper.fade(["#ffffff", colours.accent]), 0.25);
  }
  hills(paper, 0.7, swing(paper, 216, 8, 400), 0.2);
  hills(paper, 0.95, swing(paper, 254, 8, 400), 0.1);
}

/** The cover of a playlist that has none. */
export function playlist(paper: Paper) {
  const { colours } = paper;
  const ground = mix(colours.sky[1], colours.paper, 0.3);
  paper.add(`<rect width="300" height="300" fill="${paper.fade([mix(ground, "#ffffff", 0.3), ground], 60)}"/>`);
  // The record comes first, and the sleeves then cover its left side: it reaches x = 258, the
  // front sleeve only 196.
  record(paper, 184, 134, 74, 0.5);
  for (const [i, tone] of [colours.land[0], mix(colours.land[0], colours.land[1], 0.6), colours.land[1]].entries()) {
    paper.sheet(box(50 + i * 9, 62 + i * 15, 128, 128, 4), paper.fade([mix(tone, colours.paper, 0.4), tone], 50), 0.5);
  }
  // This box repeats the last sleeve of the loop, at 50 + 2 * 9 and 62 + 2 * 15. If the steps
  // change, it must change too, or the landscape slips off the sleeve.
  paper.within(box(68, 92, 128, 128, 4), () => {
    paper.disc(142, 142, 20, colours.light);
    hills(paper, 0.6, swing(paper, 170, 9, 200), 0.3);
    hills(paper, 0.85, swing(paper, 196, 7, 220), 0.2);
  });
}
