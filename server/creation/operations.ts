/*
 * Answers two requests from fixed seed data: a random choice of song ideas, and a translation that
 * puts stock verse in place of the sung lines.
 */
import { clamp, sampleSize } from "es-toolkit";
import { creationApi } from "@api/creation";
import { implement } from "../core/implement";
import { localized, refuse, text } from "../core/operation";
import { isSungLine } from "../songs/lyrics";
import { ideas, verses } from "./seed";

/** Help with writing a song: ideas, and lyrics in another language. */
export const creationOperations = implement(creationApi, {
  getInspirationWords: (call) => {
    const words = ideas.map((idea, index) => ({ wordsId: index + 1, wordsText: localized(...idea, call) }));
    // A count that is missing, zero or not a number means 10; the rest are held between 1 and the
    // 12 ideas, so -3 gives 1.
    return { data: sampleSize(words, clamp(Math.floor(Number(call.query.count)) || 10, 1, words.length)) };
  },

  translateText: (call) => {
    const source = text(call.body.sourceText, 5000);
    if (!source.trim()) refuse("There is nothing to translate", "没有可翻译的内容", call);
    const verse = verses.get(text(call.body.targetLanguage)) ?? refuse("This language isn't supported", "暂不支持该语言", call);
    let sung = 0;
    // Other lines pass through unchanged and use up no verse. With four lines of verse, the fifth
    // sung line gets the first again.
    const lines = source.split("\n").map((line) => (isSungLine(line) ? verse[sung++ % verse.length] : line));
    return { data: { translatedText: lines.join("\n") } };
  },
});
