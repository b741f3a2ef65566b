/*
 * Checks pictures by path: each must be well-formed markup, come out identical when drawn again,
 * and carry none of the path's own text. `faults` does the first check with regular expressions
 * and returns what it finds, so an empty list means success and a failure shows the offending
 * piece.
 */
import { expect, test } from "vitest";
import { drawPicture } from ".";
import { aiToolPath } from "./aiTools";
import { faceplates } from "./faceplates";
import { speakerThemeNames } from "./speaker";

/** Unclosed elements and other XML errors. */
function faults(svg: string): string[] {
  // A stack of the elements still open; whatever remains on it at the end was never closed.
  const open: string[] = [];
  const found: string[] = svg.match(/NaN|undefined|Infinity|&/g) ?? [];
  for (const [tag, close, name, empty] of svg.matchAll(/<(\/?)([a-zA-Z]+)(?: [a-zA-Z0-9-]+="[^"<>]*")*(\/?)>/g)) {
    // With nothing left open, `pop` gives undefined, so a stray closing tag is reported as well.
    if (close && open.pop() !== name) found.push(tag);
    if (!close && !empty) open.push(name!);
  }
  const withoutClockDigits = svg.replace(/>[\d:]+<\/text>/g, "></text>");
  // Once all proper tags are removed, nothing may remain. A tag with a broken attribute does not
  // match and so turns up here, cut to 80 characters.
  const rest = withoutClockDigits.replace(/<\/?[a-zA-Z]+(?: [a-zA-Z0-9-]+="[^"<>]*")*\/?>/g, "");
  return [...found, ...open, ...(rest ? [rest.slice(0, 80)] : [])];
}

const numbered = (folder: string) => Array.from({ length: 60 }, (_, i) => `/${folder}/${i}.png`);

test.each([
  ["covers", numbered("covers")],
  ["avatars", numbered("avatars")],
  ["banners", numbered("banners")],
  ["photos", numbered("photos")],
  ["products", numbered("products")],
  ["device models", numbered("devices")],
  ["styles", [...numbered("preference/style"), ...numbered("ad/preference")]],
  ["rewards", ["coin", "coins", "record", "bird", "calendar", "plane"].map((name) => `/rewards/${name}.png`)],
  ["faceplates", Object.keys(faceplates).flatMap((name) => [`/custom/faceplates/${name}.png`, `/custom/showcase/${name}-wide.png`])],
  ["song themes", Array.from({ length: 20 }, (_, i) => `/new-ui/${228 + i}.png`)],
  ["speaker themes", speakerThemeNames.map((name) => `/speaker/themes/${name}.png`)],
  ["speaker effects", [...numbered("speaker/sound-effects"), ...numbered("speaker/lyric-effects")]],
  ["AI tools", [3, 4, 5, 6].flatMap((folder) => numbered(`new-ui${folder}`).slice(0, 31)).filter((path) => aiToolPath.test(path))],
  ["music-video choices", [...numbered("mv-styles").slice(1, 11), "/avatars/singer-1.png"]],
  ["moods", numbered("preference/mood")],
  [
    "named pictures",
    ["images/search", "images/empty", "forget/1", "new-ui/update", "new-ui/253", "new-ui/248", "new-ui/114"].map((name) => `/${name}.png`),
  ],
])("%s are sound, and stay the same", (_, paths) => {
  for (const path of paths) {
    const svg = drawPicture(path);
    expect(faults(svg), path).toEqual([]);
    // A second drawing must match, so a picture may not depend on state left over from an earlier
    // one.
    expect(drawPicture(path)).toBe(svg);
  }
});

test("the path's text is never written into the SVG", () => {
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
    // Nine nines in a row would come from the long number. Read as a JavaScript number, its 400
    // digits give Infinity, which `faults` catches.
    expect(svg).not.toMatch(/script|alert|☾|9{9}/);
  }
});
