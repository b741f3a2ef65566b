import { cloneDeep } from "es-toolkit";
import { reactive, watch } from "vue";
import type { DeviceEqBand } from "@/kit/dacPlugins";
import { createDevice } from "./device";
import type { UsbPermission } from "./usbPermission";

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
    permission: "pending" as UsbPermission,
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
