/*
 * Connects the band editor to the QV5's store. Edits go to the DAC once they have rested, a save
 * overtakes them, and leaving sends the one still waiting.
 */
import { debounce } from "es-toolkit";
import { onScopeDispose } from "vue";
import type { BandEditorDevice } from "@/components/band-editor/useBandEditor";
import { showNotReady } from "@/services/dacNotices";
import { useQV5Store } from "@/store/device/qv5";
import type { Band } from "@/utils/dacCurve";

/** In ms. */
const writeDelay = 150;

/** The QV5 behind the band editor. Leaving keeps the connection: the page below releases it. */
export function useQV5Editor(modelId: string | undefined, isOnTop: () => boolean) {
  const dac = useQV5Store();

  const updateDevice = debounce((bands: Band[]) => {
    // Checked when the delay is over, not at the edit, since the connection may have gone in
    // between.
    if (dac.isQV5Ready()) dac.sendEqBands(bands).catch((error) => console.warn("[qv5] the bands weren't sent", error));
  }, writeDelay);
  // Without this the last edit before leaving would arrive late.
  onScopeDispose(updateDevice.flush);

  return {
    isReady: dac.isQV5Ready,
    updateDevice,
    async onPresetLoaded() {
      await dac.initQV5(modelId);
      // Connecting takes time, and the user may have opened another page by now.
      if (!dac.isQV5Ready() && isOnTop()) showNotReady();
    },
    async saveToFlash(bands) {
      // Otherwise an older edit could reach the DAC after the saved bands.
      updateDevice.cancel();
      await dac.writeEqAndSave(bands);
      return true;
    },
  } satisfies BandEditorDevice;
}
