import { debounce } from "es-toolkit";
import { onScopeDispose, ref } from "vue";
import { events } from "@/events";
import type { OpenIfOnTop } from "@/kit/pages";
import { showNotReady, showWriteFailure } from "@/services/dacNotices";
import { useQV5Store } from "@/store/device/qv5";

/** How long the slider rests before its value is written, in ms. */
const writeDelay = 250;

/** The QV5's microphone gain on screen. One write is at the DAC at a time, and no reply moves the slider. */
export function useMicGain(openIfOnTop: OpenIfOnTop) {
  const dac = useQV5Store();
  const gain = ref(dac.adcGainDb ?? 0);
  let hasReleased = false;
  let isWriting = false;
  let needsFollowUp = false;
  let isShown = true;

  const isAtDac = () => dac.holdsMicGain() && dac.adcGainDb === gain.value;

  /** A DAC that was unplugged refuses every write until it is set up again. */
  async function writeToNewlySetUpDac() {
    const result = await dac.refreshHid();
    if (result.code !== 0) throw result;
    await dac.writeAdcGainDb(gain.value);
  }

  async function write() {
    needsFollowUp = false;
    try {
      await dac.writeAdcGainDb(gain.value);
      if (isShown && !dac.holdsMicGain()) await writeToNewlySetUpDac();
    } catch (error) {
      showWriteFailure(error);
    }
  }

  async function setADCGain() {
    needsFollowUp = isWriting;
    if (isWriting) return;
    if (!dac.isQV5Ready()) return openIfOnTop(() => showNotReady("other.checkUSBConnectionAndPermission"));
    isWriting = true;
    await write();
    isWriting = false;
    if (needsFollowUp && !isAtDac()) void setADCGain();
  }

  const writeSoon = debounce(setADCGain, writeDelay);

  /** For leaving: the last choice joins the store's queue now, since the DAC may be released after it. */
  function flush() {
    writeSoon.flush();
    if (needsFollowUp) void write();
  }

  /** Not on connecting: a connection serves either the EQ or the microphone. */
  function agreeWithDac() {
    if (!dac.isQV5Ready()) return;
    const isChosen = dac.adcGainDb !== null;
    if (isChosen && !dac.holdsMicGain()) return void setADCGain();
    dac.readAdcGainDb().then(
      ({ db }) => {
        if (db !== null && !hasReleased) gain.value = db;
      },
      (error) => {
        console.warn("[qv5] the microphone gain wasn't read", error);
        if (isChosen && isShown) void setADCGain();
      },
    );
  }

  agreeWithDac();
  onScopeDispose(events.on("qv5FactoryReset", () => (gain.value = 0)));
  onScopeDispose(() => {
    isShown = false;
    flush();
  });

  function release(db: number) {
    hasReleased = true;
    gain.value = db;
    writeSoon();
  }

  return { gain, release, flush };
}
