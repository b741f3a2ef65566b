/*
 * Polls the battery while the plugin is ready and the headset connected, and writes the level of
 * each earbud into the shared `deviceInfo`.
 */
import type { BatteryLevels, PluginEvent } from "@/kit/headsetPlugin";
import { pollBattery } from "../batteryPoll";
import { ConnectStatus } from "../status";
import type { HeadsetFamily } from "./families";
import type { HeadsetState } from "./state";

export function createBatteryPoll(family: HeadsetFamily, { bluetoothPlugin, isInited, connectStatus, deviceInfo }: HeadsetState) {
  const isConnected = () => connectStatus.value === ConnectStatus.connected;
  const poll = pollBattery(() => isInited.value && isConnected(), read);

  function read() {
    const plugin = bluetoothPlugin.value;
    if (plugin?.getBatteryLevel) plugin.getBatteryLevel(takeLevels);
    else plugin?.getDeviceInfo(takeLevels);
  }

  function takeLevels({ success, data }: PluginEvent<BatteryLevels>) {
    if (!success || !data) {
      if (family.stopsPollOnFailedRead && !isConnected()) poll.stopBatteryPolling();
      return;
    }
    for (const side of ["left", "right"] as const) {
      // Either field name is accepted, and a level of 0 counts, since `??` passes over null and
      // undefined alone: `{ leftBattery: 55 }` gives 55, and with neither field the result is -1.
      const level = data[`${side}DeviceBattery`] ?? data[`${side}Battery`] ?? -1;
      // An earbud in its case reports nothing and keeps its last level.
      if (level !== -1) deviceInfo.value[`${side}DeviceBattery`] = level;
    }
  }

  return poll;
}

export type BatteryPoll = ReturnType<typeof createBatteryPoll>;
