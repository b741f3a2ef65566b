/*
 * Builds pictures of water from stacked layers, with distant ones first and nearer ones over them.
 * Apart from the pond, seen from above, the scenes begin with the sky, and wherever a water
 * surface is drawn with a reflection it gets the same x as the sun, so the two must move together.
 * Later layers also hide unfinished edges, such as the feet of reeds, rocks and hulls, which makes
 * the order of calls part of the drawing. The waves are open lines closed below the bottom edge,
 * so their sides and undersides stay out of sight.
 */
import { mix } from "../colour";
import { box, circle, curve, d, type Paper, type Point } from "../paper";
import { birds, fir, hills, lineOf, mountains, reeds, sky, sun, swing, water } from "../scenery";

/**
 * Sets a low sun over a far shore and balances it with a dark bank in the opposite corner. The
 * sun's x decides the side of the bank, the reeds and the birds.
 */
export function lake(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const shore = h * 0.58;
  const x = w * random.between(0.28, 0.72);
  sky(paper);
  sun(paper, x, shore - h * random.between(0.05, 0.14), h * 0.1);
  mountains(paper, 0.06, shore + 4, h * 0.17, 4);
  hills(paper, 0.28, swing(paper, shore - h * 0.03, h * 0.035), 0.45);
  water(paper, shore, x, h * 0.1);
  // A sun right of the middle gives 0 and puts the bank on the left; otherwise it goes right. The
  // bank is written once for the left and mirrored by w - px * w, so a point at 0.3 lands at 0.7.
  const side = x > w / 2 ? 0 : 1;
  const bank: Point[] = [
    [-0.1, 0.8],
    [0.12, 0.82],
    [0.3, 0.885],
    [0.5, 0.95],
    [0.75, 1.04],
  ].map(([px, py]) => [side ? w - px! * w : px! * w, py! * h]);
  // The reeds stand at 0.96 of the height, below the edge of the bank at that spot, so the bank
  // has to be painted after them to hide their feet.
  reeds(paper, side ? w * 0.85 : w * 0.15, h * 0.96, h * 0.46, 26, paper.land(0.9));
  // The curve ends below the picture at 1.04 of the height. From there the path runs back along
  // the underside to the bank's own outer side before it closes.
  paper.sheet(d`${curve(bank)}V${h + 40}H${side ? w + 40 : -40}Z`, paper.land(0.96));
  birds(paper, w * (side ? 0.3 : 0.7), h * 0.22, 9, colours.land[1]);
}

/** Waves as rows of paper scales, with the sun going down behind them. */
export function scales(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  sun(paper, w * random.between(0.32, 0.68), h * 0.36, h * 0.17);
  const r = Math.min(w, h) * random.between(0.125, 0.155);
  // Rows are half a radius apart and start at mid height. The extra one carries the last row to at
  // least 1.12 of the height: with h 1000 and r 140 there are 10 rows, and the last lies at 1130.
  const rows = Math.ceil((h * 0.62) / (r * 0.5)) + 1;
  // Working downwards lets each row cover the lower part of the one above, which leaves the tops
  // showing as scales.
  for (let row = 0; row < rows; row++) {
    const depth = row / (rows - 1);
    const y = h * 0.5 + row * r * 0.5;
    const colour = paper.land(0.08 + depth * 0.82);
    const rings = [colour, mix(colour, colours.paper, 0.72), mix(colour, colours.sky[2], 0.25), mix(colour, colours.paper, 0.5), colour];
    // Odd rows start one radius further left, so their scales fall between those of the row above.
    // Going on to w + r fills the right edge in both cases.
    for (let x = row % 2 ? -r : 0; x < w + r; x += r * 2) {
      // Shifts the scales by up to 0.12 of a radius. The row number moves the phase of the sine,
      // so the swell travels sideways from row to row.
      const swell = Math.sin((x / w) * 5 + row * 0.4) * r * 0.12;
      // A faint disc, slightly larger and 3 units higher, shows as a thin shadow above the scale.
      // It has to come first.
      paper.disc(x, y + swell - 3, r * 1.05, "#14102a", 0.1);
      // Radii shrink from 1 to 0.81, 0.62, 0.43 and 0.24, largest first, or the outer disc would
      // cover the rings inside it.
      for (const [i, ring] of rings.entries()) paper.disc(x, y + swell, r * (1 - i * 0.19), ring);
    }
  }
}

