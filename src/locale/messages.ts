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

/** The placeholders that are filled from the settings, not by the caller. */
export type MakerDetail = "companyAddress" | "companyProfile" | "shippingOrigin" | "complaintEmail";

/** The names in a text's braces that its caller fills. The compiler knows them only in texts that are declared "as const". */
type Placeholder<Text> = string extends Text
  ? 'Declare this text "as const"'
  : Text extends `${string}{${infer Name}}${infer Rest}`
    ? Exclude<Name, MakerDetail> | Placeholder<Rest>
    : never;

type EnglishText<Group extends keyof Groups, Name> = Name extends keyof Groups[Group]
  ? Groups[Group][Name] extends readonly [infer English, unknown]
    ? English
    : never
  : never;

type KeysWithValues<Group extends keyof Groups> = {
  [Name in keyof Groups[Group] & string]: [Placeholder<EnglishText<Group, Name>>] extends [never] ? never : `${Group}.${Name}`;
}[keyof Groups[Group] & string];

/** The full key of a text with placeholders: "other.selectedCount". */
export type FilledKey = { [Group in keyof Groups]: KeysWithValues<Group> }[keyof Groups];

/** The full key of any other text: "auth.login". */
export type MessageKey = Exclude<{ [Group in keyof Groups]: `${Group}.${keyof Groups[Group] & string}` }[keyof Groups], FilledKey>;

/** A value for each placeholder. */
export type ValuesOf<Key extends FilledKey> = Key extends `${infer Group extends keyof Groups}.${infer Name}`
  ? Record<Placeholder<EnglishText<Group, Name>>, string | number>
  : never;

export type Catalogue = Record<keyof Groups, Record<string, string>>;

const columns = { en: 0, "zh-Hans": 1 } as const;

/** Returns undefined for a key that the language lacks. */
export function findText(key: MessageKey | FilledKey, locale: Locale): string | undefined {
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
