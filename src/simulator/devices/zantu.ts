/*
 * Simulates the Zantu adapter: its state, its USB permission and the plugin that commands it. On
 * Android the permission has to be granted through `usbManager` before `connect`, which does not
 * ask by itself. After the handshake the commands read or change `settings` and reply with JSON
 * text.
 */
import { reactive, watch } from "vue";
import { ZANTU_CODES, type ZantuAnswer, type ZantuPlugin } from "@/kit/zantuPlugin";
import { phone } from "../phone";
import { acceptsCommand, createDevice, shakeHands, whenAnswering } from "./device";
import { type UsbPermission, requestUsbPermission } from "./usbPermission";

const factorySettings = { soundMode: 0, gains: Array<number>(10).fill(0), micVolume: 1, noiseReduction: 0 };
export const zantu = reactive(Object.assign(createDevice("Zantu", factorySettings, "usb"), { permission: "pending" as UsbPermission }));

// Android's permission lasts until the device is unplugged.
watch(
  () => zantu.inReach,
  () => (zantu.permission = "pending"),
  { flush: "sync" },
);

/** The DACs' plugins get their permission themselves, so the manager lists only the adapter. */
export const usbManager = {
  attachedDevices: () => (zantu.inReach ? [zantu.name] : []),
  hasPermission: () => zantu.permission === "granted",
  // Reads the state after the question is closed, so a dismissed question counts as not granted.
  async requestPermission() {
    await requestUsbPermission(zantu);
    return zantu.permission === "granted";
  },
};

const noMatchingDevice = 5;
const text = (answer: ZantuAnswer) => JSON.stringify(answer);

function command(callback: (text: string) => void, run: () => ZantuAnswer["data"] | void) {
  whenAnswering(zantu, () => {
    // `run` is called only for an accepted command. A change returns nothing, and `data` is then
    // an empty object.
    if (acceptsCommand(zantu)) callback(text({ code: ZANTU_CODES.success, data: run() ?? {} }));
    else callback(text({ code: zantu.linked ? noMatchingDevice : ZANTU_CODES.notConnected }));
  });
}

/**
 * Overwrites only the settings named in `values`. `void` keeps the whole settings object out of
 * the reply.
 */
const change = (callback: (text: string) => void, values: Partial<typeof factorySettings>) =>
  command(callback, () => void Object.assign(zantu.settings, values));

export const zantuPlugin: ZantuPlugin = {
  connect(callback) {
    // On iOS no permission is needed. On Android without one the handshake gets no device, even if
    // the adapter is attached.
    const isAllowed = phone.platform === "ios" || zantu.permission === "granted";
    shakeHands(isAllowed ? zantu : undefined, (success) => callback(text({ code: success ? ZANTU_CODES.success : noMatchingDevice })));
  },
  getEQ: (callback) => command(callback, () => ({ bands: zantu.settings.gains })),
  // The gains come as text: "3,-2,0" is stored as the numbers 3, -2 and 0, replacing the whole
  // list.
  setEQ: (gains, callback) => change(callback, { gains: gains.split(",").map(Number) }),
  setSoundMode: (soundMode, callback) => change(callback, { soundMode }),
  setMicVolume: (micVolume, callback) => change(callback, { micVolume }),
  setNoiseReduction: (noiseReduction, callback) => change(callback, { noiseReduction }),
};
