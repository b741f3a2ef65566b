/*
 * Reads the active selection out of a server reply under its various field names, and lays such a
 * selection over a preset. Both steps use the same presence checks, so a list counts as carried
 * under either of its names.
 */
import type { EqActiveSelection } from "@api/eq";
import { type EqReply, unwrapEqInit } from "@/request/eq";
import * as bands from "@/utils/eqBands";
import { type EqPreset, hasSource } from "./presets";

const carriesFreqs = (active?: EqActiveSelection) => bands.firstPresent(active, ["freqs", "customFreqs"]) !== null;
const carriesFilters = (active?: EqActiveSelection) => bands.firstPresent(active, ["filters", "customFilters"]) !== null;

/** The active selection of a reply; what it doesn't carry is null. */
export function normalizeActiveSelection(reply: EqReply, bandCount?: number) {
  const active = unwrapEqInit(reply).active ?? reply?.active ?? reply?.data?.active;
  if (!active) return null;
  const gains = bands.firstPresent(active, ["gains", "customGains", "eqGains"]);
  // One carried list is enough for all three to come from presetBandParams; they are null only
  // when none of them is there.
  const hasBandParams = carriesFreqs(active) || bands.carriesQValues(active) || carriesFilters(active);
  return {
    refId: bands.firstPresent(active, ["refId", "id"]),
    sourceType: Number(active.sourceType) || null,
    gains: gains === null ? null : bands.parseEqGains(gains, bandCount),
    ...(hasBandParams ? bands.presetBandParams(active, bandCount) : { freqs: null, qValues: null, filters: null }),
  };
}

/** A preset's bands. Where the active selection names this preset, each list that it carries wins. */
export function mergePresetWithActive(preset: EqPreset, selection?: EqActiveSelection, bandCount?: number) {
  // The source type and refId must both match. A selection for another preset is ignored as a
  // whole, so its lists never mix with this preset's. The id is read as refId only, the name that
  // normalizeActiveSelection gives it.
  const active = selection && hasSource(preset, selection.sourceType, selection.refId) ? selection : undefined;
  return {
    gains: bands.parseEqGains(active?.gains ?? preset.eq, bandCount),
    freqs: bands.presetFreqs(carriesFreqs(active) ? active : preset, bandCount),
    qValues: bands.presetQValues(bands.carriesQValues(active) ? active : preset, bandCount),
    filters: bands.presetFilters(carriesFilters(active) ? active : preset, bandCount),
  };
}
