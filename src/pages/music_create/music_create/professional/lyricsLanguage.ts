/** The languages that lyrics are told apart by, under their ISO 639-3 codes. */
const detectable: Record<string, string> = {
  cmn: "Mandarin",
  yue: "Mandarin",
  eng: "English",
  jpn: "Japanese",
  kor: "Korean",
  fra: "French",
  spa: "Spanish",
  deu: "German",
  ita: "Italian",
  tur: "Turkish",
  rus: "Russian",
  por: "Portuguese",
  vie: "Vietnamese",
  ind: "Indonesian",
  tha: "Thai",
  zlm: "Malay",
  arb: "Arabic",
  hin: "Hindi",
};

/** The translation service's codes of the languages that a song can be sung in. */
const translationCodes: Record<string, string> = {
  Mandarin: "zh",
  Cantonese: "zh-TW",
  English: "en",
  Japanese: "ja",
  Korean: "ko",
  French: "fr",
  Spanish: "es",
  German: "de",
  Italian: "it",
};

/** A chorus moves English lyrics a little closer to some other language: at this score, of 1 for the likeliest, they still count as English. */
const mostLikelyEnglish = 0.9;

async function detectLanguage(text: string, chosen: string): Promise<string | undefined> {
  if (text.trim().length < 10) return undefined;
  // A detector that can't be loaded doesn't hold up the song.
  const detector = await import("franc").catch(() => undefined);
  const scores = detector?.francAll(text, { only: Object.keys(detectable) }) ?? [];
  const english = scores.find(([code]) => code === "eng")?.[1] ?? 0;
  if (chosen === "English" && english >= mostLikelyEnglish) return chosen;
  return detectable[scores[0]?.[0] ?? ""];
}

export interface Translation {
  sourceLanguage: string;
  targetLanguage: string;
}

/** The translation to offer when the lyrics are in another language than the chosen one. */
export async function translationFor(lyrics: string, chosen: string | null): Promise<Translation | undefined> {
  const targetLanguage = chosen && translationCodes[chosen];
  if (!targetLanguage) return undefined;
  const detected = await detectLanguage(lyrics, chosen);
  const written = chosen === "Cantonese" ? "Mandarin" : chosen;
  if (!detected || detected === written) return undefined;
  return { sourceLanguage: translationCodes[detected] ?? "zh", targetLanguage };
}
