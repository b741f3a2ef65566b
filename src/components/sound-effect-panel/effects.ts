import type { SystemSettingEcho } from "@api/speakerModules";
import { settings } from "@/settings";
import { keyText } from "@/utils/speakerValues";

export interface SoundEffectOption {
  value: string;
  label: string;
  image: string;
  /** Shown while the effect is highlighted. */
  activeImage: string;
}

/** The key that switches the effects off. */
export const noEffect = "0";

/** Shown, in every language, until the speaker reports its own list. */
export const fallbackEffectList = ["流行", "古典", "重金属", "重低音", "现代", "爵士"].map((label, index): SoundEffectOption => {
  const picture = `${settings.assetBaseUrl}/speaker/sound-effects/${index + 1}`;
  return { value: String(index + 1), label, image: `${picture}.png`, activeImage: `${picture}-active.png` };
});

/** The speaker's names win over the built-in ones, and the built-in pictures over the speaker's. */
export function toEffectOptions(entries: NonNullable<SystemSettingEcho["soundEffectList"]>): SoundEffectOption[] {
  return entries.flatMap((entry) => {
    const value = keyText(entry?.key ?? entry?.value);
    if (!value || value === noEffect) return [];
    const builtIn = fallbackEffectList.find((effect) => effect.value === value);
    const image = builtIn?.image || entry.image || entry.coverUrl || entry.activeImage || "";
    return { value, label: entry.name || entry.label || value, image, activeImage: builtIn?.activeImage || entry.activeImage || image };
  });
}
