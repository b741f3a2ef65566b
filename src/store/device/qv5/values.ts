import { clamp, minBy } from "es-toolkit";
import type { DeviceEqBand } from "@/kit/dacPlugins";
import type { Band } from "@/utils/dacCurve";
import { firstPresent } from "@/utils/eqBands";

/** In Hz. The QV5 always takes exactly five bands. */
const QV5_BAND_FREQS = [100, 250, 500, 1000, 2000];

/** In dB. */
const MIC_GAIN_STEPS = [0, 6, 12, 18, 24, 30];

/** The names of each filter, at the index of its code. */
const QV5_FILTER_CODES = [
  ["PK", "PEAK"],
  ["LP", "LPF", "LOWPASS"],
  ["HP", "HPF", "HIGHPASS"],
  ["LS", "LOWSHELF"],
  ["HS", "HIGHSHELF"],
  ["BP", "BPF", "BANDPASS"],
  ["NO", "NOTCH"],
  ["AP", "ALLPASS"],
];

function toFilterCode(filter = "") {
  const code = QV5_FILTER_CODES.findIndex((names) => names.includes(filter.toUpperCase()));
  return Math.max(code, 0);
}

export const toDeviceBands = (bands: Partial<Band>[]) =>
  QV5_BAND_FREQS.map((defaultFreq, index): DeviceEqBand => {
    const { freq, gain, q = 0, filter } = bands[index] ?? {};
    return { freq: freq || defaultFreq, gain: gain || 0, q: q > 0 ? q : 1, filterTypes: toFilterCode(filter) };
  });

export const clampEqIndex = (index: unknown) => (Number.isFinite(Number(index)) ? clamp(Math.round(Number(index)), 0, 9) : 0);

/** A tie goes to the lower step. */
export const snapMicGain = (db: number) => (Number.isFinite(db) ? minBy(MIC_GAIN_STEPS, (step) => Math.abs(step - db))! : 0);

/** The gain in a reply, in dB. Firmwares differ in the field, and some answer with the step's index. */
export function micGainOf(reply: Record<string, unknown>): number | undefined {
  const named = firstPresent(reply, ["db", "volumeDb", "gain", "adcGain"]) ?? "";
  const gain = Number.parseFloat(String(named === "" ? reply.value : named));
  return Number.isFinite(gain) ? (MIC_GAIN_STEPS[gain] ?? snapMicGain(gain)) : undefined;
}
