/*
 * Paints complete pictures as SVG, back to front, because whatever is added later covers what came
 * before. The exported scenes take their sizes from the paper's width, height or shorter side and
 * their colours from its palette, so one scene fits other formats and moods. The helpers at the
 * top build a room, a soft shadow, a turned pot and a leafy stem, which the vases and the window
 * share. Groups are opened and closed as plain strings, so an opening tag and its closing tag must
 * stay in step around the shapes between them.
 */
import { mix } from "../colour";
import { box, circle, curve, d, mirrored, type Paper, type Point } from "../paper";
import { headphones, place } from "../objects";
import { hills, record, reeds, sky, sun, swing } from "../scenery";

/** A wall, a table and the light between them. */
function table(paper: Paper, y: number) {
  const { width: w, height: h, colours } = paper;
  const wall = mix(colours.sky[1], colours.paper, 0.3);
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(colours.sky[0], wall, 0.4), wall, colours.sky[2]], 65)}"/>`);
  // A slanted band of light. It is 0.42 of the width at both ends, but its foot on the table lies
  // 0.24 of the width further left than its top, which starts above the picture.
  paper.shape(d`M${w * 0.52} -10L${w * 0.94} -10L${w * 0.7} ${y}H${w * 0.28}Z`, colours.paper, 0.16);
  const top = mix(colours.land[0], colours.paper, 0.15);
  // The table top runs 40 units past the sides and the bottom, so its edge at y is the only one in
  // view.
  paper.sheet(d`M-40 ${y}H${w + 40}V${h + 40}H-40Z`, paper.fade([mix(top, colours.paper, 0.25), top]));
}

/**
 * Lays a soft shadow that fades to nothing at its rim. The centre moves right by half of reach, so
 * a reach of 100 covers x - 50 to x + 150. Call it before painting the object that stands on it,
 * or the shadow covers the object.
 */
function fallen(paper: Paper, x: number, y: number, reach: number, half: number) {
  const { land } = paper.colours;
  paper.add(
    d`<ellipse cx="${x + reach * 0.5}" cy="${y}" rx="${reach}" ry="${half}" fill="${paper.glow([
      [land[2], 0.5],
      [land[2], 0.22],
      [land[2], 0],
    ])}"/>`,
  );
}

/** A turned vessel, given by its half widths from foot to mouth. */
function vessel(paper: Paper, x: number, foot: number, height: number, halves: number[], colour: string) {
  // Turns the half widths into points at equal steps of height, foot first. Widths are shares of
  // the height: with six entries, the second sits a fifth of the way up. At least two entries are
  // needed, as the step divides by length - 1 and the shadow reads the second one.
  const side = (sign: number): Point[] => halves.map((half, i) => [x + sign * half * height, foot - (i / (halves.length - 1)) * height]);
  const left = side(-1);
  const right = side(1).reverse();
  // The left side climbs to the mouth and the reversed right side comes down again. Dropping the
  // first letter of the second curve removes its move command, so the L joins both into one
  // outline and Z closes the foot.
  const outline = `${curve(left)}L${curve(right).slice(1)}Z`;
  fallen(paper, x, foot - 2, halves[1]! * height * 1.7, height * 0.05);
  paper.sheet(outline, paper.fade([mix(colour, paper.colours.paper, 0.45), colour, mix(colour, paper.colours.land[2], 0.35)], 0), 0.5);
  // The flattened dark ellipse lies across the top points of the outline and reads as the opening,
  // so it has to come after the body.
  const mouth = halves.at(-1)! * height;
  paper.add(
    d`<ellipse cx="${x}" cy="${foot - height}" rx="${mouth}" ry="${mouth * 0.24}" fill="${mix(colour, paper.colours.land[2], 0.55)}"/>`,
  );
}

/**
 * Grows a stem from x, y with alternating leaves and three fruits. Stem, leaves and fruits are
 * painted in that order, and all of them take their places from the same curve, so a change to it
 * moves them together.
 */
