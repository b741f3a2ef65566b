/*
 * Turns a path into an SVG picture. `drawPicture` takes the first entry of `kinds` whose hint
 * matches, makes a `Paper` with that entry's size and palette and a random source seeded from the
 * path or the entry's seed, lets the entry draw on it and returns the result as text. A new kind
 * of picture is a new entry, placed above any entry whose hint would also match its paths.
 */
import { aiToolPath, aiToolPicture } from "./aiTools";
import { type Palette, palettes } from "./colour";
import { scenes } from "./covers";
import { customLogo, customModel, logoPath, modelPath, showcase, showcasePalette, showcasePath } from "./customEarphones";
import { creationPalette, creationPath, creationPicture, creationSeed } from "./creation";
import { eqPreset, eqPresetPath } from "./eqPresets";
import { faceplatePath, faceplatePreset, plateSize } from "./faceplates";
import { numberOf, paletteOf } from "./ground";
import { mvStyle, mvStylePalette, mvStylePath } from "./mvStyles";
import { Paper } from "./paper";
import { portrait, singer } from "./portrait";
import { deviceIcon, product } from "./products";
import { promptedPath, promptedSingerPath, promptedSize } from "./prompted";
import { hashText, randomFrom } from "./random";
import { reward, rewardPath } from "./rewards";
import { shopPalette, shopPath, shopPicture } from "./shop";
import { soundEffect, soundEffectPath, speakerTheme, speakerThemePalette, speakerThemePath } from "./speaker";
import { lyricEffect } from "./speaker/lyricEffects";
import { tile, tilePath } from "./tiles";
import { created, favourites, mending, playlist, search, shelf, verify } from "./vignettes";

type Size = [width: number, height: number];

/**
 * One rule of the table. Its functions get a path that `hint` has matched, so they may read names
 * out of it with the same pattern.
 */
interface Kind {
  hint: RegExp;
  size: Size | ((path: string) => Size);
  draw: (paper: Paper, number: number, path: string) => void;
  /** Without the grain of paper: small, or drawn for a ground that the page gives. */
  plain?: boolean;
  /** Always these colours, or those that the path names. */
  palette?: Palette | ((path: string) => Palette);
  /** Paths with the same seed get the same random shapes. Without it, the path is the seed. */
  seed?: (path: string) => string;
}

function scene(paper: Paper, number: number) {
  // a repeated scene is mirrored
  const flip = Math.floor(number / scenes.length) % 2 === 1;
  // With 10 scenes, number 13 would be scene 3 mirrored and 23 the same scene unmirrored. The
  // matrix turns x into the width minus x, which keeps the mirrored picture on the paper.
  if (flip) paper.add(`<g transform="matrix(-1 0 0 1 ${paper.width} 0)">`);
  scenes[number % scenes.length]!(paper, number);
  if (flip) paper.add("</g>");
}

const { lilac, rose, violet } = palettes;

/**
 * The hash is taken from the whole path, so the colours don't depend on just a number at its end.
 * As a string of digits it passes through `numberOf` like the number of a file.
 */
const promptedPalette = (path: string) => paletteOf(String(hashText(path)));

/**
 * Order matters because the first match wins: the card and wide showcases stand above the bare
 * pattern, which would match them too, and singers above the other avatars. The last hint matches
 * any path, so the search in `drawPicture` finds an entry every time.
 */
