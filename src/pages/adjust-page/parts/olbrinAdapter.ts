/*
 * Connects the Olbrin's store to the EQ screen in both directions. Whatever is sent carries a mode
 * together with gains: the preset's own mode, or the custom mode for an edited curve. In return
 * the screen reads the mode and the latest report from the store and looks up the preset that the
 * mode stands for.
 */
import { type EqPreset, deviceEqModeOf, isCustom, resolveSyncGains } from "@/services/eq/presets";
import { resolveModelId } from "@/store/device/modelIds";
import { olbrinDeviceStore } from "@/store/device/olbrin";
import { CUSTOM_EQ_MODE, LAST_BUILT_IN_MODE } from "@/utils/eqBands";
import type { EqDeviceAdapter } from "./adapter";

/**
 * A mode above the built-in ones doesn't tell which curve is meant, so the first custom preset
 * stands for it, or else the first override. A built-in mode that no official preset has gives
 * undefined.
 */
function findPresetByDeviceMode(presets: EqPreset[], mode: number) {
  if (mode > LAST_BUILT_IN_MODE) return presets.find(isCustom) ?? presets.find(({ type }) => type === "override");
  return presets.find(({ type, modeValue }) => type === "official" && modeValue === mode);
}

/** The earbuds have the official presets built in. They report their mode when they connect, and the screen follows it. */
export function createOlbrinAdapter(): EqDeviceAdapter {
  const store = olbrinDeviceStore();
  return {
    getModelId: (routeId) => resolveModelId("olbrin", routeId),
    defaultShowDb: true,
    updateDeviceState(preset, gains) {
      store.olbDeviceInfo.eqMode = deviceEqModeOf(preset);
      store.olbDeviceInfo.gains = resolveSyncGains(preset, gains);
    },
    syncToDevice: (preset, gains) => store.setEqMode(deviceEqModeOf(preset), resolveSyncGains(preset, gains)),
    syncCustomGains: (gains) => store.setEqMode(CUSTOM_EQ_MODE, gains),
    getDeviceEqMode: () => store.olbDeviceInfo.eqMode,
    // Reads the store at each call, so a watcher that calls it notices a new report.
    lastEqReport: () => store.olbEqReport,
    findPresetByDeviceMode,
  };
}
