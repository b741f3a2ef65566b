import { type Data, get, post } from "./operation";

/** An idea for a song. */
export interface InspirationWord {
  wordsId: number;
  wordsText: string;
}

export const creationApi = {
  getInspirationWords: get("/words/list", "reads").takes<{ count: number }>().answers<Data<InspirationWord[]>>(),
  /** Languages are codes such as "en", "zh" and "zh-TW". */
  translateText: post("/common/translate/text", "reads")
    .takes<{ sourceText: string; sourceLanguage: string; targetLanguage: string }>()
    .answers<Data<{ translatedText: string }>>(),
};
