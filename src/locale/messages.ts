import { auth } from "./texts/auth";
import { music } from "./texts/music";
import { my } from "./texts/my";
import { news } from "./texts/news";
import { order } from "./texts/order";
import { other } from "./texts/other";
import { settings } from "./texts/settings";
import { showToast } from "./texts/showToast";
import type { Texts } from "./types";

const groups = { auth, music, showToast, settings, my, order, news, other };

type Groups = typeof groups;

export type Locale = "en" | "zh-Hans";

/** The full key of a text: "auth.login". */
export type MessageKey = { [G in keyof Groups]: `${G}.${keyof Groups[G] & string}` }[keyof Groups];

export type Catalogue = Record<keyof Groups, Record<string, string>>;

const columns = { en: 0, "zh-Hans": 1 } as const;

/** Returns undefined for a key that the language lacks. */
export function findText(key: MessageKey, locale: Locale): string | undefined {
  const point = key.indexOf(".");
  const group: Texts | undefined = groups[key.slice(0, point) as keyof Groups];
  return group?.[key.slice(point + 1)]?.[columns[locale]] ?? undefined;
}

function catalogue(locale: Locale): Catalogue {
  const entries = Object.entries(groups).map(([group, texts]) => [
    group,
    Object.fromEntries(
      Object.entries(texts)
        .map(([key, pair]) => [key, pair[columns[locale]]])
        .filter(([, text]) => text !== null),
    ),
  ]);
  return Object.fromEntries(entries);
}

/** Every text of the app, by language, group and key. Built when it is read: that is too slow for the app's start. */
export const messages: Record<Locale, Catalogue> = {
  get en() {
    return catalogue("en");
  },
  get "zh-Hans"() {
    return catalogue("zh-Hans");
  },
};
