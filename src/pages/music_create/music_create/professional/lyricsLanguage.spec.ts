/*
 * Tries pairs of lyrics and chosen language on `translationFor`: a row of two must give no offer,
 * and a row of four names the codes that the offer must have.
 */
import { expect, test } from "vitest";
import { translationFor } from "./lyricsLanguage";

const english = "We fold the evening into paper boats and let the river carry what we know";
/** The detector takes it for French. */
const chorus = "Oh oh oh, la la la, baby come on\nOh oh oh, la la la, baby come on";
const chinese = "我们把黄昏折成纸船，让河水带走所有的心事";

test.each<[lyrics: string, chosen: string | null, source?: string, target?: string]>([
  [english, null],
  [english, "English"],
  [chorus, "English"],
  [chorus, "Japanese", "fr", "ja"],
  ["Ich gehe heute Abend nach Hause", "English", "de", "en"],
  ["  la la la   ", "Japanese"],
  ["1234 5678 9012", "Japanese"],
  [chinese, "Cantonese"],
  [english, "Japanese", "en", "ja"],
  [english, "Cantonese", "en", "zh-TW"],
  [chinese, "French", "zh", "fr"],
  ["Мы складываем вечер в бумажные кораблики", "English", "zh", "en"],
])("%s, to be sung in %s", async (...[lyrics, chosen, sourceLanguage, targetLanguage]) => {
  // In a row of two both codes are undefined, so the `&&` makes the expected value undefined as
  // well.
  expect(await translationFor(lyrics, chosen)).toEqual(sourceLanguage && { sourceLanguage, targetLanguage });
});
