import { defineStore } from "pinia";
import { ref } from "vue";
import { events } from "@/events";
import type { Band } from "@/utils/dacCurve";
import { CODES, callPluginMethod, hasCode } from "./callPlugin";
import { createConnection, notConnected } from "./connection";
import { clampEqIndex, micGainOf, snapMicGain, toDeviceBands } from "./values";

const gainWrite = { timeout: 4000, allowEmptySuccess: true };

/** The QV5 DAC. Its commands reject with an error record. */
export const useQV5Store = defineStore("useQV5Store", () => {
  const { enqueue, callQueued, reconnect, ...connection } = createConnection();
  const { qv5Instance, eqIndex, connectInfo } = connection;
  /** The microphone gain that was last read or written. */
  const adcGainDb = ref<number | null>(null);
  /** The connection in which that was. A DAC that has been unplugged since may hold another gain. */
  let gainConnection: object | null = null;

  function keepMicGain(db: number | null) {
    adcGainDb.value = db;
    gainConnection = connectInfo.value;
  }

  const holdsMicGain = () => gainConnection !== null && gainConnection === connectInfo.value;

  function sendEqBands(bands: Partial<Band>[], index = eqIndex.value) {
    eqIndex.value = clampEqIndex(index);
    return callQueued("sendEqBands", { index: eqIndex.value, bands: JSON.stringify(toDeviceBands(bands)) });
  }

  const saveDacToFlash = () => callQueued("saveDacToFlash");

  /** Both calls enter the queue together, so that bands sent meanwhile can't end in the flash. */
  async function writeEqAndSave(bands: Partial<Band>[], index?: number) {
    const plugin = qv5Instance.value;
    const write = sendEqBands(bands, index);
    const save = enqueue(() => write.then(() => callPluginMethod(plugin, "saveDacToFlash")));
    const [writeRes, saveRes] = await Promise.all([write, save]);
    return { writeRes, saveRes };
  }

  async function readAdcGainDb() {
    const before = adcGainDb.value;
    const reply = await callQueued("readAdcGainDb", undefined, { allowEmptySuccess: true });
    // A gain that was written meanwhile is newer.
    const gain = adcGainDb.value === before ? micGainOf(reply) : undefined;
    // A 0 never replaces a known gain.
    if (gain !== undefined) keepMicGain(gain || (adcGainDb.value ?? 0));
    return { ...reply, db: adcGainDb.value };
  }

  /** Counts as done whatever the DAC answers: it may refuse a write that it has carried out. A refused gain can be sent again. */
  async function writeAdcGainDb(gain: number) {
    const db = snapMicGain(gain);
    adcGainDb.value = db;
    const plugin = qv5Instance.value;
    if (!plugin) throw notConnected;
    await enqueue(async () => {
      const connection = connectInfo.value;
      gainConnection = null;
      const setMicVolume = () => callPluginMethod(plugin, "setMicVolume", { volumeDb: db }, gainWrite);
      try {
        await (plugin.writeAdcGainDb ? callPluginMethod(plugin, "writeAdcGainDb", { db }, gainWrite) : setMicVolume());
      } catch (error) {
        if (!hasCode(error, CODES.missingMethod) || !plugin.setMicVolume) {
          return console.warn("[qv5] the microphone gain wasn't confirmed", error);
        }
        await setMicVolume();
      }
      gainConnection = connection;
    });
    return { code: 0, db };
  }

  async function restoreDefaultEq() {
    const result = await reconnect();
    if (result.code !== 0) throw result;
    await writeEqAndSave([], 0);
  }

  /** The DAC may restart in the erase without confirming it. Then only the saved default EQ proves the reset. */
  async function factoryReset() {
    let isConfirmed = true;
    await callQueued("eraseFlash").catch((error) => {
      if (!hasCode(error, CODES.failed, CODES.timedOut, CODES.permissionPending)) throw error;
      isConfirmed = false;
    });
    events.emit("qv5FactoryReset");
    adcGainDb.value = 0;
    await restoreDefaultEq().catch((error) => {
      if (!isConfirmed) throw error;
      console.warn("[qv5] the default EQ wasn't saved after the erase", error);
    });
    keepMicGain(0);
    return { code: 0, msg: "恢复出厂设置成功" };
  }

  return {
    ...connection,
    adcGainDb,
    holdsMicGain,
    sendEqBands,
    saveDacToFlash,
    writeEqAndSave,
    readAdcGainDb,
    writeAdcGainDb,
    factoryReset,
  };
});
