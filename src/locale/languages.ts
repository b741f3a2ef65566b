import { type Locale, type MessageKey, locale, translate } from ".";

/** What the user can choose from; `text` is the language's name for itself. */
export const languages: { value: Locale; name: MessageKey; text: string }[] = [
  { value: "zh-Hans", name: "other.simplifiedChinese", text: "简体中文" },
  { value: "en", name: "other.english", text: "English" },
];

/** The name of the language in use. */
export const languageName = () => translate(languages.find(({ value }) => value === locale.value)!.name);
