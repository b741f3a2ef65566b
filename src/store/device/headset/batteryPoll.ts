import type { BatteryLevels, PluginEvent } from "@/kit/headsetPlugin";
import { ConnectStatus } from "../status";
import type { HeadsetFamily } from "./families";
import type { HeadsetState } from "./state";

const pollInterval = 60_000;

export function createBatteryPoll(family: HeadsetFamily, { bluetoothPlugin, isInited, connectStatus, deviceInfo }: HeadsetState) {
  let batteryPollTimer: ReturnType<typeof setInterval> | undefined;
  const isConnected = () => connectStatus.value === ConnectStatus.connected;

  function stopBatteryPolling() {
    clearInterval(batteryPollTimer);
    batteryPollTimer = undefined;
  }

  function startBatteryPolling() {
    stopBatteryPolling();
    if (isConnected()) batteryPollTimer = setInterval(getBatteryLevel, pollInterval);
  }

  function readFailed() {
    if (family.stopsPollOnFailedRead && !isConnected()) stopBatteryPolling();
  }

  function takeLevels({ success, data }: PluginEvent<BatteryLevels>) {
    if (!success || !data) return readFailed();
    for (const side of ["left", "right"] as const) {
      const level = data[`${side}DeviceBattery`] ?? data[`${side}Battery`] ?? -1;
      // An earbud in its case reports nothing and keeps its last level.
      if (level !== -1) deviceInfo.value[`${side}DeviceBattery`] = level;
    }
  }

  function getBatteryLevel() {
    const plugin = bluetoothPlugin.value;
    if (!plugin || !isInited.value || !isConnected()) return stopBatteryPolling();
    try {
      if (plugin.getBatteryLevel) plugin.getBatteryLevel(takeLevels);
      else plugin.getDeviceInfo(takeLevels);
    } catch (error) {
      console.warn("[headset] the battery could not be read", error);
      readFailed();
    }
  }

  return { startBatteryPolling, stopBatteryPolling, getBatteryLevel };
}

export type BatteryPoll = ReturnType<typeof createBatteryPoll>;
