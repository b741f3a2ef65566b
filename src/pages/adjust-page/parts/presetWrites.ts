import { activateEqPreset, updateCustomEqPreset } from "@/request/eq";
import { showEqFailure } from "@/services/eq/notices";
import { type EqPreset, getPresetKey } from "@/services/eq/presets";
import { writes } from "@/services/eq/writeQueue";

/** The least time between two saves, in ms. */
const saveWindow = 800;

/** What the server answers after this holds every earlier edit and selection. */
export const writesSettled = writes.settled;

/** Saves curves and selections of one device model, or of the player, in the order in which the user made them. */
export function createPresetWrites(modelId: number | null) {
  let pending: { preset: EqPreset; gains: number[] } | undefined;
  let windowTimer: ReturnType<typeof setTimeout> | undefined;

  function write(preset: EqPreset, gains: number[]) {
    writes
      .run(getPresetKey(preset), () => updateCustomEqPreset({ id: preset.id, modelId, presetName: preset.title, gains }))
      .catch((error) => showEqFailure("showToast.saveFailed", error));
  }

  /** Writes the pending save now, and starts a new window from it. */
  function flush() {
    clearTimeout(windowTimer);
    windowTimer = pending && setTimeout(flush, saveWindow);
    if (pending) write(pending.preset, pending.gains);
    pending = undefined;
  }

  function drop(preset: EqPreset) {
    if (pending?.preset.id === preset.id) pending = undefined;
    writes.drop(getPresetKey(preset));
  }

  return {
    flush,
    drop,
    /** Throttled: the first save goes at once, the newest of the following ones at the window's end. */
    save(preset: EqPreset, gains: number[]) {
      if (pending && pending.preset.id !== preset.id) flush();
      pending = { preset, gains };
      if (!windowTimer) flush();
    },
    saveNow(preset: EqPreset, gains: number[]) {
      drop(preset);
      write(preset, gains);
    },
    /** Resolves without a reply when a newer selection has taken its place. */
    activate: ({ sourceType, id }: EqPreset) => writes.run(`active_${modelId}`, () => activateEqPreset({ modelId, sourceType, refId: id })),
  };
}