const kinds: Kind[] = [
  { hint: promptedSingerPath, size: promptedSize, draw: singer, palette: promptedPalette },
  { hint: promptedPath, size: promptedSize, draw: scene, palette: promptedPalette },
  { hint: tilePath, size: [300, 300], draw: tile, plain: true },
  { hint: shopPath(/icon/), size: [160, 160], draw: shopPicture, palette: shopPalette, plain: true },
  { hint: shopPath(/\w+-wide/), size: [900, 600], draw: shopPicture, palette: shopPalette },
  { hint: shopPath(), size: [750, 750], draw: shopPicture, palette: shopPalette },
  { hint: faceplatePath, size: [plateSize, plateSize], draw: faceplatePreset, plain: true },
  { hint: logoPath, size: [240, 240], draw: customLogo, plain: true },
  { hint: modelPath, size: [400, 400], draw: customModel, plain: true, palette: lilac },
  { hint: showcasePath("-card"), size: [1017, 510], draw: showcase, palette: palettes.plum },
  { hint: showcasePath("-wide"), size: [900, 600], draw: showcase, palette: showcasePalette },
  { hint: showcasePath(), size: [750, 750], draw: showcase, palette: showcasePalette },
  { hint: creationPath, size: [1000, 600], draw: creationPicture, palette: creationPalette, seed: creationSeed, plain: true },
  {
    hint: aiToolPath,
    // The picture is looked up anew for its size, palette, seed and drawing, so `aiToolPicture`
    // has to give the same answer for the same path.
    size: (path) => aiToolPicture(path).size,
    draw: (paper, _number, path) => aiToolPicture(path).draw(paper),
    palette: (path) => aiToolPicture(path).palette,
    seed: (path) => aiToolPicture(path).seed ?? path,
  },
  { hint: eqPresetPath, size: [320, 240], draw: eqPreset, plain: true },
  { hint: speakerThemePath, size: [600, 600], draw: speakerTheme, palette: speakerThemePalette },
  { hint: soundEffectPath, size: [120, 120], draw: soundEffect, plain: true },
  { hint: /\/speaker\/lyric-effects\//, size: [300, 220], draw: lyricEffect, plain: true, palette: violet },
  { hint: rewardPath, size: [360, 360], draw: reward, plain: true, palette: lilac },
  { hint: mvStylePath, size: [600, 600], draw: mvStyle, palette: mvStylePalette, plain: true },
  { hint: /\/avatars\/singer-/, size: [400, 400], draw: singer },
  { hint: /\/avatars\//, size: [400, 400], draw: portrait },
  { hint: /\/banners\//, size: [1200, 600], draw: scene },
  { hint: /\/photos\/.*(wide|landscape)/, size: [800, 600], draw: scene },
  { hint: /\/photos\//, size: [600, 800], draw: scene },
  { hint: /\/products\//, size: [600, 600], draw: product },
  { hint: /\/devices\//, size: [400, 400], draw: deviceIcon, plain: true },

  // pictures that the app asks for by name
  { hint: /\/images\/search\./, size: [480, 400], draw: search, plain: true, palette: lilac },
  {
    hint: /\/images\/(empty|no-data)\./,
    size: [480, 400],
    draw: shelf,
    plain: true,
    palette: lilac,
  },
  { hint: /\/forget\/1\./, size: [480, 400], draw: verify, plain: true, palette: lilac },
  { hint: /\/new-ui\/update\./, size: [480, 400], draw: mending, plain: true, palette: lilac },
  { hint: /\/new-ui\/253\./, size: [300, 300], draw: favourites, plain: true, palette: rose },
  { hint: /\/new-ui\/248\./, size: [300, 300], draw: created, plain: true, palette: violet },
  { hint: /\/new-ui\/114\./, size: [300, 300], draw: playlist, plain: true, palette: lilac },

  { hint: /^/, size: [600, 600], draw: scene },
];

/** Draws a picture as SVG. The path decides what it shows, and the same path always gives the same picture. */
export function drawPicture(path: string): string {
  // An entry without a palette gets one from the path's number, or from a hash if the path has no
  // number.
  const { size, draw, plain, palette = paletteOf, seed } = kinds.find(({ hint }) => hint.test(path))!;
  const paper = new Paper(
    ...(typeof size === "function" ? size(path) : size),
    typeof palette === "function" ? palette(path) : palette,
    randomFrom(seed?.(path) ?? path),
  );
  // The number picks among variants, such as the scene, while the random source varies the shapes.
  // Two photos with the same number therefore share a scene but can differ in its details.
  draw(paper, numberOf(path), path);
  return paper.toSvg({ grained: !plain });
}
