import { auth } from "./texts/auth";
import { music } from "./texts/music";
import { my } from "./texts/my";
import { news } from "./texts/news";
import { order } from "./texts/order";
import { other } from "./texts/other";
import { settings } from "./texts/settings";
import { showToast } from "./texts/showToast";

const groups = { auth, music, showToast, settings, my, order, news, other };

type Groups = typeof groups;

export type Locale = "en" | "zh-Hans";

/** The full key of a text: "auth.login". */
export type MessageKey = { [G in keyof Groups]: `${G}.${keyof Groups[G] & string}` }[keyof Groups];

export type Catalogue = Record<keyof Groups, Record<string, string>>;

function catalogue(language: 0 | 1): Catalogue {
  const entries = Object.entries(groups).map(([group, texts]) => [
    group,
    Object.fromEntries(
      Object.entries(texts)
        .map(([key, pair]) => [key, pair[language]])
        .filter(([, text]) => text !== null),
    ),
  ]);
  return Object.fromEntries(entries);
}

/** Every text of the app, by language, group and key. */
export const messages: Record<Locale, Catalogue> = { en: catalogue(0), "zh-Hans": catalogue(1) };