function branch(paper: Paper, x: number, y: number, height: number, lean: number, colour: string, fruit: string) {
  const { random } = paper;
  // The sideways shift grows with the square of t, so the stem leaves its foot upright and bends
  // more towards the tip. With height 100 and lean 0.2, halfway up is 5 across and 50 up, and the
  // tip is 20 across.
  const at = (t: number): Point => [x + lean * height * t * t, y - height * t];
  paper.line(curve([0, 0.25, 0.5, 0.75, 1].map(at)), mix(colour, paper.colours.land[2], 0.4), 3);
  let leaves = "";
  // Eight leaves sit between 0.295 and 0.96 of the stem and shrink on the way up, from 0.256 to
  // 0.158 of its height.
  for (let i = 1; i < 9; i++) {
    const [lx, ly] = at(0.2 + i * 0.095);
    // Minus a quarter turn points up, since y grows downwards. Odd leaves then tilt right and even
    // ones left, and the lean turns them all a little with the stem.
    const angle = -Math.PI / 2 + (i % 2 ? 0.95 : -0.95) + lean * 0.6 + random.between(-0.15, 0.15);
    const size = height * (0.27 - i * 0.014);
    const [tx, ty] = [lx + Math.cos(angle) * size, ly + Math.sin(angle) * size];
    // A vector at right angles to the leaf, added for one edge and subtracted for the other. A
    // quadratic curve gets halfway to its control point, so the leaf is 0.26 of its length at its
    // widest.
    const [nx, ny] = [-Math.sin(angle) * size * 0.26, Math.cos(angle) * size * 0.26];
    const [mx, my] = [(lx + tx) / 2, (ly + ty) / 2];
    leaves += d`M${lx} ${ly}Q${mx + nx} ${my + ny} ${tx} ${ty}Q${mx - nx} ${my - ny} ${lx} ${ly}Z`;
  }
  // All the leaves go down as one path, so a single fade runs over the whole spray instead of
  // starting again in each leaf.
  paper.sheet(leaves, paper.fade([mix(colour, paper.colours.paper, 0.2), colour]), 0.4);
  for (const t of [0.5, 0.72, 0.98]) {
    const [bx, by] = at(t);
    paper.disc(bx + random.between(-6, 6), by, height * 0.022, fruit);
  }
}

/**
 * Arranges three vessels, a branch and a fruit in front of a large disc of light. The positions
 * are offsets from the middle multiplied by side, so one random sign mirrors the whole group.
 */
export function vases(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const y = h * 0.7;
  table(paper, y);
  const unit = Math.min(w, h);
  const x = w / 2;
  const side = random.pick([-1, 1]);
  paper.disc(x + side * unit * 0.06, h * 0.36, unit * 0.23, paper.fade([colours.light, mix(colours.light, colours.accent, 0.55)]));
  // The stem starts 0.3 units above the table line, just under the vessel's mouth at 0.32. The
  // vessel painted next hides that end, so the branch seems to stand inside it. The lean has the
  // opposite sign to side, which bends it away from the middle.
  branch(paper, x - side * unit * 0.17, y - unit * 0.3, unit * 0.33, -side * 0.25, colours.land[1], colours.accent);
  vessel(paper, x - side * unit * 0.17, y + unit * 0.06, unit * 0.38, [0.16, 0.26, 0.24, 0.1, 0.085, 0.1], colours.land[1]);
  vessel(paper, x + side * unit * 0.12, y + unit * 0.1, unit * 0.25, [0.2, 0.36, 0.4, 0.3, 0.2], mix(colours.land[0], colours.paper, 0.35));
  vessel(
    paper,
    x + side * unit * 0.29,
    y + unit * 0.05,
    unit * 0.47,
    [0.1, 0.105, 0.1, 0.05, 0.035, 0.045],
    mix(colours.land[1], colours.accent, 0.55),
  );
  const [fx, fy, r] = [x - side * unit * 0.02, y + unit * 0.12, unit * 0.05];
  // The shadow sits near the bottom of the fruit, at 0.85 of its radius below the centre, and the
  // disc painted after it covers the upper part.
  fallen(paper, fx, fy + r * 0.85, r * 1.6, r * 0.3);
  paper.disc(
    fx,
    fy,
    r,
    paper.glow([mix(colours.accent, "#ffffff", 0.45), colours.accent, mix(colours.accent, colours.land[2], 0.35)], 35, 30, 80),
  );
}

