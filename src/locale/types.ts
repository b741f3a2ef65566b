/**
 * The texts of one feature: every key with its English and its Chinese text, side by side.
 * `null` marks a text that one of the languages does without.
 */
export type Texts = Record<string, readonly [en: string | null, zh: string | null]>;
