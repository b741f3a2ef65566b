import { type CustomPresetBody, type EqInitData, type ServerPreset, eqApi } from "@api/eq";
import type { Id } from "@api/operation";
import { type BandParams, defaultQValues, presetBandParams, presetGains, resolveBandCount } from "@/utils/eqBands";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";

const calls = callsOf(eqApi);

type CustomPreset = CustomPresetBody & Partial<BandParams> & { bandCount?: number };

/** The body of a custom preset. Frequencies or filters never go without Q values, which the server spells `qvalues`. */
export function attachBandParams(preset: CustomPreset): CustomPresetBody {
  const { modelId, presetName, gains, freqs, filters, bandCount } = preset;
  const qvalues = preset.qValues ?? preset.qvalues ?? (freqs || filters ? defaultQValues(resolveBandCount(gains, bandCount)) : undefined);
  return { modelId, presetName, gains, ...(freqs && { freqs }), ...(filters && { filters }), ...(qvalues && { qvalues }) };
}

/** The server puts its record into `data`, or beside `code`. */
export type EqReply = (EqInitData & { data?: EqInitData | null }) | null | undefined;

export const unwrapEqInit = (reply: EqReply): EqInitData => (Array.isArray(reply?.presets) || reply?.spec ? reply : (reply?.data ?? {}));

/** Without a model id: the player's presets. A body with code 200 counts as success under any HTTP status. */
export const getEqInit = (modelId?: number | null, options?: typeof look) =>
  calls.getEqInit(modelId ? { modelId } : {}, options).catch((refusal) => {
    if (Number(refusal?.code) !== 200) throw refusal;
    return refusal as ReturnType<typeof calls.getEqInit>;
  });

const ownPresets = async (modelId: number | null) =>
  (unwrapEqInit(await getEqInit(modelId, look)).presets ?? []).filter(({ type }) => type === "custom");

export const { activateEqPreset } = calls;

export function createCustomEqPreset(preset: CustomPreset) {
  const body = attachBandParams(preset);
  const { modelId, presetName: name, gains, freqs, filters, qvalues: qValues } = body;
  // The server has several forms for the lists.
  const readBands = (row: ServerPreset) => ({ ...row, gains: presetGains(row, gains.length), ...presetBandParams(row, gains.length) });
  const readPresets = async () => ({ rows: (await ownPresets(modelId)).map(readBands) });
  const findOut = findAdded(readPresets, { name, gains, freqs, filters, qValues }, ({ id }) => ({ data: id }));
  return calls.createCustomEqPreset(body, { findOut });
}

export const updateCustomEqPreset = (preset: CustomPreset & { id: Id }) =>
  calls.updateCustomEqPreset({ id: preset.id, ...attachBandParams(preset) });
export const deleteCustomEqPreset = (id: Id, modelId: number | null) =>
  calls.deleteCustomEqPreset(
    { id },
    { findOut: async () => !(await ownPresets(modelId)).some((preset) => String(preset.id) === String(id)) },
  );