/** A record halfway out of its sleeve. */
export function sleeve(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const ground = mix(colours.sky[1], colours.paper, 0.35);
  paper.add(
    `<rect width="${w}" height="${h}" fill="${paper.fade([mix(ground, "#ffffff", 0.25), ground, mix(ground, colours.land[0], 0.4)], 55)}"/>`,
  );
  paper.shape(d`M${-w * 0.1} ${h * 0.62}L${w * 0.7} -10H${w * 1.05}L${w * 0.1} ${h + 10}H${-w * 0.1}Z`, colours.paper, 0.22);
  const size = Math.min(w, h) * 0.5;
  // The offset of 0.68 centres the sleeve and record as a pair. In sleeve sizes from the middle,
  // the sleeve starts at -0.68 and the record ends at -0.68 + 0.92 + 0.47 = 0.71.
  const [x, y] = [w / 2 - size * 0.68, h / 2 - size / 2];
  // A negative angle turns the group anticlockwise. Everything up to the closing tag turns
  // together about the middle of the picture, so the print stays square to its sleeve.
  paper.add(d`<g transform="rotate(${random.between(-14, -5)} ${w / 2} ${h / 2})">`);
  // The record goes down before the sleeve, which covers its left part and leaves 0.39 of the
  // sleeve's size showing on the right.
  record(paper, x + size * 0.92, y + size / 2, size * 0.47);
  paper.sheet(box(x, y, size, size, 5), paper.fade([colours.sky[0], colours.sky[1], colours.sky[2]]), 1.2);
  // The waves run 20 units past the sides and 30 past the bottom. Keeping them within the sleeve's
  // own box trims them to its rounded edge, so both boxes need the same values.
  paper.within(box(x, y, size, size, 5), () => {
    const sunX = x + size * random.between(0.35, 0.65);
    paper.disc(
      sunX,
      y + size * 0.46,
      size * 0.36,
      paper.glow([
        [colours.light, 0.6],
        [colours.light, 0],
      ]),
    );
    paper.disc(sunX, y + size * 0.46, size * 0.15, colours.light);
    // Wave tops lie at 0.52, 0.64, 0.76 and 0.88 of the sleeve. The swell changes sign from one to
    // the next, so neighbours do not run parallel, and the first hides the foot of the sun.
    for (let i = 0; i < 4; i++) {
      const top = y + size * (0.52 + i * 0.12);
      const swell = size * 0.1 * (i % 2 ? 1 : -1);
      paper.sheet(
        d`M${x - 20} ${top}C${x + size * 0.35} ${top - swell} ${x + size * 0.6} ${top + swell} ${x + size + 20} ${top - swell * 0.3}V${y + size + 30}H${x - 20}Z`,
        paper.fade([paper.land(i * 0.3), paper.land(Math.min(1, i * 0.3 + 0.08))]),
        0.5,
      );
    }
  });
  paper.shape(d`M${x} ${y}h${size * 0.018}v${size}h${-size * 0.018}Z`, "#ffffff", 0.25);
  paper.add("</g>");
}

