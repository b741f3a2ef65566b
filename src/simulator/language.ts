import type { Locale } from "@/locale";
import { storage } from "@/storage";
import { phone } from "./phone";

/** The app's language that the owner of this phone would choose. */
export const ownersLocale = (): Locale => (phone.language.startsWith("zh") ? "zh-Hans" : "en");

/** A text of the phone's own system, which follows the phone's language and not the app's. */
export const systemText = (english: string, chinese: string) => (ownersLocale() === "en" ? english : chinese);

/**
 * At its first start the app takes its language from the country, and the stand-in's country is China.
 * So the simulated phone comes with the language already chosen, unless a true first start is asked for.
 * `isRequested`: the address names a language, which also replaces an earlier choice.
 */
export function chooseLanguage(isRequested: boolean) {
  if (storage.has("locale") ? isRequested : !phone.trueFirstStart) storage.set("locale", ownersLocale());
}
