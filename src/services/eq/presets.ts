import { EqSourceType, type EqSpec, type ServerPreset } from "@api/eq";
import type { Id } from "@api/operation";
import { type MessageKey, translate } from "@/locale";
import { settings } from "@/settings";
import * as bands from "@/utils/eqBands";
import { normalizeEqSpec } from "./spec";

const DEFAULT_PRESET_ICON = settings.defaultPresetIcon;

/** A preset as screens use it; every list has one entry a band. */
export interface EqPreset extends bands.BandParams {
  id: Id;
  title: string;
  icon: string;
  /** The gains, in dB. */
  eq: number[];
  hasGains: boolean;
  hasBandParams: boolean;
  type?: string;
  sortOrder?: number;
  sourceType: number;
  deviceMode: Id | null;
  templateKey: string | null;
  titleKey: string | null;
  /** The device mode that the preset stands for. */
  modeValue: number;
}

export function toUiPreset(preset: ServerPreset, bandCount?: number, officialPosition = 0): EqPreset {
  const { id, type, sortOrder } = preset;
  const deviceMode = preset.deviceMode ?? preset.eqMode ?? null;
  const officialMode = (deviceMode ?? "") === "" ? Math.min(officialPosition, bands.LAST_BUILT_IN_MODE) : Number(deviceMode) || 0;
  return {
    id,
    title: preset.name ?? "",
    icon: preset.iconUrl || DEFAULT_PRESET_ICON,
    eq: bands.presetGains(preset, bandCount),
    ...bands.presetBandParams(preset, bandCount),
    hasGains: bands.carriesGains(preset),
    hasBandParams: bands.carriesBandParams(preset),
    type,
    sortOrder,
    sourceType: EqSourceType[type === "official" || type === "override" ? type : "custom"],
    deviceMode,
    templateKey: preset.templateKey ?? null,
    titleKey: preset.titleKey ?? null,
    modeValue: type === "official" ? officialMode : Number(deviceMode) || bands.CUSTOM_EQ_MODE,
  };
}

/** Keeps the server's order; `sortOrder` only decides the modes of official presets that name none. */
export function toUiPresets(serverPresets?: ServerPreset[] | null, bandCount?: number): EqPreset[] {
  const presets = serverPresets ?? [];
  const officials = presets.filter(({ type }) => type === "official").toSorted((a, b) => (a.sortOrder ?? 0) - (b.sortOrder ?? 0));
  return presets.map((preset) => toUiPreset(preset, bandCount, officials.indexOf(preset)));
}

export const isCustom = (preset?: EqPreset) => preset?.type === "custom";

export const getPresetKey = (preset?: Pick<EqPreset, "sourceType" | "id">) => (preset ? `${preset.sourceType}_${preset.id}` : "");

export function getPresetTitle(preset?: Pick<EqPreset, "title" | "titleKey">): string {
  const { title = "", titleKey } = preset ?? {};
  const text = titleKey && translate(titleKey as MessageKey);
  // A server newer than the app may name a key that the catalogue lacks.
  return text && text !== titleKey ? text : title;
}

export const hasSource = (preset: EqPreset, sourceType: unknown, id: unknown) =>
  preset.sourceType === Number(sourceType) && String(preset.id) === String(id);

export const findPresetBySource = (presets: EqPreset[], sourceType: unknown, id: unknown) =>
  presets.find((preset) => hasSource(preset, sourceType, id)) ?? null;

/** Only a preset without gains selects one of the device's built-in modes. */
export function deviceEqModeOf(preset?: EqPreset): number {
  if (!preset || preset.hasGains || preset.type === "custom" || preset.type === "override") return bands.CUSTOM_EQ_MODE;
  const mode = Number(preset.deviceMode ?? preset.modeValue);
  return mode >= 0 && mode <= bands.LAST_BUILT_IN_MODE ? mode : bands.CUSTOM_EQ_MODE;
}

export const resolveSyncGains = (preset?: EqPreset, gains?: number[], fallback: number[] = []) => [
  ...([gains, preset?.eq].find((list) => list?.length) ?? fallback),
];

/** The frequencies, Q values and filter types that a new custom preset starts with. */
export function resolveBandParams(presets: EqPreset[] = [], bandCount?: number, spec?: Partial<EqSpec>): bands.BandParams {
  const { bandCount: count, supportedFilters } = normalizeEqSpec(spec, bandCount === undefined ? {} : { bandCount });
  const source = presets.find(({ hasBandParams }) => hasBandParams) ?? presets[0];
  return {
    freqs: bands.parseNumberList(source?.freqs ?? bands.DEFAULT_EQ_FREQS, count, bands.FALLBACK_FREQ),
    qValues: bands.presetQValues(source, count),
    filters: bands.parseFilterList(source?.filters, count, supportedFilters[0]),
  };
}