/** A record so near that it becomes the landscape. */
export function turntable(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const ground = mix(colours.sky[1], colours.sky[2], 0.4);
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(ground, colours.paper, 0.5), ground], 50)}"/>`);
  // The diameter is 1.06 times the shorter side, so the record cannot fit into the picture whole.
  const r = Math.min(w, h) * 0.53;
  const [x, y] = [w * 0.4, h * random.between(0.55, 0.62)];
  paper.sheet(circle(x, y, r * 1.08), mix(ground, colours.land[0], 0.6));
  record(paper, x, y, r);
  // The arm's pivot stands about 1.58 radii from the centre, clear of the platter at 1.08. Its
  // needle end is about 0.74 radii out, on the record.
  const [ax, ay] = [x + r * 1.28, y - r * 0.92];
  const [nx, ny] = [x + r * 0.62, y + r * 0.4];
  const metal = mix(colours.paper, colours.land[0], 0.15);
  // The arm's shadow follows the same bend, shifted 10 to 16 units right and up to 14 down. It
  // comes before the arm and needs the same change whenever the arm's curve changes.
  paper.line(
    d`M${ax + 10} ${ay + 14}C${ax + 16} ${ay + r * 0.7} ${ax - r * 0.1} ${ny - r * 0.4} ${nx + 12} ${ny + 12}`,
    colours.land[2],
    r * 0.045,
    0.3,
  );
  paper.sheet(circle(ax, ay, r * 0.17), paper.fade([colours.paper, mix(metal, colours.land[1], 0.3)], 55), 0.6);
  // The arm begins 0.24 radii above the pivot, beyond the base's radius of 0.17, so a short end
  // sticks out behind. The accent disc then covers the joint.
  paper.line(d`M${ax} ${ay - r * 0.24}V${ay}C${ax + 4} ${ay + r * 0.7} ${ax - r * 0.14} ${ny - r * 0.42} ${nx} ${ny}`, metal, r * 0.04);
  paper.disc(ax, ay, r * 0.075, colours.accent);
  // Turning about the needle point keeps the cartridge fixed to the end of the arm whatever the
  // angle.
  paper.add(d`<g transform="rotate(38 ${nx} ${ny})">`);
  paper.sheet(box(nx - r * 0.045, ny - r * 0.04, r * 0.09, r * 0.2, 5), colours.accent, 0.5);
  paper.add("</g>");
}

