/*
 * Answers the QV50 plugin's calls from the state of the simulated DAC. Every call ends in
 * `command`, which waits for `whenAnswering`, links the DAC anew, runs the work if the command is
 * accepted, and replies with JSON text. Equalizer bands take three steps: `batchWriteEQ` fills the
 * preview, `batchWriteEQToRegister` moves it into the registers, and `saveEQToFlash` copies those
 * to the settings.
 */
import { cloneDeep } from "es-toolkit";
import type { QV50Reply, Qv50Plugin } from "@/kit/dacPlugins";
import { DAC_CODES, dacs, eraseDac } from "./dacs";
import { acceptsCommand, whenAnswering } from "./device";
import { requestUsbPermission } from "./usbPermission";

type Callback = (text: string) => void;

const dac = dacs.qv50;

/** A handle works whenever the DAC is attached and allowed, also after it was unplugged. */
function relink(): QV50Reply | undefined {
  // Set before the checks return, so a command that fails here also leaves `linked` false.
  dac.linked = dac.inReach && dac.permission === "granted";
  if (!dac.inReach) return { code: DAC_CODES.notConnected, msg: "no device" };
  return dac.linked ? undefined : { code: DAC_CODES.permissionRefused, msg: "permission refused" };
}

/** A command takes effect when it is answered. */
const command = (callback: Callback, work?: () => number | void) =>
  whenAnswering(dac, () => {
    // The order counts: `acceptsCommand` is asked only once the DAC is linked, and `work` runs
    // only after both, so a refused command changes nothing. Work without a result gives an
    // undefined `value`, which `JSON.stringify` leaves out.
    const reply = relink() ?? (acceptsCommand(dac) ? { code: 0, msg: "ok", value: work?.() } : { code: DAC_CODES.refused, msg: "refused" });
    callback(JSON.stringify(dac.answersAsText ? { ...reply, code: String(reply.code) } : reply));
  });

/** All but the bands goes to the flash at once. */
const setter = (name: "micGain" | "outputGain" | "filter") => (value: number, callback: Callback) =>
  command(callback, () => (dac.settings[name] = dac.registers[name] = value));

export const qv50Session: Qv50Plugin = {
  async initUsbConnection(callback) {
    // Awaited, so that `relink` sees the answer. If the question is dismissed, the permission
    // stays pending and the reply is `permissionRefused`.
    if (dac.inReach && dac.permission === "pending") await requestUsbPermission(dac);
    command(callback);
  },
  setADCGain: setter("micGain"),
  setOutputGain: setter("outputGain"),
  setFilterWorkMode: setter("filter"),
  readOutputGain: (callback) => command(callback, () => dac.registers.outputGain),
  readFilterWorkMode: (callback) => command(callback, () => dac.registers.filter),
  batchWriteEQ: (indexes, freqs, gains, qValues, filterCodes, _zero, _otherZero, callback) =>
    command(callback, () => {
      // The indexes pick from the full arrays: `[2]` gives a preview of one band, made of
      // `freqs[2]`, `gains[2]` and so on. It replaces the earlier preview as a whole.
      dac.preview = indexes.map((band) => ({ freq: freqs[band]!, gain: gains[band]!, q: qValues[band]!, filterTypes: filterCodes[band]! }));
    }),
  batchWriteEQToRegister: (callback) =>
    command(callback, () => {
      // Without a preview the registers keep their bands, and the reply is still a success.
      dac.registers.bands = dac.preview ?? dac.registers.bands;
      dac.preview = null;
    }),
  // A deep copy, else later changes to the registers' bands would show in the flash too. `void`
  // keeps the bands out of the reply.
  saveEQToFlash: (callback) => command(callback, () => void (dac.settings.bands = cloneDeep(dac.registers.bands))),
  clearDeviceData: (callback) =>
    command(callback, () => {
      dac.preview = null;
      eraseDac(dac);
    }),
};