/** A pond from above: rings that run outwards, leaves that float. */
export function pond(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const [deep, bright] = [colours.land[1], mix(colours.land[0], colours.paper, 0.45)];
  const unit = Math.min(w, h);
  const [x, y] = [w * random.between(0.34, 0.5), h * random.between(0.36, 0.5)];
  paper.add(`<rect width="${w}" height="${h}" fill="${deep}"/>`);
  // Counts down because the widest ring has to lie at the bottom. The square term spreads the
  // rings outwards: the innermost gap is 0.066 of the shorter side and the outermost 0.198.
  for (let i = 7; i >= 0; i--) {
    const r = unit * (0.045 + i * 0.055 + i * i * 0.011);
    // The middle is fully bright and the widest ring is seven eighths of the way to the deep tone,
    // so it almost melts into the background.
    const tone = mix(bright, deep, i / 8);
    paper.sheet(circle(x, y, r), paper.fade([mix(tone, colours.paper, 0.08), tone], 60), 0.6);
  }
  const leaf = (lx: number, ly: number, r: number, turn: number, tone: number) => {
    // Gives a point by its angle from the leaf's heading and its share of the radius. The notch
    // lies at angle 0, so turn alone decides where it faces.
    const at = (angle: number, reach: number) => d`${lx + Math.cos(turn + angle) * r * reach} ${ly + Math.sin(turn + angle) * r * reach}`;
    const colour = mix(paper.land(tone), colours.paper, 0.12);
    // From near the middle the outline goes to the rim, takes the long way round and closes back,
    // leaving a notch of 0.48 radians. The first arc flag has to be 1 to get the long way.
    paper.sheet(
      d`M${at(0.2, 0.12)}L${at(0.24, 1)}A${r} ${r} 0 1 1 ${at(-0.24, 1)}Z`,
      paper.fade([mix(colour, colours.light, 0.3), colour], 50),
    );
    let veins = "";
    // Veins run from 0.7 to 5.6 radians in steps of 0.7. The notch covers 0.24 on either side of
    // 0, so none of them crosses it.
    for (let angle = 0.7; angle < 6; angle += 0.7) veins += d`M${at(angle, 0.14)}L${at(angle, 0.84)}`;
    paper.line(veins, colours.paper, 1.2, 0.22);
  };
  leaf(w * 0.84, h * 0.2, unit * 0.15, 2.4, 0.55);
  leaf(w * 0.76, h * 0.8, unit * 0.2, 3.8, 0.85);
  leaf(w * 0.96, h * 0.6, unit * 0.11, 3.1, 0.3);
  leaf(w * 0.1, h * 0.9, unit * 0.16, 5.4, 0.7);
  const [fx, fy, r] = [w * 0.71, h * 0.72, unit * 0.085];
  // Three layers of petals, largest first, so the smaller ones stay visible on top.
  for (const [reach, colour] of [
    [1, colours.accent],
    [0.72, mix(colours.accent, colours.paper, 0.55)],
    [0.42, colours.paper],
  ] as const) {
    let petals = "";
    for (let i = 0; i < 9; i++) {
      // Reach also serves as a turn. The layers are about 0.3 radians apart while petals are about
      // 0.7 apart, so the upper ones fall between those below.
      const angle = (i / 9) * Math.PI * 2 + reach;
      const tip = d`${fx + Math.cos(angle) * r * reach} ${fy + Math.sin(angle) * r * reach}`;
      const side = (a: number) => d`${fx + Math.cos(angle + a) * r * reach * 0.62} ${fy + Math.sin(angle + a) * r * reach * 0.62}`;
      petals += d`M${fx} ${fy}Q${side(-0.5)} ${tip}Q${side(0.5)} ${fx} ${fy}Z`;
    }
    paper.sheet(petals, colour, 0.25);
  }
}

/**
 * Stacks four rocks from far to near with bands of mist between them, then lays water over their
 * feet. The pale far rocks and the mist give the depth.
 */