/** A cello leaning into the picture, its strings and the light on its belly. */
export function cello(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  sky(paper);
  sun(paper, w * 0.27, h * 0.3, u * 0.15);
  hills(paper, 0.05, swing(paper, h * 0.72, h * 0.05), 0.4);
  hills(paper, 0.25, swing(paper, h * 0.84, h * 0.04), 0.4);
  const wood = mix(colours.accent, colours.land[1], 0.3);
  const dark = mix(colours.land[2], "#000000", 0.2);
  const size = u * 0.98;
  const [x, y] = [w * 0.6, h * 0.2];
  paper.add(d`<g transform="rotate(${random.between(11, 19)} ${x} ${h * 0.7})">`);
  // The pairs give half the outline, from 0, 0 at the top to 0, 1 at the foot. Both ends have no
  // width, so the two halves meet on the axis.
  const body = mirrored(
    x,
    y,
    size,
    [
      0, 0, 0.1, 0, 0.14, 0.005, 0.19, 0.015, 0.31, 0.035, 0.365, 0.11, 0.35, 0.2, 0.34, 0.26, 0.31, 0.275, 0.335, 0.325, 0.25, 0.34, 0.23,
      0.4, 0.23, 0.445, 0.23, 0.5, 0.26, 0.55, 0.365, 0.565, 0.355, 0.6, 0.395, 0.63, 0.42, 0.7, 0.47, 0.85, 0.39, 0.97, 0.21, 0.995, 0.12,
      1.005, 0.05, 1, 0, 1,
    ],
  );
  paper.sheet(body, mix(wood, dark, 0.55), 1.3);
  // The dark body stays visible as a rim around a copy at 0.975 of its size. Scaling pulls the
  // axis towards zero, and the shift gives that back: x * 0.975 + x * 0.025 = x.
  paper.add(d`<g transform="translate(${x * 0.025} ${y * 0.07 + size * 0.012}) scale(.975)">`);
  paper.shape(body, paper.fade([mix(wood, colours.light, 0.5), wood, mix(wood, dark, 0.35)], 20));
  paper.add("</g>");
  paper.within(body, () => {
    const gleam = paper.glow([
      [colours.light, 0.5],
      [colours.light, 0],
    ]);
    paper.add(d`<ellipse cx="${x - size * 0.17}" cy="${y + size * 0.77}" rx="${size * 0.2}" ry="${size * 0.26}" fill="${gleam}"/>`);
    paper.add(d`<ellipse cx="${x - size * 0.16}" cy="${y + size * 0.17}" rx="${size * 0.15}" ry="${size * 0.16}" fill="${gleam}"/>`);
  });
  // Both sound holes come from one path whose sideways steps are multiplied by side. Its end lies
  // 0.069 across and 0.19 down, so the lower disc at 0.063 and 0.187 caps it; move them together.
  for (const side of [-1, 1]) {
    const [hx, top] = [x + side * size * 0.135, y + size * 0.37];
    paper.line(
      d`M${hx - side * size * 0.03} ${top + size * 0.012}c${-side * size * 0.005} ${-size * 0.03} ${side * size * 0.04} ${-size * 0.035} ${side * size * 0.035} ${size * 0.02}c${-side * size * 0.004} ${size * 0.05} ${side * size * 0.03} ${size * 0.1} ${side * size * 0.027} ${size * 0.15}c${-side * size * 0.003} ${size * 0.05} ${side * size * 0.045} ${size * 0.04} ${side * size * 0.037} ${size * 0.008}`,
      dark,
      size * 0.011,
    );
    paper.disc(hx - side * size * 0.024, top + size * 0.012, size * 0.012, dark);
    paper.disc(hx + side * size * 0.063, top + size * 0.187, size * 0.013, dark);
  }
  // The neck starts a full picture height above the top edge, so its end stays out of view after
  // the group is turned.
  paper.sheet(
    d`M${x - size * 0.027} ${-h}H${x + size * 0.027}L${x + size * 0.042} ${y + size * 0.32}Q${x} ${y + size * 0.34} ${x - size * 0.042} ${y + size * 0.32}Z`,
    paper.fade([mix(dark, colours.land[1], 0.5), dark], 0),
    0.8,
  );
  // The bridge and the strings share this height. The strings bend 0.022 above it, within the
  // arched top edge of the bridge, which rises from 0.02 to 0.027.
  const bridge = y + size * 0.49;
  paper.sheet(
    d`M${x - size * 0.08} ${bridge + size * 0.04}q${size * 0.012} ${-size * 0.055} ${size * 0.03} ${-size * 0.06}q${size * 0.05} ${-size * 0.014} ${size * 0.1} 0q${size * 0.018} ${size * 0.005} ${size * 0.03} ${size * 0.06}h${-size * 0.035}q${-size * 0.045} ${-size * 0.05} ${-size * 0.09} 0Z`,
    mix(colours.paper, colours.accent, 0.3),
    0.4,
  );
  paper.sheet(
    d`M${x - size * 0.036} ${y + size * 0.66}h${size * 0.072}l${size * 0.018} ${size * 0.22}q${-size * 0.054} ${size * 0.02} ${-size * 0.108} 0Z`,
    dark,
    0.5,
  );
  // The strings sit at -1.5, -0.5, 0.5 and 1.5 steps from the axis. A step doubles from the top to
  // the bridge and narrows again to the tailpiece, and the lines thin from 2.4 to 1.2.
  for (let i = 0; i < 4; i++) {
    const t = i - 1.5;
    paper.line(
      d`M${x + t * size * 0.012} ${-h}L${x + t * size * 0.024} ${bridge - size * 0.022}L${x + t * size * 0.016} ${y + size * 0.67}`,
      colours.paper,
      2.4 - i * 0.4,
      0.85,
    );
  }
  paper.add("</g>");
}

