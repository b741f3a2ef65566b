/** Turns band lists, in whatever form the server sends them, into lists of a fixed length. Nothing here fails on bad data. */

import { parseJson } from "./parseJson";

export const DEFAULT_BAND_COUNT = 10;
/** In Hz. */
export const DEFAULT_EQ_FREQS = [31, 62, 125, 250, 500, 1000, 2000, 4000, 8000, 16_000];
export const FALLBACK_FREQ = 1000;
export const DEFAULT_EQ_Q = 0.75;
export const DEFAULT_FILTER = "PK";
/** The mode in which a device plays the gains that it is sent. */
export const CUSTOM_EQ_MODE = 11;
/** A device's built-in modes count from 0. */
export const LAST_BUILT_IN_MODE = 5;

/** What a band of a parametric EQ has besides its gain. */
export interface BandParams {
  freqs: number[];
  qValues: number[];
  filters: string[];
}

/** The names under which a record may hold each list, in the order in which they are tried. */
const fields = {
  gains: ["gains", "customGains", "defaultGains", "eqGains", "eqValues"],
  freqs: ["freqs", "customFreqs", "default_freqs", "defaultFreqs"],
  qValues: ["qValues", "qvalues", "q_values", "customQ", "default_q", "defaultQ", "q"],
  filters: ["filters", "customFilters", "default_filter", "defaultFilter"],
};

type Source = object | null | undefined;

/** The first of these fields that is neither absent nor null. */
export function firstPresent(record: Source, names: string[]): unknown {
  return names.map((name) => (record as Record<string, unknown> | undefined)?.[name] ?? null).find((value) => value !== null) ?? null;
}

/** A list may come as JSON text or as comma-separated text. */
function decode(value: unknown): unknown {
  if (typeof value !== "string") return value;
  return parseJson(value) ?? (value.includes(",") ? value.split(",").map((piece) => piece.trim()) : value);
}

function parseList<Entry>(value: unknown, count: number, convert: (entry: unknown) => Entry): Entry[] {
  const list = decode(value);
  return Array.from({ length: count }, (_, band) => convert(Array.isArray(list) ? list[band] : undefined));
}

const finiteOr = (entry: unknown, fallback: number) => (Number.isFinite(Number(entry)) ? Number(entry) : fallback);

/** Gains may also come as a record with the band's index as key. */
export function parseEqGains(value: unknown, count = DEFAULT_BAND_COUNT): number[] {
  const gains = decode(value);
  const byBand = (gains && typeof gains === "object" ? gains : []) as unknown[];
  return Array.from({ length: count }, (_, band) => finiteOr(byBand[band], 0));
}

export const parseNumberList = (value: unknown, count: number, fallback: number) =>
  parseList(value, count, (entry) => finiteOr(entry, fallback));

export const parseFilterList = (value: unknown, count: number, fallback = DEFAULT_FILTER) =>
  parseList(value, count, (entry) => String(entry ?? "") || fallback);

const pickQValues = (record: Source) => firstPresent(record, fields.qValues);

export const presetGains = (record: Source, count?: number) => parseEqGains(firstPresent(record, fields.gains), count);
export const presetFreqs = (record: Source, count = DEFAULT_BAND_COUNT) =>
  parseNumberList(firstPresent(record, fields.freqs), count, FALLBACK_FREQ);
export const presetQValues = (record: Source, count = DEFAULT_BAND_COUNT) => parseNumberList(pickQValues(record), count, DEFAULT_EQ_Q);
export const presetFilters = (record: Source, count = DEFAULT_BAND_COUNT) =>
  parseFilterList(firstPresent(record, [...fields.filters, "filter"]), count);

export const presetBandParams = (record: Source, count?: number): BandParams => ({
  freqs: presetFreqs(record, count),
  qValues: presetQValues(record, count),
  filters: presetFilters(record, count),
});

export const carriesGains = (record: Source) => firstPresent(record, fields.gains) !== null;
export const carriesQValues = (record: Source) => pickQValues(record) !== null;
export const carriesBandParams = (record: Source) => firstPresent(record, [...fields.freqs, ...fields.qValues, ...fields.filters]) !== null;

export const resolveBandCount = (list?: unknown[], count?: number | null) => Number(count ?? list?.length) || DEFAULT_BAND_COUNT;

export const defaultQValues = (count: number) => Array<number>(count).fill(DEFAULT_EQ_Q);

/** 62.5 is "62.5", 1500 is "1.5k". */
export function formatFreqLabel(frequency: unknown): string {
  const hertz = finiteOr(frequency, 0);
  if (hertz <= 0) return "--";
  if (hertz < 1000) return String(hertz);
  return `${(hertz / 1000).toFixed(hertz % 1000 === 0 ? 0 : 1)}k`;
}

export const EQ_BAND_LABELS = DEFAULT_EQ_FREQS.map(formatFreqLabel);

/** Devices take gains in steps of 0.1 dB. */
export const roundGain = (gain: number) => Number(Number(gain).toFixed(1));