export function islands(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const x = w * random.between(0.4, 0.6);
  sun(paper, x, h * 0.32, h * 0.14);
  // Draws one rock from shares of its width and height, measured from its summit, with firs on top
  // and a shaded right side.
  const rock = (rx: number, foot: number, tall: number, wide: number, depth: number) => {
    const colour = paper.land(depth);
    const top = foot - tall;
    // The drop below the summit grows with the square of the distance from the middle, like the
    // rounded top: 0.05 of the height plus 0.048 at -0.22. The rock is painted later and hides the
    // trunks' feet.
    const trees = [-0.22, -0.12, 0.02, 0.14].map((dx) =>
      fir(rx + dx * wide, top + tall * (0.05 + dx * dx), tall * random.between(0.1, 0.24)),
    );
    paper.shape(trees.join(""), mix(colour, colours.land[2], 0.35));
    const line: Point[] = [
      [-0.62, 1.02],
      [-0.5, 0.7],
      [-0.44, 0.4],
      [-0.32, 0.14],
      [-0.16, 0.03],
      [0, 0],
      [0.16, 0.03],
      [0.27, 0.16],
      [0.33, 0.45],
      [0.47, 0.72],
      [0.6, 1.02],
    ];
    // Small random shifts give every rock its own outline. The result is kept and used twice,
    // since working it out again for the trimming would draw new numbers and no longer fit the
    // rock.
    const points = line.map(([px, py]): Point => [
      rx + (px + random.between(-0.03, 0.03)) * wide,
      top + (py + random.between(-0.02, 0.02)) * tall,
    ]);
    paper.sheet(`${curve(points)}Z`, paper.fade([mix(colour, colours.sky[2], 0.12), colour, mix(colour, colours.sky[2], 0.65)]));
    const shade: Point[] = [
      [0.02, 0.01],
      [0.16, 0.03],
      [0.27, 0.16],
      [0.33, 0.45],
      [0.47, 0.72],
      [0.6, 1.02],
      [0.3, 0.9],
      [0.2, 0.7],
      [0.06, 0.5],
      [0.1, 0.3],
      [0, 0.15],
    ];
    paper.within(`${curve(points)}Z`, () =>
      paper.shape(
        `${curve(
          shade.map(([px, py]): Point => [rx + px * wide, top + py * tall]),
          true,
        )}`,
        paper.fade([
          [colours.land[2], 0.3],
          [colours.land[2], 0],
        ]),
      ),
    );
  };
  // The band is transparent at its top and bottom and densest at y, so it has no visible edge. It
  // veils just the rocks painted before it.
  const mist = (y: number, opacity: number) =>
    paper.add(
      d`<rect y="${y - h * 0.09}" width="${w}" height="${h * 0.18}" fill="${paper.fade([
        [colours.sky[2], 0],
        [colours.paper, opacity],
        [colours.sky[2], 0],
      ])}"/>`,
    );
  rock(x + w * 0.28, h * 0.9, h * 0.46, h * 0.18, 0.1);
  rock(x - w * 0.14, h * 0.9, h * 0.5, h * 0.22, 0.22);
  mist(h * 0.68, 0.5);
  rock(x + w * 0.12, h * 0.9, h * 0.56, h * 0.27, 0.48);
  mist(h * 0.78, 0.6);
  rock(x - w * 0.34, h * 0.94, h * 0.48, h * 0.32, 0.8);
  const colour = mix(colours.sky[2], colours.land[0], 0.35);
  // The highest strip starts around 0.84 of the height, above the feet of the rocks at 0.9 and
  // 0.94, and hides them. The strips darken towards the viewer.
  for (const [i, y] of [0.84, 0.9, 0.96].entries()) {
    const tone = mix(colour, colours.land[1], i * 0.3);
    paper.sheet(
      d`${curve(lineOf(paper, swing(paper, h * y, h * 0.012, 240)))}V${h + 30}H-30Z`,
      paper.fade([mix(tone, colours.paper, 0.4), tone]),
      0.6,
    );
  }
  birds(paper, x + w * 0.1, h * 0.16, 9, colours.land[1]);
}

/**
 * Puts a small boat in front of a large sun, between the first and second of six waves. The boat
 * stays within half a radius of the sun's centre, so its sails stand out against the light.
 */
