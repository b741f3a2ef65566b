import { ref } from "vue";
import { systemInfo } from "@/kit/system";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { type FilledKey, type Locale, type MakerDetail, type MessageKey, type ValuesOf, findText } from "./messages";

export type { Locale, MessageKey } from "./messages";

const isLocale = (text: unknown): text is Locale => text === "en" || text === "zh-Hans";

function startLocale(): Locale {
  const stored = storage.get("locale");
  const preferred = stored || systemInfo().language;
  const locale = isLocale(preferred) ? preferred : "zh-Hans";
  storage.set("locale", locale);
  // A stored language wins: the country of the IP address decides only on the very first start.
  if (stored) storage.set("locale-ip-checked", 1);
  console.info(`[locale] stored "${stored}", phone "${systemInfo().language}": ${locale}`);
  return locale;
}

/** The live language. Every text that is looked up in a template follows it. */
export const locale = ref<Locale>(startLocale());

/** Sets the live language and remembers it. */
export function setLocale(value: Locale) {
  locale.value = value;
  storage.set("locale", value);
}

/** The user's own choice, which neither the phone nor the country overrides later. */
export function switchLocale(value: Locale) {
  setLocale(value);
  storage.set("locale-ip-checked", 1);
}

const makerDetails = (): Record<MakerDetail, string> => ({
  companyAddress: settings.companyAddress[locale.value],
  companyProfile: settings.companyProfile[locale.value],
  shippingOrigin: settings.shippingOrigin[locale.value],
  complaintEmail: settings.complaintEmail,
});

/** The text of a key in the live language, with a value for each of its placeholders. */
export function translate(key: MessageKey): string;
export function translate<Key extends FilledKey>(key: Key, values: ValuesOf<Key>): string;
export function translate(key: MessageKey | FilledKey, values?: Record<string, string | number>): string {
  const text = findText(key, locale.value) ?? key;
  return text.replace(/\{(\w+)\}/g, (placeholder, name) => String(values?.[name] ?? makerDetails()[name as MakerDetail] ?? placeholder));
}

/** Joins texts into a phrase: English needs blanks between them, Chinese has none. */
export const joinWords = (...words: (string | number)[]) => words.join(locale.value === "en" ? " " : "").trim();
