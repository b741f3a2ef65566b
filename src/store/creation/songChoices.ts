/*
 * Supplies the pickers for making a song, pairing translated labels with the fixed values behind
 * them. The labels are looked up inside `computed`, so they can change with the language while the
 * values stay the same. `options` does this for the simple lists; themes, models and rhythms need
 * other fields and build their own rows.
 */
import { computed } from "vue";
import type { DictEntry } from "@api/songs";
import { type MessageKey, translate } from "@/locale";
import { settings } from "@/settings";

/** The fixed choices of the creation modes. Their labels follow the app's language. */

const options = <Value>(...rows: [label: MessageKey, value: Value][]) =>
  computed(() => rows.map(([label, value]) => ({ label: translate(label), value })));

/**
 * New rows belong at the end: the position becomes the theme's `value`, which `SongTexts` keeps
 * across a restart, so after a reordering a saved number would mean another theme.
 */
const themeRows: [label: MessageKey, style: string, mood: string][] = [
  ["other.dreamCoreWhisper", "instrumental", "nostalgic"],
  ["other.isolatedIslandEcho", "acoustic", "lonely"],
  ["other.happyMoments", "children", "joyful"],
  ["other.gothicPrayer", "metal", "peaceful"],
  ["other.darkTideMelody", "world_music", "touching"],
  ["other.loveSongSorrow", "r_b", "melancholic"],
  ["other.calmHealing", "chinese_style", "healing"],
  ["other.dynamicFitness", "dance", "exciting"],
  ["other.partyVibe", "k_pop", "exciting"],
  ["other.djElectronic", "electronic", "exciting"],
];

const themePicture = (number: number) => `${settings.assetBaseUrl}/profile/upload/2025/new-ui/${number}.png`;

export const themes = computed(() =>
  themeRows.map(([label, style, mood], index) => {
    const id = index + 1;
    // Theme 1 gets pictures 228 and 238, theme 10 gets 237 and 247. An eleventh would get 238 as
    // its plain icon, which is already the active icon of theme 1.
    return { id, value: id, label: translate(label), style, mood, icon: themePicture(227 + id), activeIcon: themePicture(237 + id) };
  }),
);

/** `credits` is the price of one generation. `limit`, in songs a day, is only for display. */
export const modelList = computed(() => [
  { label: translate("music.basicModel"), value: "chirp-v6", desc: translate("music.universalApplicability"), credits: 10, limit: 2 },
  {
    label: translate("music.precisionModel"),
    value: "chirp-v5-5",
    desc: translate("music.referenceLyricsCustomStyle"),
    credits: 20,
    limit: 2,
  },
]);

/**
 * These values run from 1 to 3, while `songType` in a `SongTaskBatch` runs from 0 to 2, so the two
 * numbers aren't interchangeable.
 */
export const translatedModes = options(["music.minimalist", 1], ["music.advanced", 2], ["music.professional", 3]);

export const voiceOptions = options(
  ["other.femaleVocals", "Female Vocal,"],
  ["other.maleVocals", "Male Vocal"],
  ["other.childrensVoices", "Childlike Vocal"],
  ["other.maleFemaleDuet", "Male and Female Duet"],
);

export const languageOptions = options(
  ["other.chinese", "Mandarin"],
  ["other.cantonese", "Cantonese"],
  ["other.english", "English"],
  ["other.french", "French"],
  ["other.spanish", "Spanish"],
  ["other.korean", "Korean"],
  ["other.japanese", "Japanese"],
  ["other.german", "German"],
  ["other.italian", "Italian"],
);

export const rhythmList = computed((): DictEntry[] => [
  { dictLabel: translate("other.fastPaced"), dictValue: "fast tempo" },
  { dictLabel: translate("other.mediumTempo"), dictValue: "mid-tempo" },
  { dictLabel: translate("other.slowPaced"), dictValue: "slow tempo" },
]);
