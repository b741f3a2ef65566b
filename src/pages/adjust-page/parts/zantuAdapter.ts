/*
 * Connects the store of the Zantu USB adapter to the EQ screen. The store's send commands take no
 * arguments, so each path first writes the gains or the sound mode into `zantuDeviceInfo` and then
 * calls the matching command.
 */
import { resolveSyncGains } from "@/services/eq/presets";
import { resolveModelId } from "@/store/device/modelIds";
import { zantuDeviceStore } from "@/store/device/zantu";
import { CUSTOM_EQ_MODE } from "@/utils/eqBands";
import type { EqDeviceAdapter } from "./adapter";

/** A preset without gains is one of the USB adapter's own sound modes. */
export function createZantuAdapter(): EqDeviceAdapter {
  const store = zantuDeviceStore();

  function sendGains(gains: number[]) {
    store.zantuDeviceInfo.gains = [...gains];
    store.setEQ();
  }

  return {
    getModelId: (routeId) => resolveModelId("zantu", routeId),
    defaultShowDb: false,
    updateDeviceState(_preset, gains) {
      store.zantuDeviceInfo.gains = [...gains];
      store.showGains(gains);
    },
    syncToDevice(preset, gains) {
      // Past this line only presets without gains of their own are left, neither custom nor
      // override.
      if (preset.hasGains || preset.type === "custom" || preset.type === "override") return sendGains(resolveSyncGains(preset, gains));
      const mode = Number(preset.deviceMode ?? preset.modeValue);
      // The custom mode says nothing without a curve, so nothing is sent. Other modes go out as
      // they are, such as 6 as sound mode 6.
      if (mode === CUSTOM_EQ_MODE) return;
      store.zantuDeviceInfo.soundMode = mode;
      store.setSoundMode();
    },
    syncCustomGains: sendGains,
  };
}
