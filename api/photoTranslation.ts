import { post } from "./operation";

export type TargetLanguage = "zh" | "en";

export const photoTranslationApi = {
  /** Both pictures are Base64 without a data-address prefix; the translated one is a JPEG. */
  translatePhoto: post("/audio/image-translate", "reads")
    .takes<{ imageBase64: string; target: TargetLanguage }>()
    .answers<{ imageBase64?: string }>(),
};
