/*
 * Draws a head-and-shoulders portrait over a sky with a disc and hills. The figure is built from
 * fixed outlines in a grid where the head is centred on x = 200, and one transform fits it to the
 * picture. Hair, skin and clothes come from the number and the paper's `random`, unless a `Look`
 * sets them. The layers depend on their order: back hair, neck, clothes, face, beard, front hair,
 * then glasses or headphones. A choice that a `Look` settles draws nothing from `random`, so
 * moving or adding a draw can change the choices after it.
 */
import { mix } from "./colour";
import { box, circle, d, mirrored, type Paper, type Point } from "./paper";
import { hills, swing } from "./scenery";

/**
 * Ordered from light to dark, since `drawPortrait` compares the index to choose fitting hair
 * colours.
 */
const skins = ["#f6d7c3", "#eec1a2", "#dba27d", "#b97a56", "#8d5639", "#5f3a2a"];
/**
 * The first three are the dark ones that go with the deeper skin tones, so they must stay in
 * front. `singers` also refers to these by index.
 */
const hairs = ["#1d1830", "#2b1d24", "#4a2c2a", "#7b4530", "#b5693c", "#d9aa6a", "#8f8a9c", "#e4dfe3"];

/**
 * Outlines in the figure's grid, laid around the head. All parts are optional: a style with only a
 * beard is bald.
 */
interface Hair {
  /** What falls behind the head. */
  back?: string;
  /** What lies on the forehead. */
  front?: string;
  /** A hat or scarf: no headphones over it, and its colour is that of the clothes. */
  cloth?: boolean;
  /**
   * Adds a folded edge across the forehead, over `front`.
   */
  brim?: boolean;
  /**
   * Lays the shared `beard` outline in the hair's colour, beneath `front`.
   */
  beard?: boolean;
}

/** A portrait that has to match a description: open eyes, and neither glasses nor headphones. */
interface Look {
  hair: Hair;
  hairColour: string;
  /** An index into `skins`. */
  tone: number;
  /** 0 roll neck, 1 round neck, 2 shirt, 3 hoodie. */
  garment: number;
}

/** An outline with a scalloped edge, for curls. */
function curls(x: number, y: number, rx: number, ry: number, count: number, from = 0, to = Math.PI * 2): string {
  const at = (i: number): Point => {
    // Angles grow clockwise on the screen, since y points down: a quarter turn is the bottom,
    // three quarters the top.
    const angle = from + ((to - from) * i) / count;
    return [x + Math.cos(angle) * rx, y + Math.sin(angle) * ry];
  };
  // The average step along the edge divided by 1.75, a little more than half the distance between
  // neighbouring points, so each arc can span its gap. With radii 84 and 80 and 17 curls, a step
  // is about 30.3 and the radius 17.3.
  const r = (((to - from) / count) * (rx + ry)) / 2 / 1.75;
  let path = d`M${at(0)[0]} ${at(0)[1]}`;
  for (let i = 1; i <= count; i++) path += d`A${r} ${r} 0 0 1 ${at(i)[0]} ${at(i)[1]}`;
  // A partial turn is closed by a straight line between its ends. From 0.93 to 2.07 times pi, with
  // the middle at 128 and a radius of 40, that line lies at about 136.7, across the forehead.
  return `${path}Z`;
}

/**
 * The path runs over the crown and back along the hairline, which leaves the face free. The skull
 * starts at y = 100, so the crown at 82 stands clear of it.
 */
const cap = "M146 172C138 108 166 82 201 82C237 82 263 108 254 172C249 138 228 119 200 119C172 119 151 138 146 172Z";
const sidePart = "M143 184C134 112 160 80 204 80C246 80 268 112 257 184C254 156 238 134 178 113C172 140 152 152 143 184Z";
const middlePart = "M142 196C130 112 164 80 200 80C236 80 270 112 258 196C256 160 236 138 200 106C164 138 144 160 142 196Z";
const bangs =
  "M142 190C132 110 162 80 200 80C238 80 268 110 258 190C256 176 254 166 250 158Q225 163 200 161T150 158C146 166 144 176 142 190Z";
