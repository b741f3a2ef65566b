/*
 * Answers the QV5 plugin's calls for one session, while the DAC's state is shared by all sessions.
 * `setupDevice` has to succeed first: until then reads, writes and the erasing get `notConnected`.
 * Writes change the registers, and `saveDacToFlash` copies these to the settings. Replies are
 * objects, or JSON text with the code as a string while `answersAsText` is set.
 */
import { cloneDeep } from "es-toolkit";
import type { Qv5Plugin } from "@/kit/dacPlugins";
import { DAC_CODES, dacs, eraseDac } from "./dacs";
import { acceptsCommand, whenAnswering } from "./device";
import { requestUsbPermission } from "./usbPermission";

type Callback = (reply: unknown) => void;

const dac = dacs.qv5;

export function createQv5Session(): Qv5Plugin {
  // Belongs to this session alone, so a new session starts closed even if the DAC is still linked.
  let isOpen = false;
  let hasAskedPermission = false;

  /** A command takes effect when it is answered. `work` returns nothing to keep silent. */
  const answer = (callback: Callback, work: () => { code: number } | undefined) =>
    whenAnswering(dac, () => {
      const reply = work();
      if (reply) callback(dac.answersAsText ? JSON.stringify({ ...reply, code: String(reply.code) }) : reply);
    });

  function refusal() {
    // Both are needed: `linked` can be lost from outside while this session still counts as open.
    if (!isOpen || !dac.linked) return { code: DAC_CODES.notConnected, msg: "not connected" };
    return acceptsCommand(dac) ? undefined : { code: DAC_CODES.refused, msg: "refused" };
  }

  // `fields` runs only if nothing refuses the command, so it can safely carry a change, as `write`
  // does.
  const read = (callback: Callback, fields: () => object) => answer(callback, () => refusal() ?? { code: 0, ...fields() });
  // The result of the change is dropped, so that a write replies with the bare code 0.
  const write = (callback: Callback, change: () => unknown) => read(callback, () => (change(), {}));

  function setUp() {
    if (!dac.inReach) return { code: DAC_CODES.notConnected, msg: "no device" };
    if (dac.permission === "refused") return { code: DAC_CODES.permissionRefused, msg: "permission refused" };
    if (dac.permission === "pending") {
      // The caller has to ask again, since no call waits for the owner: the first gets -1, further
      // ones get -12 while the permission is pending, and the first after it is granted gets 0.
      if (hasAskedPermission) return { code: -12, msg: "waiting for the permission" };
      hasAskedPermission = true;
      // Not awaited, because the reply goes out while the question is still open.
      void requestUsbPermission(dac);
      return { code: -1, msg: "permission requested" };
    }
    isOpen = dac.linked = true;
    hasAskedPermission = false;
    return { code: 0 };
  }

  function release() {
    // A session that is not open leaves the link alone, since another session may hold it. The
    // reply is 0 either way.
    if (isOpen) isOpen = dac.linked = false;
    return { code: 0 };
  }

  function erase() {
    const refused = refusal();
    if (refused) return refused;
    eraseDac(dac);
    if (!dac.silentErase) return { code: 0 };
    // The silent erase drops the link and sends no reply, so the caller needs its own time limit
    // and then has to call `setupDevice` again.
    dac.linked = false;
    return undefined;
  }

  return {
    setupDevice: (callback) => answer(callback, setUp),
    releaseConnection: (callback) => answer(callback, release),
    readDeviceVersion: (callback) => read(callback, () => ({ version: "1.4.2" })),
    readEqIndex: (callback) => read(callback, () => ({ index: 0 })),
    // The bands arrive as JSON text, and malformed text throws before the registers change.
    sendEqBands: ({ bands }, callback) => write(callback, () => (dac.registers.bands = JSON.parse(bands))),
    // Copies all registers at once. Without the deep copy, settings and registers would share one
    // list of bands.
    saveDacToFlash: (callback) => write(callback, () => Object.assign(dac.settings, cloneDeep(dac.registers))),
    eraseFlash: (callback) => answer(callback, erase),
    readAdcGainDb: (callback) => read(callback, () => ({ db: dac.registers.micGain })),
    writeAdcGainDb: ({ db }, callback) => write(callback, () => (dac.registers.micGain = db)),
    // Writes the same register as `writeAdcGainDb`, so the later of the two calls wins.
    setMicVolume: ({ volumeDb }, callback) => write(callback, () => (dac.registers.micGain = volumeDb)),
  };
}