/** A window on a wide land, and what somebody left on its sill. */
export function window(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  const wall = mix(colours.land[1], colours.land[2], 0.35);
  const [wide, tall] = [u * 0.56, u * 0.66];
  const [x, sill] = [w / 2 - wide / 2 + u * random.between(-0.06, 0.06), h * 0.79];
  // The land is painted across the whole picture and the wall goes over it with a hole cut out, so
  // nothing outside needs trimming to the window.
  sky(paper);
  const sunX = x + wide * random.between(0.4, 0.7);
  sun(paper, sunX, sill - tall * 0.52, u * 0.075);
  hills(paper, 0.05, swing(paper, sill - tall * 0.36, u * 0.04, 300), 0.4);
  hills(paper, 0.25, swing(paper, sill - tall * 0.25, u * 0.035, 340), 0.4);
  hills(paper, 0.45, swing(paper, sill - tall * 0.12, u * 0.03, 300), 0.4);
  // The opening runs anticlockwise and the wall's outer edge clockwise. Under SVG's default fill
  // rule, opposite directions leave a hole; if both ran the same way, the wall would cover the
  // view.
  const opening = d`M${x} ${sill}H${x + wide}V${sill - tall + wide / 2}a${wide / 2} ${wide / 2} 0 0 0 ${-wide} 0Z`;
  paper.sheet(
    d`${opening}M-40 -40H${w + 40}V${h + 40}H-40Z`,
    paper.fade([mix(wall, colours.land[0], 0.3), wall, mix(wall, colours.land[2], 0.5)], 60),
    1.5,
  );
  paper.line(d`M${x} ${sill}V${sill - tall + wide / 2}a${wide / 2} ${wide / 2} 0 0 1 ${wide} 0V${sill}`, mix(wall, colours.paper, 0.45), 5);
  paper.line(d`M${x + wide / 2} ${sill - tall}V${sill}M${x} ${sill - tall * 0.5}h${wide}`, mix(wall, colours.paper, 0.3), 3.5);
  const board = mix(wall, colours.paper, 0.55);
  paper.sheet(box(x - u * 0.07, sill, wide + u * 0.14, u * 0.04, 3), paper.fade([mix(board, "#ffffff", 0.3), board]));
  // The pot takes one side of the sill and the books the mirrored place, 1 - side. The branch
  // leans towards the middle, across the view.
  const side = random.chance(0.5) ? 0.2 : 0.8;
  branch(
    paper,
    x + wide * side,
    sill - u * 0.13,
    u * 0.27,
    side < 0.5 ? 0.2 : -0.2,
    mix(colours.land[0], colours.land[1], 0.6),
    colours.accent,
  );
  vessel(paper, x + wide * side, sill + u * 0.012, u * 0.16, [0.24, 0.36, 0.34, 0.2, 0.17], mix(colours.accent, colours.paper, 0.2));
  const bx = x + wide * (1 - side) - u * 0.09;
  // Books stack upwards from the sill in steps of 0.026, slightly more than their thickness of
  // 0.025. Each is 0.02 narrower than the one below.
  for (const [i, colour] of [colours.paper, colours.land[0], colours.accent].entries()) {
    paper.sheet(box(bx + i * u * 0.008, sill - u * 0.026 * (i + 1), u * (0.19 - i * 0.02), u * 0.025, 2), colour, 0.3);
  }
}