export function sail(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const x = w * random.between(0.4, 0.6);
  const r = Math.min(w, h) * 0.27;
  sun(paper, x, h * 0.48, r);
  const boat = x + r * random.between(-0.5, 0.5);
  const foot = h * 0.655;
  const size = h * 0.2;
  for (let i = 0; i < 6; i++) {
    const depth = i / 5;
    const tone = paper.land(0.1 + depth * 0.82);
    // Painting the boat here leaves one wave behind it and five in front. The hull reaches down to
    // 0.687 of the height and the next wave lies around 0.675, so the boat sits in the water.
    if (i === 1) {
      paper.sheet(
        d`M${boat + 2} ${foot - size * 1.15}Q${boat + size * 0.6} ${foot - size * 0.55} ${boat + size * 0.5} ${foot - size * 0.12}H${boat + 2}Z`,
        paper.fade([colours.paper, mix(colours.paper, colours.accent, 0.35)]),
        0.4,
      );
      paper.sheet(
        d`M${boat - 2} ${foot - size}Q${boat - size * 0.3} ${foot - size * 0.5} ${boat - size * 0.38} ${foot - size * 0.12}H${boat - 2}Z`,
        mix(colours.paper, colours.land[0], 0.35),
        0.4,
      );
      paper.sheet(
        d`M${boat - size * 0.46} ${foot - size * 0.08}H${boat + size * 0.58}Q${boat + size * 0.45} ${foot + size * 0.16} ${boat + size * 0.2} ${foot + size * 0.16}H${boat - size * 0.25}Q${boat - size * 0.4} ${foot + size * 0.12} ${boat - size * 0.46} ${foot - size * 0.08}Z`,
        colours.land[2],
        0.4,
      );
    }
    // Waves move down from 0.6 to 0.975 of the height and their swing grows from 0.014 to 0.039,
    // so nearer water looks rougher.
    const swell = swing(paper, h * (0.6 + i * 0.075), h * (0.014 + depth * 0.025), 240 + i * 50);
    paper.sheet(d`${curve(lineOf(paper, swell, 30))}V${h + 30}H-30Z`, paper.fade([mix(tone, colours.sky[2], 0.35), tone]));
  }
}

/** An underwater scene below a boat. */
export function deep(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  sky(paper, h * 0.3);
  sun(paper, w * random.between(0.2, 0.36), h * 0.12, u * 0.045);
  const boat = w * random.between(0.62, 0.78);
  paper.sheet(d`M${boat} ${h * 0.1}Q${boat + u * 0.05} ${h * 0.15} ${boat + u * 0.045} ${h * 0.19}H${boat}Z`, colours.paper, 0.3);
  paper.sheet(d`M${boat - u * 0.05} ${h * 0.196}h${u * 0.11}l${-u * 0.02} ${u * 0.03}h${-u * 0.07}Z`, colours.land[2], 0.3);
  for (let i = 0; i < 5; i++) {
    const tone = paper.land(0.1 + i * 0.18);
    // The layers drop by growing steps, to 0.22, 0.292, 0.408, 0.568 and 0.772 of the height. The
    // upper ones read as surface and the lower ones as open depth.
    const swell = swing(paper, h * (0.22 + i * 0.05 + i * i * 0.022), h * 0.012 * (1 + i * 0.5), w * 0.7);
    paper.sheet(d`${curve(lineOf(paper, swell, 40))}V${h + 30}H-30Z`, paper.fade([mix(tone, colours.sky[2], 0.3), tone]));
  }
  // Each beam widens from 0.07 to 0.22 of the width, slants to the left and fades out at the
  // bottom. The animal comes later and so lies in front of the light.
  for (const x of [0.3, 0.52, 0.78]) {
    paper.shape(
      d`M${w * x} ${h * 0.3}h${w * 0.07}L${w * (x + 0.02)} ${h}H${w * (x - 0.2)}Z`,
      paper.fade([
        [colours.light, 0.16],
        [colours.light, 0],
      ]),
    );
  }
  // The animal is drawn in its own units, about 112 long, so it takes up about 0.69 of the shorter
  // side. Line widths and other sizes inside the group are scaled as well, so a width of 0.8 grows
  // with the body.
  const size = u * 0.0062;
  paper.add(d`<g transform="translate(${w * 0.5 - size * 55} ${h * 0.5}) rotate(${random.between(-10, -3)}) scale(${size.toFixed(2)})">`);
  const body =
    "M4 42C8 26 30 18 52 21C70 23 82 32 91 29C95 25 96 18 103 13C107 20 106 27 102 32C108 34 113 38 115 45C107 45 99 43 93 39C84 47 74 53 60 56C42 60 18 60 8 52C4 49 3 46 4 42Z";
  const skin = mix(colours.land[0], colours.paper, 0.25);
  paper.sheet(body, paper.fade([skin, mix(skin, colours.land[1], 0.7)]), 0.14);
  // The pale belly is drawn roughly past the outline and trimmed by the body, which saves matching
  // the two curves.
  paper.within(body, () => {
    paper.shape("M0 47C16 42 36 46 52 51C46 58 30 64 0 62Z", colours.paper, 0.75);
    paper.line("M8 52C20 48 34 50 46 54M10 56C20 53 30 54 38 57", skin, 0.8, 0.9);
  });
  // The fin stays outside the trimmed part because it hangs down to 73, below the belly's edge at
  // 60.
  paper.sheet("M38 50C40 60 48 70 58 73C58 63 54 54 48 49Z", mix(skin, colours.land[1], 0.5), 0.1);
  paper.disc(19, 41, 1.5, colours.land[2]);
  paper.add("</g>");
  for (let i = 0; i < 9; i++) {
    paper.disc(w * 0.2 + random.between(-0.05, 0.05) * w, h * (0.34 + i * 0.022), random.between(1.5, 5), colours.paper, 0.4);
  }
  reeds(paper, w * 0.12, h * 0.98, h * 0.3, 16, colours.land[2], false);
  reeds(paper, w * 0.88, h * 0.98, h * 0.22, 14, colours.land[2], false);
  // The sea floor comes last and covers the feet of the reeds, which stand lower than its crest.
  hills(paper, 1, swing(paper, h * 0.95, h * 0.03), 0);
}

