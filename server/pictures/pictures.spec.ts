/*
 * Draws many pictures from their paths and checks the SVG as text, without a real parser. The
 * faults helper gives an empty list for a sound drawing, and comparing that list with the path as
 * message names the picture that fails.
 */
import { expect, test } from "vitest";
import { drawPicture } from "./index";

/** Names of elements left open, and whatever a parser would stumble over. */
function faults(svg: string): string[] {
  const open: string[] = [];
  const found: string[] = svg.match(/NaN|undefined|Infinity|&/g) ?? [];
  // Opening tags are stacked and each closing tag must match the last one: in "<g><path/></a>" the
  // "</a>" takes "g" off the stack and is reported.
  for (const [tag, close, name, empty] of svg.matchAll(
    /<(\/?)([a-zA-Z]+)(?: [a-zA-Z0-9-]+="[^"<>]*")*(\/?)>/g,
  )) {
    if (close && open.pop() !== name) found.push(tag);
    if (!close && !empty) open.push(name!);
  }
  // Whatever is left once the tags are removed counts as a fault, even a line break or text
  // between elements.
  const rest = svg.replace(/<\/?[a-zA-Z]+(?: [a-zA-Z0-9-]+="[^"<>]*")*\/?>/g, "");
  return [...found, ...open, ...(rest ? [rest.slice(0, 80)] : [])];
}

const folders = [
  "covers",
  "avatars",
  "banners",
  "photos",
  "products",
  "devices",
  "profile/upload/2025/preference/style",
  "profile/upload/2025/preference/mood",
  "ad/preference",
];

test.each(folders)("every picture of %s is sound, and stays the same", (folder) => {
  // Sixty numbers go through the list of 24 scenes more than twice.
  for (let i = 0; i < 60; i++) {
    const path = `/${folder}/${i}.png`;
    const svg = drawPicture(path);
    expect(faults(svg), path).toEqual([]);
    expect(drawPicture(path)).toBe(svg);
  }
});

// Of the 400 nines only the last nine are read as the picture's number, so nine nines in a row
// would betray that number or the path itself.
test("nothing of the path reaches the picture", () => {
  for (const path of [
    "",
    "/",
    '/covers/"><script>alert(1)</script>.png',
    "/avatars/%3Cb%3E&amp;'\".png",
    `/covers/${"9".repeat(400)}.png`,
    "/covers/晨 ☾.png",
  ]) {
    const svg = drawPicture(path);
    expect(faults(svg), path).toEqual([]);
    expect(svg).not.toMatch(/script|alert|☾|9{9}/);
  }
});
