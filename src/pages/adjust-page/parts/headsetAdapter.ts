/*
 * Builds the adapter of one headset family from that family's store, storage key and limits.
 * Presets and edited curves end in the same function, which fits the gains to the limits if there
 * are any, stores them and then sends the custom mode and the gains. Storage therefore holds what
 * the headset was sent, which can differ from the curve on screen.
 */
import { clamp } from "es-toolkit";
import { type HeadsetId, headsetProducts } from "@/components/device-connection/headsetProducts";
import { resolveSyncGains } from "@/services/eq/presets";
import type { GainLimits } from "@/services/eq/spec";
import { storage } from "@/storage";
import { HEADSET_CUSTOM_EQ_MODE } from "@/store/device/headset/commands";
import { MOSSANE, PENDREL_FULMIX, TIRAVO } from "@/store/device/headset/families";
import { resolveModelId } from "@/store/device/modelIds";
import { parseEqGains, roundGain } from "@/utils/eqBands";
import type { EqDeviceAdapter } from "./adapter";

const MOSSANE_EQ_SPEC: GainLimits = { minGain: -6, maxGain: 2, step: 0.5, bandCount: 10 };
const PENDREL_FULMIX_EQ_SPEC: GainLimits = { minGain: -6, maxGain: 2, step: 0.5, bandCount: 10 };

/**
 * `gainsKey` is where the sent curve is stored. Without `limits`, gains are sent as they come and
 * the screen gets no default limits from the adapter.
 */
const headsets = {
  mossane: { gainsKey: MOSSANE.gainsKey, limits: MOSSANE_EQ_SPEC },
  tiravo: { gainsKey: TIRAVO.gainsKey, limits: undefined },
  "pendrel-fulmix": { gainsKey: PENDREL_FULMIX.gainsKey, limits: PENDREL_FULMIX_EQ_SPEC },
};

/**
 * Rounds before clamping, so rounding can't push a gain past a limit: between -6 and 2, a gain of
 * 2.46 ends as 2 and -7 as -6.
 */
const clampGains = (gains: number[], { minGain, maxGain, bandCount }: GainLimits) =>
  parseEqGains(gains, bandCount).map((gain) => clamp(roundGain(gain), minGain, maxGain));

/** These headsets play every preset, also an official one, as a custom curve. */
export function createHeadsetAdapter(family: HeadsetId): EqDeviceAdapter {
  const store = headsetProducts[family].useStore();
  const { gainsKey, limits } = headsets[family];

  function send(gains: number[]) {
    const sent = limits ? clampGains(gains, limits) : gains;
    storage.set(gainsKey, sent);
    store.setEQMS(HEADSET_CUSTOM_EQ_MODE);
    store.setEQ(sent);
  }

  return {
    getModelId: (routeId) => resolveModelId(family, routeId),
    defaultShowDb: false,
    defaultEqSpec: limits,
    updateDeviceState(_preset, gains) {
      // A band for which the curve has no gain goes to 0 instead of keeping its earlier value.
      store.sliderList.forEach((band, index) => (band.value = gains[index] ?? 0));
      if (family === "tiravo") store.deviceInfo.gains = [...gains];
    },
    syncToDevice: (preset, gains) => send(resolveSyncGains(preset, gains)),
    syncCustomGains: send,
    onPageReady: () => store.setEQMS(HEADSET_CUSTOM_EQ_MODE),
  };
}