/** A sound made visible: reeds of light that stand in the water. */
export function waveform(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  sun(paper, w * random.between(0.3, 0.7), h * 0.3, h * 0.085);
  hills(paper, 0.05, swing(paper, h * 0.55, h * 0.05), 0.4);
  const level = h * 0.62;
  paper.add(
    d`<rect y="${level}" width="${w}" height="${h - level}" fill="${paper.fade([mix(colours.land[0], colours.sky[2], 0.35), mix(colours.land[1], colours.land[2], 0.3)])}"/>`,
  );
  // About one bar for every 17 units, spread over the middle 84 percent: a width of 1020 gives 60
  // bars. At least two are needed, since t divides by count - 1.
  const count = Math.round(w / 17);
  const wide = (w * 0.84) / count;
  const middle = random.between(0.35, 0.65);
  const [a, b] = [random() * 7, random() * 7];
  for (let i = 0; i < count; i++) {
    const t = i / (count - 1);
    // A bell curve that is 1 at the middle and about 0.37 at a distance of 0.3, so the sound
    // swells once and dies away on both sides.
    const bell = Math.exp(-(((t - middle) / 0.3) ** 2));
    // Two waves of different pace multiply into an uneven rhythm. The heights stay between 0.02
    // and 0.36 of the picture, and the fixed parts keep quiet bars from vanishing.
    const tall = h * (0.02 + 0.34 * bell * (0.35 + 0.65 * Math.abs(Math.sin(i * 0.62 + a) * Math.cos(i * 0.23 + b))));
    const x = w * 0.08 + i * wide;
    // The accent fades with distance from the peak. The share is held at 1 because a peak at 0.35
    // leaves the far end 0.65 away, which would give 1.105.
    const colour = mix(
      colours.accent,
      mix(colours.land[1], colours.paper, 0.1),
      Math.abs(t - middle) * 1.7 > 1 ? 1 : Math.abs(t - middle) * 1.7,
    );
    paper.sheet(
      box(x, level - tall, wide * 0.56, tall + wide * 0.28, wide * 0.28),
      paper.fade([mix(colour, colours.paper, 0.5), colour]),
      0.3,
    );
    // The reflection starts 6 units below the surface, is about 0.7 as tall as its bar and fades
    // to nothing.
    paper.shape(
      box(x, level + 6, wide * 0.56, tall * 0.7 + wide * 0.6, wide * 0.28),
      paper.fade([
        [colour, 0.5],
        [colour, 0],
      ]),
    );
  }
  for (let i = 0; i < 9; i++) {
    const y = level + h * 0.03 + i * h * 0.04;
    const x = w * random.between(0, 0.8);
    paper.line(d`M${x} ${y}h${w * random.between(0.06, 0.22)}`, colours.paper, 1.6, 0.22);
  }
}