const crop =
  "M146 166C136 118 142 86 176 79C206 68 252 76 257 112C260 132 257 152 254 166C252 148 249 136 241 127C214 133 184 130 162 117C153 130 149 148 146 166Z";
const swept =
  "M146 164C136 128 138 96 158 88C168 64 222 56 246 82C264 96 260 140 254 164C252 146 249 134 240 124C226 112 186 124 163 112C152 128 149 146 146 164Z";

/**
 * The list needs a start and then three points for each curve, or `mirrored` cuts it in the wrong
 * places. This hair ends at 338 in the middle and `bob` at 244, just below the chin at 242.
 */
const long = mirrored(200, 78, 100, [0, 0, 0.42, 0, 0.72, 0.3, 0.74, 0.8, 0.76, 1.3, 0.92, 1.7, 0.86, 2.5, 0.5, 2.7, 0.3, 2.6, 0, 2.6]);
const bob = mirrored(200, 78, 100, [0, 0, 0.42, 0, 0.74, 0.3, 0.76, 0.85, 0.77, 1.2, 0.86, 1.4, 0.74, 1.62, 0.5, 1.7, 0.3, 1.66, 0, 1.66]);
const wavy = mirrored(
  200,
  76,
  100,
  [0, 0, 0.5, -0.02, 0.8, 0.3, 0.74, 0.7, 0.7, 0.95, 0.98, 1.1, 0.86, 1.42, 0.78, 1.65, 1.06, 1.8, 0.86, 2.16, 0.5, 2.4, 0.3, 2.3, 0, 2.3],
);

/**
 * `drawPortrait` takes the number modulo the length, so a changed order or a new entry gives
 * existing numbers other hair. With these 14 styles, number 16 gets index 2, the long hair with a
 * middle part.
 */
const hairstyles: Hair[] = [
  { back: bob, front: sidePart },
  { front: crop },
  { back: long, front: middlePart },
  {
    back: curls(200, 142, 84, 80, 17),
    front: curls(200, 128, 58, 40, 11, Math.PI * 0.93, Math.PI * 2.07),
  },
  { front: swept },
  { back: circle(200, 66, 27), front: cap },
  { back: bob, front: bangs },
  { front: curls(200, 120, 62, 38, 11, Math.PI * 0.82, Math.PI * 2.18) },
  { back: wavy, front: sidePart },
  {
    cloth: true,
    back: mirrored(200, 68, 100, [0, 0, 0.5, 0, 0.8, 0.36, 0.78, 0.9, 0.78, 1.5, 1.1, 2, 1.2, 2.6, 0.6, 2.9, 0.3, 2.9, 0, 2.9]),
    front:
      "M200 72C130 72 122 128 124 180C126 236 150 272 200 274C250 272 274 236 276 180C278 128 270 72 200 72ZM200 103C232 103 249 130 248 172C247 212 226 242 200 242C174 242 153 212 152 172C151 130 168 103 200 103Z",
  },
  {
    cloth: true,
    brim: true,
    back: "M150 150H250V214Q200 226 150 214Z",
    front: "M141 136C136 84 164 58 200 58C236 58 264 84 259 136Q200 124 141 136Z",
  },
  {
    back: "M236 96C296 84 318 150 296 214C290 240 276 250 262 246C284 204 276 150 240 130Z",
    front: cap,
  },
  { beard: true },
  { front: crop, beard: true },
];

/**
 * Runs from 100 down to the chin at 242 and is about 55 wide to each side of the middle; ears,
 * hairlines and beard are placed to fit.
 */
const head = mirrored(
  200,
  100,
  142,
  [0, 0, 0.21, 0, 0.38, 0.13, 0.385, 0.4, 0.39, 0.64, 0.32, 0.8, 0.21, 0.92, 0.14, 0.985, 0.07, 1, 0, 1],
);

/**
 * The second subpath runs against the first, which makes it a hole under SVG's default fill rule,
 * so the lips drawn earlier stay visible.
 */
const beard =
  "M146 184C150 200 160 206 176 206C188 198 212 198 224 206C240 206 250 200 254 184C258 226 234 256 200 256C166 256 142 226 146 184ZM184 218Q200 232 216 218Q200 210 184 218Z";

