/*
 * Simulates the plugin for the headset families, on top of the devices and the command table in
 * `headsets`. A successful handshake sets the session's headset; until then reads and commands
 * answer with a failure. Each answer waits for the delay of the headset, or of the phone where no
 * headset is involved. Bluetooth changes reach the app through the callback given to
 * `initBluetooth`.
 */
import { mapValues } from "es-toolkit";
import { watch } from "vue";
import type { HeadsetCommandCalls, HeadsetPlugin, PluginCallback } from "@/kit/headsetPlugin";
import { phone } from "../phone";
import { askOnFirstUse, bluetoothTrouble } from "./bluetooth";
import { acceptsCommand, isReachable, shakeHands, whenAnswering } from "./device";
import { type Headset, commands, deviceInfoOf, headsets } from "./headsets";

/**
 * Empty while the permission or Bluetooth is missing, so searching finds nothing and connecting
 * fails.
 */
const inReach = () => (bluetoothTrouble() ? [] : Object.values(headsets).filter(isReachable));

/** One handle of `ostrel_mosd`. No call names a family: the session talks to the headset that it has connected to. */
export function createHeadsetSession(): HeadsetPlugin {
  let headset: Headset | undefined;
  /** Events go to the callback of the latest start. */
  let listener: PluginCallback | undefined;

  // Switching on without the permission still reports trouble. Before `initBluetooth` there is no
  // listener, and the change goes untold.
  watch(
    () => phone.bluetoothOn,
    () => listener?.(bluetoothTrouble() ?? { success: true, type: "bluetoothStateChanged" }),
  );

  function connect(name: string | null, done: (success: boolean) => void) {
    // A null name matches every headset, so the first one in reach is taken. Without a match the
    // handshake still runs its time and then fails.
    const found = inReach().find((candidate) => candidate.name.startsWith(name ?? ""));
    shakeHands(found, (success) => {
      // A failed attempt keeps the former headset as the session's partner.
      if (success) headset = found;
      done(success);
    });
  }

  function read<Data>(callback: PluginCallback<Data>, dataOf: (headset: Headset) => Data) {
    whenAnswering(headset, () => callback(headset?.linked ? { success: true, data: dataOf(headset) } : { success: false }));
  }

  const commandCalls: HeadsetCommandCalls = mapValues(commands, (apply) => (payload: object, callback: PluginCallback<never>) => {
    whenAnswering(headset, () => {
      // Checked after the delay, so a link lost meanwhile counts. A refusal leaves the settings
      // untouched.
      if (!headset || !acceptsCommand(headset)) return callback({ success: false });
      apply(headset.settings, payload as never);
      callback({ success: true });
    });
  });

  return {
    ...commandCalls,
    async initBluetooth(callback) {
      // Set before the question is asked, so that a Bluetooth change during the wait is already
      // reported.
      listener = callback;
      await askOnFirstUse();
      whenAnswering(undefined, () => callback(bluetoothTrouble() ?? { success: true, type: "initSuccess" }));
    },
    connectDevice({ deviceName }, callback) {
      // Trouble is answered with its own event, which tells the app the cause; `connectByName`
      // reports just a failure.
      const trouble = bluetoothTrouble();
      if (trouble) whenAnswering(undefined, () => callback(trouble));
      else connect(deviceName, (success) => callback({ success, type: "connectSuccess" }));
    },
    connectByName: ({ deviceName }, callback) => connect(deviceName, (success) => callback({ success })),
    searchDevices: (callback) => whenAnswering(undefined, () => callback({ success: true, data: inReach().map(({ name }) => name) })),
    getConnectionState: (callback) =>
      whenAnswering(undefined, () => callback({ success: true, data: { connected: Boolean(headset?.linked) } })),
    getDeviceInfo: (callback) => read(callback, deviceInfoOf),
    getBatteryLevel: (callback) => read(callback, ({ settings: { leftBattery, rightBattery } }) => ({ leftBattery, rightBattery })),
  };
}
