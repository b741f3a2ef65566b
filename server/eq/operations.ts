/*
 * Serves the equaliser of the player and of the devices: limits, official presets, a user's own
 * presets and the one in use. Requests first settle the user, then the model through `modelOf` or
 * the preset through `ownPreset`. Official presets come from the seed and are only read, while
 * custom ones and selections are stored per user and model.
 */
import { EqSourceType, MAX_CUSTOM_LIMIT, MAX_CUSTOM_PRESETS, type ServerPreset, eqApi } from "@api/eq";
import { implement } from "../core/implement";
import { type Call, Refusal, type Wording, refuse, requireOwn, text } from "../core/operation";
import { activeKey, activePresets, customPresets } from "./records";
import { PLAYER, eqModels } from "./seed";

/**
 * A null or absent id stands for the player, while an id without an entry in `eqModels` is
 * refused.
 */
function modelOf(id: unknown, call: Call) {
  const modelId = Number(id ?? PLAYER);
  const model = eqModels.get(modelId) ?? refuse("This device has no equaliser", "该设备不支持EQ", call);
  return { modelId, ...model };
}

/**
 * Drops the two owner fields and adds the type, so that custom presets can follow the official
 * ones in a single list.
 */
const customsOf = (userId: number, modelId: number): ServerPreset[] =>
  customPresets
    .filter((preset) => preset.userId === userId && preset.modelId === modelId)
    .map(({ userId: _owner, modelId: _model, ...preset }) => ({ ...preset, type: "custom" }));

const missing: Wording = ["This preset doesn't exist", "预设不存在"];

const ownPreset = (call: Call) => requireOwn(customPresets.get(call.params.id), ...missing, call);

/** The name and the lists of a body, each checked against the model's limits. Only the gains are required. */
function presetFields(modelId: number, call: Call) {
  const { spec } = modelOf(modelId, call);
  const { presetName, gains, freqs, qvalues, filters } = call.body;
  const refuseInvalid = () => refuse("The preset's values are invalid", "预设参数无效", call);
  // Returns the list itself only if it has exactly one valid entry per band. On qv5, with five
  // bands, a list of ten is refused even if every number is in range.
  const bands = <Entry>(list: unknown, isValid: (entry: Entry) => unknown): Entry[] =>
    Array.isArray(list) && list.length === spec.bandCount && list.every(isValid) ? list : refuseInvalid();
  const isPositive = (entry: number) => Number.isFinite(entry) && entry > 0;
  // Absent lists are left out rather than set to undefined, so that spreading this result over
  // default `freqs` keeps the defaults.
  return {
    name: text(presetName, 32).trim() || refuseInvalid(),
    gains: bands(gains, (gain: number) => Number.isFinite(gain) && gain >= spec.minGain && gain <= spec.maxGain),
    ...(freqs ? { freqs: bands(freqs, isPositive) } : {}),
    ...(qvalues ? { qvalues: bands(qvalues, isPositive) } : {}),
    ...(filters ? { filters: bands(filters, (filter: string) => spec.supportedFilters?.includes(filter)) } : {}),
  };
}

/** The EQ presets of the player and of each device model. */
export const eqOperations = implement(eqApi, {
  getEqInit: (call) => {
    const { userId } = call.requireUser();
    const { modelId, spec, presets } = modelOf(call.query.modelId, call);
    const active = activePresets.get(activeKey(userId, modelId));
    return {
      data: {
        spec,
        presets: [...presets, ...customsOf(userId, modelId)],
        active: active && { sourceType: active.sourceType, refId: active.refId },
      },
    };
  },

  activateEqPreset: (call) => {
    const { userId } = call.requireUser();
    const { modelId, presets } = modelOf(call.body.modelId, call);
    const active = { sourceType: Number(call.body.sourceType), refId: Number(call.body.refId) };
    // Any other source type, or NaN, finds no list and is refused like an unknown id. Since
    // `customsOf` covers just this user and model, a preset of another model can't be selected
    // either.
    const choices = { [EqSourceType.official]: presets, [EqSourceType.custom]: customsOf(userId, modelId) }[active.sourceType];
    if (!choices?.some(({ id }) => id === active.refId)) refuse(...missing, call);
    activePresets.add({ key: activeKey(userId, modelId), ...active });
    return { data: { active } };
  },

  createCustomEqPreset: (call) => {
    const { userId } = call.requireUser();
    const { modelId, presets } = modelOf(call.body.modelId, call);
    // The limit counts per user and model. The constant goes out both as the refusal's text and as
    // `message`.
    if (customsOf(userId, modelId).length >= MAX_CUSTOM_PRESETS) throw new Refusal(MAX_CUSTOM_LIMIT, 500, { message: MAX_CUSTOM_LIMIT });
    // A DAC's preset is never without frequencies.
    return { data: customPresets.add({ userId, modelId, freqs: presets[0]?.freqs, ...presetFields(modelId, call) }).id };
  },

  updateCustomEqPreset: (call) => {
    // The limits come from the stored preset's model, so a `modelId` in the body has no effect.
    const { id, modelId } = ownPreset(call);
    customPresets.update(id, presetFields(modelId, call));
  },

  deleteCustomEqPreset: (call) => {
    const { id, userId, modelId } = ownPreset(call);
    customPresets.remove(id);
    // Both type and id must match, because an official preset can have the same number. Without
    // this step the selection would point at a deleted preset.
    const active = activePresets.get(activeKey(userId, modelId));
    if (active?.sourceType === EqSourceType.custom && active.refId === id) activePresets.remove(active.key);
  },
});
