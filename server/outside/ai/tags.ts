import type { DictEntry } from "@api/songs";
import { hashText } from "../../../art/pictures/random";
import { moods, styles, tagName } from "../../songs/tags";

/** How the stand-in AI services read a text: by the styles and moods that it names or suggests. */

export const isChinese = (text: string) => /\p{Script=Han}/u.test(text);

export const pick = <Item>(items: readonly Item[], text: string) => items[hashText(text) % items.length]!;

const cues: [words: RegExp, style: string, mood: string][] = [
  [/雨|\brain/i, "r_b", "rainy_walk"],
  [/海|夏|\b(sea\b|beach|summer)/i, "pop", "beach_vacation"],
  [/摇篮|睡|\b(lullaby|sleep)/i, "children", "sleep"],
  [/舞|\bdanc/i, "dance", "party"],
  [/咖啡|\bcoffee/i, "jazz", "coffee_time"],
  [/冬|雪|\b(winter|snow)/i, "world_music", "winter_sunshine"],
  [/车|路|\b(driv|road)/i, "electronic", "driving_travel"],
  [/跑|\b(run|gym)/i, "rock", "workout_fitness"],
  [/想你|灯笼|\b(miss|lantern)/i, "chinese_style", "missing"],
  [/爱|\blove/i, "ballad", "romantic"],
  [/信|毕业|\b(letter|graduat|childhood)/i, "acoustic", "nostalgic"],
];

/** The entry whose value or name stands last in the text: tags follow the words that they describe. */
function named(entries: DictEntry[], text: string): string | undefined {
  const words = ` ${text.toLowerCase().replace(/[^a-z&_/\p{Script=Han}-]+/gu, " ")} `.replace(/(\p{Script=Han}+)/gu, " $1 ");
  const placeOf = ({ dictLabel, dictValue }: DictEntry) =>
    Math.max(...[dictLabel, ` ${dictValue} `, ` ${tagName(dictValue, "en").toLowerCase()} `].map((name) => words.lastIndexOf(name)));
  return entries.filter((entry) => placeOf(entry) >= 0).sort((a, b) => placeOf(b) - placeOf(a))[0]?.dictValue;
}

export function tagsOf(text: string) {
  const [, style, mood] = cues.find(([words]) => words.test(text)) ?? pick(cues.slice(-2), text);
  return { style: named(styles, text) ?? style, mood: named(moods, text) ?? mood };
}
