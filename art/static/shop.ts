/*
 * Draws the shop's banners, a picture for reviews and two category icons. Banner data names an
 * object and a finish, which are looked up in shared tables and handed to `evening` to draw the
 * scene; the words go on top. The exported list turns the data into file names with functions that
 * draw only when called.
 */
import { type Palette, palettes } from "../pictures/colour";
import { Paper, box } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { type Finish, type ShopObject, evening, finishes, objects } from "../pictures/shop";
import { type Device, lit } from "../pictures/objects";
import { star } from "./notices";

/**
 * The name is both the random key and part of the file name, so it has to be unique, and changing
 * it affects both.
 */
interface Banner {
  name: string;
  object: ShopObject;
  finish: Finish;
  colours: Palette;
  /** Two lines of title, and a small line below them. */
  en: [string, string, string];
  zh: [string, string, string];
}

const banners: Banner[] = [
  {
    name: "quiet",
    object: "headphones",
    finish: "violet",
    colours: palettes.violet,
    en: ["Let the world", "grow quiet", "Vornel Hush"],
    zh: ["戴上它", "世界静下来", "Vornel 静夜 头戴耳机"],
  },
  {
    name: "artists",
    object: "earphones",
    finish: "amber",
    colours: palettes.plum,
    en: ["A landscape", "to wear", "Nightfall Artist Edition"],
    zh: ["一片山色", "戴在耳边", "「暮山」艺术家联名"],
  },
  {
    name: "home",
    object: "lantern",
    finish: "amber",
    colours: palettes.night,
    en: ["Carry the", "evening outside", "Vornel Lantern"],
    zh: ["把夜晚", "提到户外去", "Vornel 提灯 便携音箱"],
  },
];

/**
 * The random key leaves out the language, so both versions of a banner start from the same one and
 * differ only in their words.
 */
function banner({ name, object, finish, colours }: Banner, [first, second, line]: Banner["en"]) {
  const paper = new Paper(1200, 600, colours, randomFrom(name));
  evening(paper, objects[object], finishes[finish], 0.74);
  const text = (y: number, size: number, words: string) =>
    paper.add(`<text x="72" y="${y}" font-size="${size}" font-weight="600" fill="${colours.paper}">${words}</text>`);
  text(140, 68, first);
  text(226, 68, second);
  text(536, 36, line);
  return paper.toSvg({ grained: false });
}

/** The category "All": four tiles. */
function allProducts(finish: Finish) {
  const { shell, soft, day } = finishes[finish];
  const paper = new Paper(160, 160, day, randomFrom("all"));
  for (const index of [0, 1, 2, 3]) {
    // Two columns and two rows: tiles of 48 with a gap of 8 and a margin of 28 fill the 160
    // exactly. Tile 1, at the upper right, has a radius of half its width and so becomes a circle
    // in the softer colour.
    const outline = box(28 + (index % 2) * 56, 28 + Math.floor(index / 2) * 56, 48, 48, index === 1 ? 24 : 14);
    paper.sheet(outline, lit(paper, index === 1 ? soft : shell, 45), 0.2);
  }
  return paper.toSvg({ grained: false });
}

/** Beside the stars of the review form. */
function reviewPicture() {
  const paper = new Paper(320, 320, palettes.violet, randomFrom("review"));
  // A device made on the spot, passed where banners pass an entry of `objects`. The bubble's body
  // runs from y -40 to 26, so the star at -7 sits in its middle, with the tail left out of
  // account.
  const bubble: Device = (sheet, { soft }) => {
    sheet.sheet(
      "M-32 -40H32A14 14 0 0 1 46 -26V12A14 14 0 0 1 32 26H2L-18 44V26H-32A14 14 0 0 1 -46 12V-26A14 14 0 0 1 -32 -40Z",
      soft,
      0.2,
    );
    star(sheet, 0, -7, 24, 0);
  };
  evening(paper, bubble, finishes.violet);
  return paper.toSvg({ grained: false });
}

/**
 * Three banners in two languages give six entries, and three single pictures follow. `as const`
 * keeps the languages as literal types, without which `each[language]` wouldn't type-check.
 */
export const shopPictures = [
  ...banners.flatMap((each) =>
    (["en", "zh"] as const).map((language) => ({
      file: `shop/banner-${each.name}-${language}.webp`,
      draw: () => banner(each, each[language]),
    })),
  ),
  { file: "shop/review.webp", draw: reviewPicture },
  { file: "shop/all.png", draw: () => allProducts("mist") },
  { file: "shop/all-active.png", draw: () => allProducts("violet") },
];
