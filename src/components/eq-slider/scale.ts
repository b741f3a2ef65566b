import { clamp } from "es-toolkit";

export interface EqBand {
  label: string;
  value: number;
}

export interface Scale {
  min: number;
  max: number;
  step: number;
}

/** Where a value lies on a track, in percent from its top. */
export const depthOf = (value: number, { min, max }: Scale) => clamp((100 * (max - value)) / (max - min || 1), 0, 100);

/** Halves go upwards. Adding 0 turns -0 into 0. */
export const snapToStep = (value: number, { step }: Scale) => Math.round(value * (1 / step)) / (1 / step) + 0;

/** The value after the finger has moved down by `travel` track heights. */
export function draggedValue(startValue: number, travel: number, scale: Scale): number {
  const { min, max } = scale;
  return clamp(snapToStep(startValue - travel * (max - min), scale), min, max);
}

/** With a sign, and as many decimals as the step has. */
export function formatGain(value: number, { step }: Scale): string {
  const digits = step < 1 ? value.toFixed(String(step).split(".")[1]?.length ?? 1) : String(value);
  return value > 0 ? `+${digits}` : digits;
}

/** The values beside the ruler, from the top: every step of a coarse scale, else the ends and the middle. */
export function labelsOf({ min, max, step }: Scale): number[] {
  const steps = Math.round((max - min) / step);
  return steps <= 5 ? Array.from({ length: steps + 1 }, (_, place) => max - place * step) : [max, (max + min) / 2, min];
}

/** One tick a step, from the top; the ends and the 0 line are major. */
export function ticksOf({ min, max, step }: Scale): { depth: number; isMajor: boolean }[] {
  const last = Math.max(Math.round((max - min) / step), 1);
  const zero = Math.round(max / step);
  return Array.from({ length: last + 1 }, (_, tick) => ({ depth: (100 * tick) / last, isMajor: [0, zero, last].includes(tick) }));
}
