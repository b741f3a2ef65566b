/*
 * Simulates one pair of earbuds and the plugin that talks to it. Two tables, `reads` and
 * `commands`, say what each call returns or changes, and `mapValues` wraps their entries with the
 * delay, the link check and the callback. Everything works on the settings of `olbrin`, so a
 * command's effect shows in the next read. Connecting, the connection state and the factory reset
 * are written out separately because they deal with the link itself.
 */
import { mapValues } from "es-toolkit";
import type { EarbudCommandCalls, EarbudCommands, EarbudPlugin, EarbudReadCalls, EarbudReads } from "@/kit/earbudPlugin";
import type { PluginCallback, PluginEvent } from "@/kit/headsetPlugin";
import { phone } from "../phone";
import { acceptsCommand, createDevice, shakeHands, whenAnswering } from "./device";

/**
 * The name is included, so a reset undoes a renaming, while version and battery levels stay. The
 * arrays must be new each time, since `setKeyFunction` writes into `keys` in place.
 */
const factorySettings = () => ({
  name: "Vornel Brelli",
  language: 0,
  dualMode: 0,
  ringing: 0,
  light: 0,
  workMode: 0,
  eqMode: 0,
  gains: Array<number>(10).fill(0),
  /** The function ids of the actions 1 to 8. */
  keys: [7, 7, 3, 4, 6, 5, 2, 1],
});

export const olbrin = createDevice("Vornel Brelli", { version: "1.3.8", leftBattery: 78, rightBattery: 74, ...factorySettings() });

/**
 * This is the device's own reactive object, not a copy. Change its fields rather than replace it,
 * or the reads and the saving lose touch with it.
 */
const { settings } = olbrin;

const reads: { [Name in Exclude<keyof EarbudReads, "getConnectionState">]: () => EarbudReads[Name] } = {
  getPromptSoundLanguage: () => ({ language: settings.language }),
  getBatteryLevel: () => ({ leftBattery: settings.leftBattery, rightBattery: settings.rightBattery }),
  // The bytes go out last part first: "1.3.8" becomes [8, 3, 1].
  getFirmwareVersion: () => ({ versionBytes: settings.version.split(".").map(Number).toReversed() }),
  getDeviceBluetoothName: () => ({ name: settings.name }),
  getCurrentEqStatus: () => ({ eqMode: settings.eqMode, gains: [...settings.gains] }),
  getWorkMode: () => ({ mode: settings.workMode }),
  // Actions count from 1 and the array from 0, so the first entry, 7, is sent as `key1` with
  // action 1 and function 7.
  getKeyMappingStatus: () => ({
    mappings: Object.fromEntries(settings.keys.map((id, index) => [`key${index + 1}`, { action: index + 1, function: id }])),
  }),
  // The platforms name this field differently.
  getFlashlightStatus: () => (phone.platform === "android" ? { switch: settings.light } : { status: settings.light }),
};

const commands: { [Name in keyof EarbudCommands]: (payload: EarbudCommands[Name]) => unknown } = {
  setPromptSoundLanguage: ({ language }) => (settings.language = language),
  setDeviceName: ({ name }) => (settings.name = name),
  setMultiDevice: (payload) => (settings.dualMode = payload.switch),
  // Without gains the present ones are kept.
  setEq: ({ eqMode, gains = settings.gains }) => Object.assign(settings, { eqMode, gains }),
  setFindDevice: (payload) => (settings.ringing = payload.switch),
  setWorkMode: (payload) => (settings.workMode = payload.switch),
  setFlashlight: (payload) => (settings.light = payload.switch),
  // Action 3 lands at index 2.
  setKeyFunction: ({ action, function: id }) => (settings.keys[action - 1] = id),
};

function carryOut(callback: PluginCallback, apply: () => void) {
  // A refused command leaves the settings alone but still gets its callback. A silent device gives
  // neither a change nor a callback.
  whenAnswering(olbrin, () => {
    const success = acceptsCommand(olbrin);
    if (success) apply();
    callback({ success });
  });
}

const readCalls = mapValues(reads, (dataOf) => (callback: PluginCallback) => {
  whenAnswering(olbrin, () => callback(olbrin.linked ? { success: true, data: dataOf() } : { success: false }));
}) as Omit<EarbudReadCalls, "getConnectionState">;

const commandCalls: EarbudCommandCalls = mapValues(commands, (apply) => (payload: object, callback: PluginCallback) => {
  carryOut(callback, () => apply(payload as never));
});

const switchedOff: PluginEvent<never> = { success: false, type: "bluetoothDisabled" };

/** `ostrel_olb`. It starts without any permission: the app asks for them before it connects. */
export const earbudPlugin: EarbudPlugin = {
  ...readCalls,
  ...commandCalls,
  initBluetooth: (callback) =>
    whenAnswering(undefined, () => callback(phone.bluetoothOn ? { success: true, type: "initSuccess" } : switchedOff)),
  connectDevice(_options, callback) {
    if (!phone.bluetoothOn) return whenAnswering(undefined, () => callback(switchedOff));
    shakeHands(olbrin, (success) => {
      // If Bluetooth goes off during the handshake, the earbuds still count as in reach, so the
      // result is "connectFailed" rather than "noDevicesFound".
      if (success) callback({ success, type: "connectSuccess", data: { name: settings.name } });
      else callback({ success, type: olbrin.inReach ? "connectFailed" : "noDevicesFound" });
    });
  },
  getConnectionState: (callback) => whenAnswering(undefined, () => callback({ success: true, data: { connected: olbrin.linked } })),
  restoreFactoryReset: (callback) =>
    carryOut(callback, () => {
      // Runs once the command has been accepted, so the callback still reports success although
      // the link is gone by then.
      Object.assign(settings, factorySettings());
      olbrin.linked = false;
    }),
};