/** A jetty of piano keys that leads out to the moon. */
export function jetty(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const horizon = h * 0.46;
  const x = w * random.between(0.42, 0.58);
  sky(paper);
  sun(paper, x, h * 0.27, h * 0.1);
  hills(paper, 0.08, swing(paper, horizon - h * 0.02, h * 0.03), 0.4);
  water(paper, horizon, x, h * 0.1);
  const half = Math.min(w, h);
  // Squaring t crowds the far keys together and spreads the near ones. Width and height use the
  // same square, so the sides of the jetty are straight and the keys fit the deck exactly.
  const left = (t: number) => x - half * (0.03 + t * t * 0.33);
  const right = (t: number) => x + half * (0.03 + t * t * 0.42);
  const at = (t: number) => horizon + h * (0.045 + t * t * 0.62);
  // The dark deck goes down first and shows through as the gaps between the keys. At t = 1 it lies
  // at 1.125 of the height, so its near end is out of view.
  paper.sheet(d`M${left(0)} ${at(0)}H${right(0)}L${right(1)} ${at(1)}H${left(1)}Z`, colours.land[2]);
  const keys = 15;
  for (let i = 0; i < keys; i++) {
    // A key fills its slot from 0.04 to 0.93, which leaves a gap of 0.11 before the next.
    const [a, b] = [(i + 0.04) / keys, (i + 0.93) / keys];
    paper.shape(
      d`M${left(a)} ${at(a)}H${right(a)}L${right(b)} ${at(b)}H${left(b)}Z`,
      paper.fade([colours.paper, mix(colours.paper, colours.land[0], 0.3 - (i / keys) * 0.2)], 0),
    );
    // A piano has no black key after the third and the seventh white key of an octave, which are 2
    // and 6 when counted from zero.
    if (![2, 6].includes(i % 7)) {
      const [e, f] = [(i + 0.62) / keys, (i + 1.34) / keys];
      const reach = (t: number) => left(t) + (right(t) - left(t)) * 0.58;
      // The last white key gets no black one, since that would end at 15.34 / 15 and run past the
      // jetty.
      if (i < keys - 1) paper.shape(d`M${left(e)} ${at(e)}H${reach(e)}L${reach(f)} ${at(f)}H${left(f)}Z`, colours.land[2]);
    }
  }
  birds(paper, x + w * 0.2, h * 0.16, 8, colours.land[1]);
}

/**
 * Sets the phases of the moon in an arch over a glowing disc. The circles are drawn whole, and the
 * hills and water painted later hide their lower parts.
 */
export function moons(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  sky(paper);
  const r = Math.min(w, h);
  const [x, y] = [w / 2, h * 0.66];
  // The outermost circle has a radius of 0.2 + 3 * 0.075 = 0.425, the same distance at which the
  // moons are placed, so they sit on its line.
  for (let i = 0; i < 4; i++)
    paper.add(
      d`<circle cx="${x}" cy="${y}" r="${r * (0.2 + i * 0.075)}" fill="none" stroke="${colours.light}" stroke-opacity="${0.4 - i * 0.07}" stroke-width="1.4"/>`,
    );
  const dark = mix(colours.sky[1], colours.land[1], 0.45);
  for (let i = 0; i < 7; i++) {
    // From 1.06 to 1.94 half turns the sine is negative, which is upwards here. The fourth moon
    // stands at 1.5, straight above the centre.
    const angle = Math.PI * (1.06 + (i / 6) * 0.88);
    const [mx, my] = [x + Math.cos(angle) * r * 0.425, y + Math.sin(angle) * r * 0.425];
    const size = r * (0.05 - Math.abs(i - 3) * 0.005);
    paper.sheet(circle(mx, my, size), dark, 0.35);
    // Gives the curve of the shadow line: 1 for the full moon in the middle, a third beside it,
    // then minus a third. Positive values bulge into the dark half, negative ones cut into the lit
    // half.
    const bulge = size * (1 - Math.abs(i - 3) / 1.5);
    const side = i < 3 ? 1 : 0;
    // The two outer moons stay dark as new moons. For the others, one arc follows the lit rim,
    // right before the middle and left from there on, and the second returns along the shadow
    // line.
    if (i !== 0 && i !== 6)
      paper.shape(
        d`M${mx} ${my - size}A${size} ${size} 0 0 ${side} ${mx} ${my + size}A${Math.max(0.1, Math.abs(bulge))} ${size} 0 0 ${bulge > 0 ? side : 1 - side} ${mx} ${my - size}Z`,
        colours.light,
      );
  }
  sun(paper, x, y - r * 0.04, r * 0.1, colours.accent);
  hills(paper, 0.12, swing(paper, h * 0.68, h * 0.025), 0.4);
  water(paper, h * 0.71, x, r * 0.1, colours.accent);
  reeds(paper, w * random.pick([0.15, 0.85]), h, h * 0.27, 18, colours.land[2]);
  hills(paper, 0.92, swing(paper, h * 0.94, h * 0.03), 0.1);
}
