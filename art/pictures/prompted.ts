/*
 * Turns a prompt into the path of a picture and reads the size back out of such a path.
 * pathForPrompt first looks for a singer's words, then for the first matching row of cues, and
 * falls back to the landscapes. What it chose goes into the path as a number: a portrait's place
 * or an index into scenes. The patterns must therefore change together with the names built here.
 */
import { scenes } from "./covers";
import { portrait } from "./portrait";
import { hashText } from "./random";
import { keys, ribbons } from "./scenes/abstract";
import { aurora, clouds, courtyard, dunes, field, forest, ridges, town } from "./scenes/land";
import { cello, foliage, listening, turntable, vases, window } from "./scenes/still-life";
import { deep, islands, jetty, lake, moons, pond, sail } from "./scenes/water";

/** Pictures for a prompt: the existing scene that its words suggest, in any size. */

const cues: [words: RegExp, ...scenes: typeof scenes][] = [
  [/面部|人像|肖像|\b(portrait|face|singer)/i, portrait],
  [/海|船|\b(sea\b|ocean|beach|sail|boat|island)/i, sail, islands, jetty],
  [/鱼|鲸|\b(fish|whale|underwater)/i, deep, pond],
  [/湖|河|灯笼|\b(lake|river|lantern)/i, lake, pond],
  [/山|\b(mountain|hill|north)/i, ridges],
  [/林|树|\b(forest|tree|wood)/i, forest, foliage],
  [/沙漠|\b(desert|dune)/i, dunes],
  [/城|街|车|天台|\b(city|town|street|train|bus|rooftop)/i, town],
  [/雨|窗|咖啡|厨房|\b(rain|window|coffee|kitchen)/i, window, vases],
  [/月|星|夜|\b(moon|star|night)/i, moons, aurora],
  [/雪|冬|\b(snow|winter|aurora)/i, aurora, ridges],
  [/花|田野|夏|\b(flower|field|summer|spring)/i, field, vases],
  [/云|天空|\b(cloud|sky)/i, clouds],
  [/庭院|古风|\b(garden|courtyard|temple)/i, courtyard],
  [/琴|\b(piano|cello|classical)/i, keys, cello],
  [/舞|派对|\b(danc|party|jazz)/i, ribbons, turntable, listening],
];

/** The words that tell the singers of a music video apart, in the order of their portraits. */
const singerWords = ["男，短发，眼神深邃", "女，卷发", "男，短发，眼神沉稳", "女，直发"];
export const promptedSingerPath = /\/prompted\/\d{1,4}x\d{1,4}\/\w+_singer-\d\./;

const landscapes = [lake, ridges, clouds, dunes, field, islands, aurora, forest];

export const promptedPath = /\/prompted\/(\d{1,4})x(\d{1,4})\/\w+-\d+\./;
/** In pixels. */
export const longestPromptedSide = 2048;

/** Each `variation` of a prompt gives another picture. */
export function pathForPrompt(prompt: string, [width, height]: number[], variation: number): string {
  const name = `/prompted/${width}x${height}/${hashText(`${variation}${prompt}`).toString(36)}`;
  const singer = singerWords.findIndex((words) => prompt.includes(words));
  if (singer >= 0) return `${name}_singer-${singer + 1}.png`;
  // The order of cues decides: a prompt with both sea and moon gets the row of the sea. The
  // undefined stands where a row has its pattern, so both unpack alike.
  const [, ...fitting] = cues.find(([words]) => words.test(prompt)) ?? [undefined, ...landscapes];
  // Neighbouring variations step through the row: with three scenes and a hash that leaves 1,
  // variations 0, 1 and 2 give places 1, 2 and 0.
  const scene = fitting[(hashText(prompt) + variation) % fitting.length]!;
  // A scene that is not in scenes would give -1, which promptedPath does not match.
  return `${name}-${scenes.indexOf(scene)}.png`;
}

export function promptedSize(path: string): [width: number, height: number] {
  // The path must match promptedPath, otherwise exec gives null and the unpacking throws. A size
  // of 0x9999 becomes 64 by 2048.
  const [, width, height] = promptedPath.exec(path)!;
  const side = (pixels?: string) => Math.min(Math.max(Number(pixels), 64), longestPromptedSide);
  return [side(width), side(height)];
}
