import { cloneDeep } from "es-toolkit";
import { reactive, watch } from "vue";
import type { DeviceEqBand } from "@/kit/dacPlugins";
import { type SystemQuestion, askSystem, dismissQuestion } from "../systemSheet";
import { createDevice } from "./device";

/** What a DAC holds twice: in its registers until it is unplugged, and in its flash for good. */
export interface DacMemory {
  bands: DeviceEqBand[];
  /** In dB. */
  micGain: number;
  /** QV50 only. */
  outputGain?: number;
  filter?: number;
}

export const DAC_CODES = { refused: -6, permissionRefused: -7, notConnected: -8 };

/** `inReach` means attached, and `settings` is the flash. */
function createDac<Switches extends object>(name: string, factory: DacMemory, switches: Switches) {
  const device = createDevice(name, cloneDeep(factory), "usb");
  const extras = {
    factory,
    registers: cloneDeep(device.settings),
    permission: "pending" as "pending" | "granted" | "refused",
    ...switches,
  };
  const dac = reactive(Object.assign(device, extras)) as typeof device & typeof extras;
  watch(
    () => dac.inReach,
    () => {
      dac.registers = cloneDeep(dac.settings);
      if (dac.permission === "refused") dac.permission = "pending";
    },
    { flush: "sync" },
  );
  return dac;
}

const flat = (freqs: number[], q: number, filterTypes: number) => freqs.map((freq) => ({ freq, gain: 0, q, filterTypes }));

export const dacs = {
  qv5: createDac("QV5", { bands: flat([100, 250, 500, 1000, 2000], 1, 0), micGain: 0 }, { answersAsText: false, silentErase: false }),
  qv50: createDac(
    "QV50",
    { bands: flat([31, 62, 125, 250, 500, 1000, 2000, 4000, 8000, 16_000], 0.75, 2), micGain: 0, outputGain: 1, filter: 1 },
    /** `preview`: bands that it plays, but that aren't in its registers yet. */
    { answersAsText: false, preview: null as DeviceEqBand[] | null },
  ),
};

watch(
  () => dacs.qv50.inReach,
  () => (dacs.qv50.preview = null),
  { flush: "sync" },
);

export type Dac = (typeof dacs)[keyof typeof dacs];

export function eraseDac(dac: Dac) {
  Object.assign(dac.settings, cloneDeep(dac.factory));
  dac.registers = cloneDeep(dac.factory);
}

const openRequests = new Map<Dac, Promise<void>>();

/** Shows the system's question for the USB permission, once at a time. Dismissed, it leaves the permission pending. */
export function requestUsbPermission(dac: Dac) {
  async function ask() {
    const question: SystemQuestion = {
      kind: "dialog",
      title: `USB device ${dac.name}`,
      text: "VornelMusic",
      options: [
        { label: "Allow", value: 1, tone: "primary" },
        { label: "Refuse", value: -1 },
      ],
      cancelValue: 0,
    };
    const stopWatching = watch([() => dac.permission, () => dac.inReach], () => dismissQuestion(question));
    const answer = await askSystem(question);
    stopWatching();
    openRequests.delete(dac);
    if (answer) dac.permission = answer > 0 ? "granted" : "refused";
  }
  if (!openRequests.has(dac)) openRequests.set(dac, ask());
  return openRequests.get(dac)!;
}