function clothes(paper: Paper, colour: string, look?: Look) {
  const { random, colours } = paper;
  const body = mirrored(200, 270, 100, [0, 0, 0.2, 0, 0.24, 0.03, 0.34, 0.1, 0.7, 0.28, 1.2, 0.4, 1.46, 1.6, 1, 1.62, 0.5, 1.62, 0, 1.62]);
  const dark = mix(colour, colours.land[2], 0.35);
  const cloth = paper.fade([mix(colour, "#ffffff", 0.18), colour, dark], 30);
  // The operator must be `??`, because 0 is a valid garment.
  const kind = look?.garment ?? random.whole(0, 3);
  paper.sheet(body, cloth, 0.8);
  if (kind === 0) {
    paper.sheet(box(166, 246, 68, 46, 16), mix(colour, "#ffffff", 0.14), 0.4);
  } else if (kind === 1) {
    paper.shape("M168 272Q200 312 232 272L240 276Q200 330 160 276Z", dark);
  } else if (kind === 2) {
    paper.shape("M172 268L200 322L228 268Z", colours.paper);
    paper.sheet("M170 262L200 318L172 344L148 280ZM230 262L200 318L228 344L252 280Z", mix(colour, "#ffffff", 0.25), 0.4);
  } else {
    paper.sheet(
      "M158 268C150 300 178 322 200 326C222 322 250 300 242 268C262 276 274 296 262 322C244 350 156 350 138 322C126 296 138 276 158 268Z",
      mix(colour, "#ffffff", 0.1),
      0.5,
    );
    paper.line("M184 330V366M216 330V360", colours.paper, 4);
  }
}

function face(paper: Paper, skin: string, look?: Look) {
  const { random } = paper;
  const shade = mix(skin, "#7a2f3a", 0.32);
  const line = mix(skin, "#22142c", 0.78);
  // The ears are centred on the edges of the head and come first, so the head covers their inner
  // halves.
  paper.sheet(circle(146, 180, 12) + circle(254, 180, 12), mix(skin, shade, 0.4), 0.3);
  paper.sheet(head, paper.fade([mix(skin, "#ffffff", 0.2), skin], 60), 0.45);
  // the side turned away from the light
  paper.within(head, () => paper.shape("M208 90C214 140 202 160 212 186C204 200 214 214 210 250H280V90Z", shade, 0.3));
  const blush = paper.glow([
    ["#e8586a", 0.26],
    ["#e8586a", 0],
  ]);
  for (const x of [170, 230]) paper.disc(x, 202, 17, blush);
  // A look opens the eyes without a draw; otherwise they are mostly closed, as arcs.
  const open = look || random.chance(0.3);
  for (const x of [175, 225]) {
    if (open) paper.disc(x, 180, 4.4, line);
    else paper.line(d`M${x - 10} 179q10 8 20 0`, line, 3.2);
    // The two brows mirror each other: the inner ends lie at 161 and the outer ends at 164.
    paper.line(d`M${x - 11} ${x < 200 ? 164 : 161}q11 ${-6} 22 ${x < 200 ? -3 : 3}`, line, 3.2, 0.75);
  }
  paper.line("M201 184q-6 12 -3 16q3 2 7 1", shade, 3);
  const lips = mix(skin, "#a52a43", 0.62);
  if (random.chance(0.5)) paper.line("M187 218q13 9 26 0", lips, 4);
  else paper.shape("M186 217q7 -6 14 -2q7 -4 14 2q-6 9 -14 9t-14 -9Z", lips);
}

function glasses(paper: Paper) {
  const rim = mix(paper.colours.land[2], "#000000", 0.2);
  paper.shape(circle(174, 181, 18) + circle(226, 181, 18), "#ffffff", 0.14);
  paper.line(`${circle(174, 181, 18)}${circle(226, 181, 18)}M192 179q8 -5 16 0M156 177l-10 -3M244 177l10 -3`, rim, 3.6);
}

