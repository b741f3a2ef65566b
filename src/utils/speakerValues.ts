import { clamp } from "es-toolkit";

/** Absent, null or the empty text. 0 and false are values. */
export const isBlank = (value: unknown): value is undefined | null | "" => value === undefined || value === null || value === "";

/** A key as text; the empty text for none. */
export const keyText = (value: unknown) => String(value ?? "");

/** A whole percentage from 1 to 100. */
export function clampBrightnessPercent(value: unknown, fallback = 50): number {
  const number = Number(value);
  return Number.isFinite(number) ? clamp(Math.round(number), 1, 100) : fallback;
}

/**
 * A volume that a speaker has reported as a fraction, a percentage or a byte, as a whole percentage.
 * Never for what the user has set: 1 would become 100.
 */
export function normalizeVolumePercent(value: unknown, fallback = 50): number {
  const number = Number(value);
  if (!Number.isFinite(number)) return fallback;
  const percent = number <= 1 ? number * 100 : number > 100 ? (number / 255) * 100 : number;
  return clamp(Math.round(percent), 0, 100);
}
