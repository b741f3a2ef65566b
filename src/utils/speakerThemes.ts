import type { SpeakerPreset, ThemeEcho, ThemeEntry } from "@api/speakerModules";
import { keyText } from "./speakerValues";

export interface SpeakerOption {
  key: string;
  /** Empty when the speaker gives none. */
  name: string;
}

/** A list of themes, fonts, languages or time zones from an echo, without the entries that have no key. */
export function toOptions(entries: ThemeEntry[] | null | undefined): SpeakerOption[] {
  return (Array.isArray(entries) ? entries : [])
    .map((entry) => (typeof entry === "object" ? { key: keyText(entry?.key), name: entry?.name || "" } : { key: keyText(entry), name: "" }))
    .filter(({ key }) => key);
}

export const themeListOf = (echo: ThemeEcho) => [echo.ThemeList, echo.themeList].find((list) => Array.isArray(list));

/** An `activeThemeKey` wins even when it is the empty text. */
export const activeKeyOf = (echo: ThemeEcho) => keyText(echo.activeThemeKey ?? echo.activeKey);

/**
 * The presets that a speaker's theme list names, in its order and with its names.
 * Undefined when it names none of them: the page then keeps what it shows.
 */
export function applyThemeList<Preset extends SpeakerPreset>(presets: Preset[], themes: ThemeEntry[] | null | undefined) {
  const byKey = new Map(presets.map((preset) => [keyText(preset.presetKey), preset]));
  const named = toOptions(themes).flatMap(({ key, name }): Preset[] => {
    const preset = byKey.get(key);
    return preset ? [{ ...preset, name: name || preset.name }] : [];
  });
  return named.length > 0 ? named : undefined;
}