/** Sprigs that frame a sun, like those that a painter cuts from coloured paper. */
export function foliage(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  sky(paper);
  sun(paper, w * random.between(0.45, 0.55), h * random.between(0.4, 0.48), u * 0.2);
  hills(paper, 0.04, swing(paper, h * 0.66, h * 0.04), 0.4);
  hills(paper, 0.2, swing(paper, h * 0.78, h * 0.03), 0.4);
  const sprig = (x: number, y: number, turn: number, length: number, bend: number, depth: number) => {
    const colour = paper.land(depth);
    // The direction turns by bend while the distance grows evenly, so the sprig curls but its tip
    // is exactly length away from its root.
    const spine = (t: number): Point => [x + Math.cos(turn + t * bend) * length * t, y + Math.sin(turn + t * bend) * length * t];
    const halves = ["", ""];
    const leaf = ([fromX, fromY]: Point, angle: number, size: number) => {
      const [tipX, tipY] = [fromX + Math.cos(angle) * size, fromY + Math.sin(angle) * size];
      // Each half leaf is closed by a straight line from tip to base, the midrib. Collecting the
      // halves separately lets one side take another tone later.
      for (const side of [0, 1]) {
        const swell = (side ? 1 : -1) * size * 0.34;
        halves[side] +=
          d`M${fromX} ${fromY}C${fromX + Math.cos(angle) * size * 0.25 - Math.sin(angle) * swell} ${fromY + Math.sin(angle) * size * 0.25 + Math.cos(angle) * swell} ${fromX + Math.cos(angle) * size * 0.7 - Math.sin(angle) * swell} ${fromY + Math.sin(angle) * size * 0.7 + Math.cos(angle) * swell} ${tipX} ${tipY}Z`;
      }
    };
    for (let i = 0; i < 5; i++) {
      const t = 0.2 + i * 0.17;
      // The two leaves of a pair start 0.03 before and after t, so they do not leave the stalk at
      // one point. Doubling the bend roughly follows the stalk's own heading there, which turns
      // faster than the line from its root.
      for (const side of [-1, 1]) leaf(spine(t + side * 0.03), turn + t * bend * 2 + side * (0.95 - i * 0.08), length * (0.34 - i * 0.03));
    }
    leaf(spine(1), turn + bend * 2, length * 0.24);
    paper.line(curve([0, 0.25, 0.5, 0.75, 1].map(spine)), mix(colour, colours.land[2], 0.25), length * 0.016);
    paper.sheet(halves.join(""), colour, 0.55);
    // The first halves are painted again in another tone over the full leaves, which makes every
    // leaf look folded along its middle.
    paper.shape(halves[0]!, mix(colour, colours.sky[2], 0.28));
  };
  // Each row holds x and y as shares of the picture, a heading in radians, length, bend and depth.
  // Every root lies outside the frame, so no cut stalk shows.
  const sprigs = [
    [1.04, 0.36, 3.7, 0.42, 0.3, 0.25],
    [-0.04, 0.62, -0.9, 0.42, -0.3, 0.35],
    [1.06, 0.98, -2.4, 0.56, 0.3, 0.62],
    [-0.08, 0.1, 0.5, 0.5, 0.35, 0.6],
    [0.06, 1.1, -1.25, 0.6, 0.3, 0.92],
  ] as const;
  for (const [x, y, turn, length, bend, depth] of sprigs) sprig(x * w, y * h, turn + random.between(-0.12, 0.12), length * u, bend, depth);
}

/** Headphones at rest, as large as a hill. */
export function listening(paper: Paper) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  sky(paper);
  const x = w * random.between(0.46, 0.54);
  sun(paper, x, h * 0.5, u * 0.15);
  hills(paper, 0.05, swing(paper, h * 0.6, h * 0.04), 0.4);
  hills(paper, 0.22, swing(paper, h * 0.7, h * 0.03), 0.4);
  place(paper, headphones, x, h * 0.85, u * 0.62, {
    shell: mix(colours.land[2], colours.land[1], 0.25),
    soft: mix(colours.accent, colours.paper, 0.2),
  });
  // This hill comes after the headphones and covers what reaches below its crest, so they seem to
  // rest behind it. The last hill does the same for the feet of the reeds.
  hills(paper, 0.6, swing(paper, h * 0.86, h * 0.02), 0.35);
  reeds(paper, w * random.pick([0.14, 0.86]), h + 4, h * 0.3, 20, colours.land[2]);
  hills(paper, 0.95, swing(paper, h * 0.96, h * 0.015), 0.1);
}
