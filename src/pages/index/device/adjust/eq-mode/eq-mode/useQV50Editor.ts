import type { BandEditorDevice } from "@/components/band-editor/useBandEditor";
import { showNotReady } from "@/services/dacNotices";
import { useQV50Store } from "@/store/device/qv50";
import type { Band } from "@/utils/dacCurve";

const filterCodes: Record<string, number> = { LS: 1, PK: 2, HS: 3, LP: 4, LPF: 4, HP: 5, HPF: 5 };

/** The visit to the editor whose bands the DAC plays. A save can outlast its page. */
let lastSender: symbol | undefined;

/** The QV50 behind the band editor. The page below has connected it. */
export function useQV50Editor(): BandEditorDevice {
  const dac = useQV50Store();
  const visit = Symbol();

  function sendBands(bands: Band[]) {
    lastSender = visit;
    return dac.call(
      "batchWriteEQ",
      bands.map((_, index) => index),
      bands.map(({ freq }) => freq),
      // The DAC takes whole decibels. Adding 0 turns -0 into 0.
      bands.map(({ gain }) => Math.round(gain) + 0),
      bands.map(({ q }) => q),
      bands.map(({ filter }) => filterCodes[filter.toUpperCase()] ?? filterCodes.PK!),
      0,
      0,
    );
  }

  async function saveToFlash(bands: Band[]) {
    // The bands go again: the last edit may never have arrived.
    if (!(await sendBands(bands))) return false;
    if (lastSender !== visit) throw new Error("Another preset has replaced the bands");
    if (!(await dac.call("batchWriteEQToRegister"))) return false;
    const saved = await dac.call("saveEQToFlash");
    if (saved && saved.code !== 0) throw saved;
    return saved !== undefined;
  }

  return {
    isReady: dac.isQV50Ready,
    updateDevice(bands) {
      if (dac.isQV50Ready()) sendBands(bands).catch((error) => console.warn("[qv50] the bands weren't sent", error));
      else showNotReady();
    },
    saveToFlash,
  };
}
