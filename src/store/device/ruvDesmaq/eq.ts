/*
 * Holds the headset's EQ modes, limits and fixed curves, and converts gain lists. One function
 * makes a list fit to send, the other pairs gains with band labels for display.
 */
import { clamp } from "es-toolkit";
import { EQ_BAND_LABELS } from "@/utils/eqBands";

export type EqPresetKey = "pop" | "balanced" | "custom";

/** The headset's EQ modes. */
export const RUV_DESMAQ_EQ_BALANCED = 0;
export const RUV_DESMAQ_EQ_POP = 1;
export const RUV_DESMAQ_EQ_CUSTOM = 32;

/** In dB. */
export const RUV_DESMAQ_EQ_SPEC = { minGain: -4, maxGain: 4, step: 0.5, bandCount: 10 };
export const RUV_DESMAQ_POP_GAINS: readonly number[] = [3, 2, 0, -1, -2, -1, 1, 2, 3, 2];
export const RUV_DESMAQ_FLAT_GAINS: readonly number[] = Array(RUV_DESMAQ_EQ_SPEC.bandCount).fill(0);

/** Ten whole gains within the limits: the headset takes no others. */
export function normalizeRuvDesmaqGains(list?: readonly unknown[]): number[] {
  const { minGain, maxGain, bandCount } = RUV_DESMAQ_EQ_SPEC;
  // `Math.round` takes halves upwards, so 1.5 gives 2 and -1.5 gives -1; 4.5 becomes 5 and is
  // clamped to 4. Missing or unreadable gains become 0.
  return Array.from({ length: bandCount }, (_, band) => clamp(Math.round(Number(list?.[band])) || 0, minGain, maxGain));
}

export const toRuvDesmaqBands = (gains = RUV_DESMAQ_FLAT_GAINS) =>
  EQ_BAND_LABELS.map((label, band) => ({ label, value: Number(gains[band]) || 0 }));
