import type { EqSpec } from "@api/eq";
import { isNil, omitBy } from "es-toolkit";
import { DEFAULT_BAND_COUNT } from "@/utils/eqBands";

/** What a graphic EQ needs of a spec. */
export type GainLimits = Pick<EqSpec, "minGain" | "maxGain" | "step" | "bandCount">;

export const DEFAULT_EQ_SPEC: EqSpec = {
  minGain: -10,
  maxGain: 10,
  step: 1,
  bandCount: DEFAULT_BAND_COUNT,
  minFreq: 31,
  maxFreq: 16_000,
  freqStep: 0.1,
  minQ: 0.1,
  maxQ: 5,
  supportedFilters: ["PK", "LS", "HS", "LPF", "HPF"],
};

/** The EQ screen's limits where neither the device nor the server names any. */
export const SCREEN_EQ_SPEC: GainLimits = { minGain: -6, maxGain: 6, step: 0.5, bandCount: DEFAULT_BAND_COUNT };

/** Whether frequency, Q and filter type can be edited. */
export const hasEqBandSpec = (spec?: Partial<EqSpec>) =>
  [spec?.minFreq, spec?.maxFreq, spec?.minQ, spec?.maxQ, spec?.supportedFilters?.[0]].some((limit) => !isNil(limit));

/** A complete spec; the device's limits win over the server's. */
export function normalizeEqSpec(serverSpec?: Partial<EqSpec>, deviceSpec?: Partial<EqSpec>): EqSpec {
  const merged = { ...serverSpec, ...deviceSpec };
  const number = (name: Exclude<keyof EqSpec, "supportedFilters">) => Number(merged[name] ?? DEFAULT_EQ_SPEC[name]);
  const filters = Array.isArray(merged.supportedFilters) ? merged.supportedFilters : [];
  return {
    minGain: number("minGain"),
    maxGain: number("maxGain"),
    step: number("step"),
    bandCount: number("bandCount") || DEFAULT_BAND_COUNT,
    minFreq: number("minFreq"),
    maxFreq: number("maxFreq"),
    freqStep: number("freqStep"),
    minQ: number("minQ"),
    maxQ: number("maxQ"),
    ...(!isNil(merged.qStep) && { qStep: number("qStep") }),
    supportedFilters: (filters.length > 0 ? filters : DEFAULT_EQ_SPEC.supportedFilters).map(String),
  };
}

/** The EQ screen's limits. The server can narrow a device's range, but never widen it. */
export function screenLimits(serverSpec?: Partial<EqSpec>, deviceLimits?: GainLimits): GainLimits {
  const fallback = deviceLimits ?? SCREEN_EQ_SPEC;
  const merged = { ...fallback, ...omitBy(serverSpec ?? {}, isNil) };
  const bandCount = Number(merged.bandCount);
  return {
    minGain: Math.max(Number(merged.minGain), deviceLimits?.minGain ?? -Infinity),
    maxGain: Math.min(Number(merged.maxGain), deviceLimits?.maxGain ?? Infinity),
    step: Number(merged.step) || fallback.step,
    bandCount: Number.isInteger(bandCount) && bandCount >= 0 ? bandCount : DEFAULT_BAND_COUNT,
  };
}
