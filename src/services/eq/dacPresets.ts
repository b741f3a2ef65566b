import type { EqSpec } from "@api/eq";
import { delay } from "es-toolkit";
import { activateEqPreset, createCustomEqPreset, deleteCustomEqPreset, getEqInit, unwrapEqInit, updateCustomEqPreset } from "@/request/eq";
import type { Band } from "@/utils/dacCurve";
import { parseEqGains } from "@/utils/eqBands";
import { type EqPreset, getPresetKey, resolveBandParams, toUiPresets } from "./presets";
import { hasEqBandSpec, normalizeEqSpec } from "./spec";
import { writes } from "./writeQueue";

/** In ms. Starting a request costs a slow phone half a frame, so an edit is drawn first. */
const redrawTime = 40;

/** The server's presets of one DAC model. Without a model id every call rejects: it would reach the player's presets. */
export function dacPresets(routeModelId?: string) {
  function requireModelId() {
    const modelId = Number(routeModelId);
    if (!modelId) throw new Error("MODEL_ID_REQUIRED");
    return modelId;
  }

  return {
    /** Waits for the edits under way, so that the reply holds them. */
    async load() {
      const modelId = requireModelId();
      await writes.settled();
      const init = unwrapEqInit(await getEqInit(modelId));
      const spec = normalizeEqSpec(init.spec);
      return { spec, presetList: toUiPresets(init.presets, spec.bandCount), active: init.active };
    },

    activate: ({ sourceType, id }: Pick<EqPreset, "sourceType" | "id">) =>
      writes.run(`active_${routeModelId}`, async () => activateEqPreset({ modelId: requireModelId(), sourceType, refId: id })),

    /** Adds a flat preset with the frequencies, Q values and filters of its siblings, and returns its id. */
    async create(presetName: string, siblings: EqPreset[], spec: EqSpec) {
      const gains = parseEqGains([], spec.bandCount);
      const params = hasEqBandSpec(spec) ? resolveBandParams(siblings, spec.bandCount, spec) : {};
      return (await createCustomEqPreset({ modelId: requireModelId(), presetName, gains, ...params })).data;
    },

    update: (preset: EqPreset, bands: Band[], spec: EqSpec) =>
      writes.run(getPresetKey(preset), async () => {
        await delay(redrawTime);
        await updateCustomEqPreset({
          id: preset.id,
          modelId: requireModelId(),
          presetName: preset.title,
          gains: bands.map(({ gain }) => gain),
          ...(hasEqBandSpec(spec) && {
            freqs: bands.map(({ freq }) => freq),
            qValues: bands.map(({ q }) => q),
            filters: bands.map(({ filter }) => filter),
          }),
        });
      }),

    async remove(preset: EqPreset) {
      await deleteCustomEqPreset(preset.id, requireModelId());
      writes.drop(getPresetKey(preset));
    },
  };
}
