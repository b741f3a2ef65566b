import { type DictEntry, englishTagName } from "@api/songs";
import { locale } from ".";

/** A style or mood in the app's language. The dictionary has no English labels, so they are made from the values. */
export const tagLabel = ({ dictLabel, dictValue }: DictEntry) => (locale.value === "en" ? englishTagName(dictValue) : dictLabel);
