/*
 * Runs plain server records through the preset, reply, spec and request helpers and checks the
 * values that come out. Nothing is mocked, so the expectations also pin defaults that the helpers
 * share, such as the filter PK and the custom device mode 11.
 */
import type { ServerPreset } from "@api/eq";
import { expect, test } from "vitest";
import { translate } from "@/locale";
import { attachBandParams } from "@/request/eq";
import { deviceEqModeOf, getPresetKey, getPresetTitle, resolveBandParams, resolveSyncGains, toUiPreset, toUiPresets } from "./presets";
import { unwrapEqInit } from "@/request/eq";
import { mergePresetWithActive, normalizeActiveSelection } from "./replies";
import { DEFAULT_EQ_SPEC, SCREEN_EQ_SPEC, hasEqBandSpec, normalizeEqSpec, screenLimits } from "./spec";

test("officials get their modes by sortOrder, capped at 5, and stay in the server's order", () => {
  // A missing sortOrder sorts as 0, so id 1 gets mode 0, the order 2 gets 1 and the order 5 gets
  // 2. The orders 8 and 9 land at positions 5 and 6, and the cap turns both into 5.
  const presets = [5, undefined, 2, 6, 7, 8, 9].map((sortOrder, id) => ({ id, type: "official", sortOrder }));
  expect(toUiPresets(presets).map(({ modeValue }) => modeValue)).toEqual([2, 0, 1, 3, 4, 5, 5]);
});

// Built-in modes end at 5, so 6 becomes 11. Gains of its own or the type override also force 11,
// whatever mode the record names.
test.each<[Partial<ServerPreset>, key: string, mode: number]>([
  [{ type: "official", deviceMode: "4" }, "1_7", 4],
  [{ type: "official", deviceMode: 4, gains: [1] }, "1_7", 11],
  [{ type: "official", deviceMode: 6 }, "1_7", 11],
  [{ type: "override", eqMode: 2 }, "2_7", 11],
  [{ type: "shared", eqMode: 2 }, "3_7", 2],
  [{}, "3_7", 11],
])("%j has the key %s and the device mode %i", (fields, key, mode) => {
  const preset = toUiPreset({ id: 7, ...fields });
  expect([getPresetKey(preset), deviceEqModeOf(preset)]).toEqual([key, mode]);
});

// The second row works because an unknown key comes back from translate unchanged, and that counts
// as no translation.
test.each([
  ["music.pop", translate("music.pop")],
  ["music.newerThanTheApp", "Sunset"],
  [null, "Sunset"],
])("a preset with the title key %s and the name Sunset is shown as %s", (titleKey, title) => {
  expect(getPresetTitle(toUiPreset({ id: 7, name: "Sunset", titleKey }))).toBe(title);
});

test("the lists of the active selection win only for the preset that it names", () => {
  const preset = toUiPreset({ id: 7, type: "custom", gains: [1], freqs: [100], qvalues: [2] }, 1);
  // The match compares source types as numbers and ids as strings, so this text still names the
  // preset with the number 7.
  const active = { sourceType: "3", refId: "7", gains: [4], filters: ["LS"] };
  expect(mergePresetWithActive(preset, active, 1)).toEqual({ gains: [4], freqs: [100], qValues: [2], filters: ["LS"] });
  expect(mergePresetWithActive(preset, { ...active, sourceType: 1 }, 1)).toEqual({
    gains: [1],
    freqs: [100],
    qValues: [2],
    filters: ["PK"],
  });
  expect([resolveSyncGains(preset, [2]), resolveSyncGains(preset, []), resolveSyncGains()]).toEqual([[2], [1], []]);
});

test("a reply's record is found beside the code or in its data", () => {
  const record = { spec: { step: 1 } };
  expect([unwrapEqInit(record), unwrapEqInit({ data: record }), unwrapEqInit({ data: null })]).toEqual([record, record, {}]);
  // Here id serves as refId, and the gains may be comma-separated text.
  const active = { id: 7, sourceType: "1", eqGains: "1,2" };
  expect(normalizeActiveSelection({ active }, 2)).toEqual({
    refId: 7,
    sourceType: 1,
    gains: [1, 2],
    freqs: null,
    qValues: null,
    filters: null,
  });
});

test("a new custom preset takes its bands from the first preset that has any, else the defaults", () => {
  const presets = toUiPresets([{ id: 1 }, { id: 2, freqs: [100, 250] }], 2);
  expect(resolveBandParams(presets, 2).freqs).toEqual([100, 250]);
  // The ten default frequencies end at 16,000, so bands 11 and 12 are filled with 1000; filters
  // without a source take the first supported type.
  const defaults = resolveBandParams([], 12, { supportedFilters: ["LS"] });
  expect([defaults.freqs.slice(9), defaults.filters[11]]).toEqual([[16_000, 1000, 1000], "LS"]);
});

test("Q values go out as qvalues, and always with frequencies", () => {
  const body = { modelId: 1, presetName: "A", gains: [0, 0] };
  expect(attachBandParams(body)).toEqual(body);
  expect(attachBandParams({ ...body, qValues: [1, 2] })).toEqual({ ...body, qvalues: [1, 2] });
  expect(attachBandParams({ ...body, freqs: [31, 62] })).toEqual({ ...body, freqs: [31, 62], qvalues: [0.75, 0.75] });
});

test("a spec is completed with the defaults", () => {
  // A band count of 0 and an empty filter list count as not given.
  expect(normalizeEqSpec({ bandCount: 0, supportedFilters: [], step: 2 }, { step: 3 })).toEqual({ ...DEFAULT_EQ_SPEC, step: 3 });
  expect([hasEqBandSpec({ minQ: 0 }), hasEqBandSpec({ step: 1, supportedFilters: [] })]).toEqual([true, false]);
});

test("the server narrows a device's range but doesn't widen it", () => {
  const spec = { minGain: -3, maxGain: 12, bandCount: 2.5 };
  // The tighter bound wins on each side: max(-3, -6) is -3 and min(12, 2) is 2. A fractional band
  // count gives way to 10.
  expect(screenLimits(spec, { ...SCREEN_EQ_SPEC, maxGain: 2 })).toEqual({ minGain: -3, maxGain: 2, step: 0.5, bandCount: 10 });
  expect(screenLimits(spec).maxGain).toBe(12);
});
