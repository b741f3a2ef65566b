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
  /** Nothing after a new connection, until the gain has been sent again. */
  let lastWrittenGain = dac.holdsMicGain() ? dac.adcGainDb : null;
  let hasReleased = false;
  let isWriting = false;
  let needsFollowUp = false;

  function applyMicGain(db: number) {
    gain.value = db;
    lastWrittenGain = db;
  }

  async function write() {
    needsFollowUp = false;
    try {
      lastWrittenGain = (await dac.writeAdcGainDb(gain.value)).db;
    } catch (error) {
      showWriteFailure(error);
    }
  }

  async function setADCGain() {
    needsFollowUp = isWriting;
    if (isWriting || gain.value === lastWrittenGain) return;
    if (!dac.isQV5Ready()) return openIfOnTop(() => showNotReady("other.checkUSBConnectionAndPermission"));
    isWriting = true;
    await write();
    isWriting = false;
    if (needsFollowUp) void setADCGain();
  }

  const writeSoon = debounce(setADCGain, writeDelay);

  /** For leaving: the last choice joins the store's queue now, since the DAC may be released after it. */
  function flush() {
    writeSoon.flush();
    if (needsFollowUp) void write();
  }

  /** Not on connecting: a connection serves either the EQ or the microphone. */
  function agreeWithDac() {
    if (!dac.isQV5Ready() || dac.holdsMicGain()) return;
    if (dac.adcGainDb !== null) return void setADCGain();
    dac.readAdcGainDb().then(
      ({ db }) => {
        if (db !== null && !hasReleased) applyMicGain(db);
      },
      (error) => console.warn("[qv5] the microphone gain wasn't read", error),
    );
  }

  agreeWithDac();
  onScopeDispose(events.on("qv5FactoryReset", () => applyMicGain(0)));
  onScopeDispose(flush);

  function release(db: number) {
    hasReleased = true;
    gain.value = db;
    writeSoon();
  }

  return { gain, release, flush };
}
