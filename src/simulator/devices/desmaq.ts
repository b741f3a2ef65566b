/*
 * Simulates two headsets and the plugin through which the app scans for them, connects and sends
 * commands. Each session remembers the headset of its latest connection attempt, and reads and
 * commands go to that one. Direct answers go to the callback of the call, while finds, battery
 * levels and connection changes go to the listener that `initBluetooth` stores, so they are lost
 * before it has run. The headsets themselves are shared by all sessions.
 */
import { watch } from "vue";
import { type DesmaqCallback, type DesmaqPlugin, LINK_IN_PROGRESS } from "@/kit/desmaqPlugin";
import type { PluginEvent } from "@/kit/headsetPlugin";
import { phone } from "../phone";
import { bluetoothPermission } from "./bluetooth";
import { acceptsCommand, createDevice, isReachable, shakeHands, whenAnswering } from "./device";

/**
 * Gives a new gains array on each call, so the two headsets and later resets share none. Address,
 * signal strength and battery aren't in it, so a reset keeps them.
 */
const factorySettings = () => ({ workMode: 0, eqMode: 1, gains: Array<number>(10).fill(0) });

const createDesmaq = (name: string, address: string, rssi: number, battery: number) =>
  createDevice(name, { address, rssi, battery, ...factorySettings() });

/** A scan hears them in this order, so the first find isn't the strongest. */
export const desmaqs = {
  desmaqNextDoor: createDesmaq("R.U.V Desmaq 2", "02:00:00:00:08:02", -74, 24),
  desmaq: createDesmaq("R.U.V Desmaq", "02:00:00:00:08:01", -48, 67),
};

export type Desmaq = ReturnType<typeof createDesmaq>;
type Settings = Desmaq["settings"];

/** The time between two finds, in ms. */
const findInterval = 300;

const permissionReply = (): PluginEvent =>
  phone.permissions[bluetoothPermission()] === 1 ? { success: true } : { success: false, type: "permissionDenied" };

/** One handle of `ostrel_vmk`. It answers with JSON text on Android and with records on iOS. */
export function createDesmaqSession(): DesmaqPlugin {
  let headset: Desmaq | undefined;
  let listener: DesmaqCallback | undefined;
  let finds: ReturnType<typeof setTimeout>[] = [];

  const reply = <Data>(callback: DesmaqCallback<Data> | undefined, event: PluginEvent<Data>) =>
    callback?.(phone.platform === "android" ? JSON.stringify(event) : event);
  // No device is passed on, so the phone answers after 60 ms even when the headset is set to keep
  // silent.
  const replyLater = (callback: DesmaqCallback, event: PluginEvent = { success: true }) =>
    whenAnswering(undefined, () => reply(callback, event));
  const emit = (type: string, data?: object, message?: string) => reply(listener, { success: true, type, data, message });

  for (const device of Object.values(desmaqs)) {
    watch(
      () => device.linked,
      (connected) => {
        // Both headsets are watched, but changes of the chosen one alone are told. The watcher
        // runs after the current code has finished, so when `connectDevice` moves to another
        // headset, the dropped link of the former one isn't reported.
        if (device === headset) emit("connectionStateChanged", { connected });
      },
    );
    watch(
      () => device.settings.battery,
      (right) => {
        if (device.linked) emit("battery", { right });
      },
    );
  }

  function stopScan() {
    for (const find of finds) clearTimeout(find);
  }

  function read<Data>(callback: DesmaqCallback<Data>, dataOf: (headset: Desmaq) => Data) {
    // The link is checked when the answer is due, so one that ends during the delay makes the read
    // fail. With a silent headset the callback is never called.
    whenAnswering(headset, () => reply(callback, headset?.linked ? { success: true, data: dataOf(headset) } : { success: false }));
  }

  function carryOut(callback: DesmaqCallback, change: Partial<Settings>) {
    whenAnswering(headset, () => {
      // `acceptsCommand` also uses up a requested refusal, so it has to run once per command. The
      // settings change before the reply, and a read made from the callback finds the new values.
      if (!headset || !acceptsCommand(headset)) return reply(callback, { success: false });
      Object.assign(headset.settings, change);
      reply(callback, { success: true });
    });
  }

  function disconnect() {
    if (headset) headset.linked = false;
  }

  return {
    initBluetooth(callback) {
      listener = callback;
      replyLater(callback, { success: true, type: "initSuccess" });
    },
    checkBluetoothPermissions: (callback) => replyLater(callback, permissionReply()),
    startScan(callback) {
      // Drops the finds still due from an earlier scan, which would otherwise be reported twice.
      stopScan();
      const answer = phone.bluetoothOn ? permissionReply() : { success: false };
      replyLater(callback, answer);
      if (!answer.success) return;
      // With both in reach, the finds come 300 and 600 ms after the start. Numbering follows the
      // filter, so a single reachable headset is found at 300 ms.
      finds = Object.values(desmaqs)
        .filter(isReachable)
        .map(({ name, settings: { address, rssi } }, index) =>
          setTimeout(() => emit("deviceFound", { address, name, rssi }), findInterval * (index + 1)),
        );
    },
    stopScan(callback) {
      stopScan();
      replyLater(callback);
    },
    connectDevice({ address }, callback) {
      const found = Object.values(desmaqs).find(({ settings }) => settings.address === address);
      // An unknown address also ends the present link: `found` is undefined then, and the
      // handshake reports a failure. Connecting again to the same headset leaves its link alone.
      if (found !== headset) disconnect();
      headset = found;
      // Comes after 60 ms, ahead of the handshake's result, which takes at least 560 ms.
      whenAnswering(undefined, () => emit("connectionStateChanged", { connected: false }, LINK_IN_PROGRESS));
      shakeHands(found, (success) =>
        reply(callback, { success, type: success ? "connectSuccess" : "connectFailed", data: { address, name: found?.name } }),
      );
    },
    disconnectDevice(callback) {
      disconnect();
      replyLater(callback);
    },
    getBatteryLevel: (callback) => read(callback, ({ settings }) => ({ right: settings.battery })),
    getDeviceBluetoothName: (callback) => read(callback, ({ name }) => ({ name })),
    getWorkMode: (callback) => read(callback, ({ settings }) => ({ mode: settings.workMode })),
    getCurrentEqStatus: (callback) => read(callback, ({ settings }) => ({ mode: settings.eqMode, gains: [...settings.gains] })),
    setWorkMode: ({ mode }, callback) => carryOut(callback, { workMode: mode }),
    // Without gains the stored ones stay; an undefined value must not overwrite them.
    setEq: ({ mode, gains }, callback) => carryOut(callback, { eqMode: mode, ...(gains && { gains }) }),
    restoreFactoryReset: (callback) => carryOut(callback, factorySettings()),
  };
}
