/*
 * Draws a shop picture that is chosen wholly by its path: one table gives the object, a second the
 * finish and a third the view that composes the two. The keys of these tables also build the
 * pattern that reads the path, so a new key is at once a new valid path segment. The views take
 * their surroundings from `paper.colours`, while the finish lends its shell and soft colours to
 * the device. The palette for a path and its drawing are looked up separately, through the same
 * parser.
 */
import { type Earbuds, earbuds } from "../devices/earbuds";
import { group } from "../devices/pictures";
import { type Palette, mix, palettes } from "./colour";
import { type Device, type Materials, buds, converter, earphones, headphones, place, speaker } from "./objects";
import { type Paper, type Point, curve, d } from "./paper";
import { onStand } from "./products";
import { cable, dongle, lantern, pouch, tips } from "./shopObjects";

/** The shop's pictures lie under "/shop/<object>/<finish>/<view>". */

/** These come in one finish, which their drawing has already. */
const model =
  (product: Earbuds): Device =>
  (paper) =>
    group(paper, product, 0, 49, 106);

/**
 * Each key is a path segment and goes unescaped into a regular expression, so it must stay free of
 * special characters. The three models ignore the materials: for them a finish changes only the
 * surroundings.
 */
export const objects = {
  mossane: model(earbuds.mossane),
  tiravo: model(earbuds.tiravo),
  fulmix: model(earbuds["pendrel-fulmix"]),
  headphones,
  buds,
  earphones,
  speaker,
  converter,
  dongle,
  lantern,
  cable,
  tips,
  pouch,
};
export type ShopObject = keyof typeof objects;

/** The materials of each finish, and the colours around it by day and in the evening. */
export const finishes = {
  ink: { shell: "#2f2b42", soft: "#c9a27c", day: palettes.mist, evening: palettes.amber },
  ivory: { shell: "#f1e9de", soft: "#c9a58c", day: palettes.terracotta, evening: palettes.gold },
  violet: { shell: "#6b48c4", soft: "#e9d6f2", day: palettes.lilac, evening: palettes.violet },
  sage: { shell: "#6f917b", soft: "#f0ead6", day: palettes.sage, evening: palettes.sea },
  rose: { shell: "#dd93a0", soft: "#fdeee8", day: palettes.rose, evening: palettes.plum },
  amber: { shell: "#d07f45", soft: "#fbe7c6", day: palettes.morning, evening: palettes.plum },
  sea: { shell: "#2f6275", soft: "#e9cfa6", day: palettes.shore, evening: palettes.night },
  indigo: { shell: "#3b4a80", soft: "#c3cbe8", day: palettes.mist, evening: palettes.violet },
  plum: { shell: "#6d2c55", soft: "#f0b56e", day: palettes.terracotta, evening: palettes.amber },
  mist: { shell: "#a9abc4", soft: "#f4f2f8", day: palettes.mist, evening: palettes.night },
} satisfies Record<string, Materials & { day: Palette; evening: Palette }>;
/**
 * `satisfies` checks every row but keeps the exact keys, so this is a union of the finish names
 * and not merely `string`.
 */
export type Finish = keyof typeof finishes;

type View = (paper: Paper, device: Device, materials: Materials) => void;

const close: View = (paper, device, materials) => {
  const { width, height, colours } = paper;
  paper.add(`<rect width="${width}" height="${height}" fill="${paper.fade([colours.sky[0], colours.sky[1]], 50)}"/>`);
  // The discs share one centre and run from large to small, so each later one lies upon those
  // before it.
  for (const share of [0.78, 0.6, 0.42]) paper.disc(width * 0.55, height * 0.55, height * share, colours.paper, 0.3);
  place(paper, device, width * 0.52, height * 0.96, height * 0.88, materials, -14);
};

/** Hills before a low sun, and the device on the nearest. `middle` is where it stands, as a share of the width. */
export function evening(paper: Paper, device: Device, materials: Materials, middle = 0.5) {
  const { width, height, colours, random } = paper;
  const x = width * middle;
  paper.add(`<rect width="${width}" height="${height}" fill="${paper.fade([...colours.sky, colours.sky[2]])}"/>`);
  paper.disc(x, height * 0.48, height * 0.42, colours.light, 0.12);
  paper.disc(x, height * 0.48, height * 0.34, paper.fade([colours.light, mix(colours.light, colours.sky[2], 0.7)]));
  for (const [index, level] of [0.66, 0.74, 0.82].entries()) {
    // The nearest ridge hardly swings: it stays between 0.812 and 0.828 of the height, above the
    // 0.85 where the device is placed. With the swing of the others it could dip to 0.865.
    const swing = index === 2 ? 0.008 : 0.045;
    // Seven points run from -0.1 to 1.1 of the width, so the ends of the curve lie outside the
    // picture on both sides.
    const ridge = Array.from({ length: 7 }, (_, i): Point => [(width * (i - 0.5)) / 5, height * (level + random.between(-swing, swing))]);
    // The outline drops 40 below the picture and returns to the x of the first point, which keeps
    // its closing edges out of sight.
    paper.sheet(d`${curve(ridge)}V${height + 40}H${-width / 10}Z`, paper.land(0.1 + index * 0.3));
  }
  place(paper, device, x, height * 0.85, height * 0.58, materials);
}

const icon: View = (paper, device, materials) => place(paper, device, paper.width / 2, paper.height * 0.9, paper.height * 0.8, materials);

const views: Record<string, View> = { front: onStand, close, evening, icon };

/**
 * For the views this gives "(front|close|evening|icon)". The brackets also capture, and `read`
 * relies on the order of these groups.
 */
const named = (table: object) => `(${Object.keys(table).join("|")})`;

/** Matches the paths of the pictures that exist; with `name`, only those whose file name begins so. */
export const shopPath = (name = /\w/) =>
  new RegExp(`^/shop/${named(objects)}/${named(finishes)}/(?=${name.source})${named(views)}(-wide)?\\.`);

/**
 * The path must match `shopPath`; otherwise `exec` gives null and the destructuring throws.
 * "/shop/buds/ink/close-wide.png" yields buds, ink and close: "-wide" is accepted but has no
 * influence here.
 */
function read(path: string) {
  const [, object, finish, view] = shopPath().exec(path)!;
  return { device: objects[object as ShopObject], finish: finishes[finish as Finish], view: views[view!]! };
}

export function shopPalette(path: string): Palette {
  const { finish, view } = read(path);
  // Views are compared as functions, so wrapping `evening` in the table would silently switch its
  // pictures to the day palette.
  return view === evening ? finish.evening : finish.day;
}

export function shopPicture(paper: Paper, _number: number, path: string) {
  const { device, finish, view } = read(path);
  view(paper, device, finish);
}