/** The singers of a music video, as their descriptions in the app have them. */
const singers: Look[] = [
  { hair: { front: swept }, hairColour: hairs[0]!, tone: 1, garment: 2 },
  { hair: { back: wavy, front: sidePart }, hairColour: hairs[3]!, tone: 1, garment: 1 },
  { hair: { front: crop }, hairColour: hairs[1]!, tone: 3, garment: 0 },
  { hair: { back: long, front: middlePart }, hairColour: hairs[0]!, tone: 0, garment: 1 },
];

/**
 * Singers count from 1. A number without an entry gives undefined, and the result is an ordinary
 * portrait.
 */
export const singer = (paper: Paper, number: number) => drawPortrait(paper, number, singers[number - 1]);
export const portrait = (paper: Paper, number: number) => drawPortrait(paper, number);

function drawPortrait(paper: Paper, number: number, look?: Look) {
  const { width: w, height: h, random, colours } = paper;
  const [top, , horizon] = colours.sky;
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(top, colours.paper, 0.15), horizon])}"/>`);
  paper.disc(w * random.between(0.3, 0.7), h * 0.4, w * 0.34, paper.fade([colours.light, [colours.light, 0.35]]));
  hills(paper, 0.1, swing(paper, h * 0.72, h * 0.06, 500), 0.4);

  const hair = look?.hair ?? hairstyles[number % hairstyles.length]!;
  const tone = look?.tone ?? random.whole(0, skins.length - 1);
  const skin = skins[tone]!;
  const wear = random.pick([
    colours.accent,
    colours.land[1],
    mix(colours.land[0], colours.paper, 0.3),
    colours.paper,
    mix(colours.land[2], colours.land[1], 0.4),
  ]);
  // For a tone above 2 the choice is limited to the three darkest colours.
  const grown = look?.hairColour ?? random.pick(tone > 2 ? hairs.slice(0, 3) : hairs);
  // A hat or scarf takes the accent colour, unless the clothes already have it; then it takes the
  // middle land colour, so the two stay distinct.
  const colour = !hair.cloth ? grown : wear === colours.accent ? colours.land[1] : colours.accent;
  const lay = (outline: string, fill: string, lift: number) =>
    paper.sheet(outline, paper.fade([mix(fill, "#ffffff", 0.2), fill], 70), lift);

  // In a very tall picture the shoulders still reach the lower edge, and in a very wide one the head still fits.
  const [centre, span] = [Math.max(h * 0.54, h - w * 0.62), Math.min(w, h * 1.34)];
  // Read from right to left: the point 200 196 becomes the origin, then the figure is scaled,
  // tilted and moved into place. At 400 by 800 the centre is 552 and the scale 1.24, written as
  // 1.2, so the garment's lower edge at 432 lands at about 835, below the picture.
  paper.add(
    d`<g transform="translate(${w / 2} ${centre}) rotate(${random.between(-5, 5)}) scale(${(span / 400) * 1.24}) translate(-200 -196)">`,
  );
  if (hair.back) lay(hair.back, mix(colour, "#0d0a1c", 0.2), 0.6);
  // The neck goes beneath both clothes and face, so its ends are covered by the collar and the
  // chin.
  paper.shape("M174 220V286Q200 312 226 286V220Z", mix(skin, "#7a2f3a", 0.3));
  clothes(paper, wear, look);
  face(paper, skin, look);
  if (hair.beard) lay(beard, colour, 0.3);
  if (hair.front) lay(hair.front, colour, 0.4);
  if (hair.brim) lay(box(134, 118, 132, 30, 13), mix(colour, "#ffffff", 0.2), 0.3);
  if (!look && random.chance(0.25)) glasses(paper);
  if (!look && !hair.cloth && random.chance(0.45)) {
    const shell = random.pick([colours.paper, colours.accent, colours.land[1]]);
    const band = "M140 178C128 46 272 46 260 178";
    paper.line(band, "#120d24", 18, 0.12);
    paper.line(band, shell, 11);
    // The cups span 128 to 152 and 248 to 272, over the ears and the ends of the band.
    for (const x of [128, 248]) lay(box(x, 152, 24, 56, 12), shell, 0.5);
  }
  paper.add("</g>");
}
