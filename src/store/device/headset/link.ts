import { pick, pickBy } from "es-toolkit";
import { events } from "@/events";
import { hideLoading, showToast } from "@/kit/dialogs";
import type { HeadsetDeviceInfo, PluginEvent } from "@/kit/headsetPlugin";
import { type MessageKey, translate } from "@/locale";
import { recordConnection, recordForNextUser } from "../connectHistory";
import { ConnectStatus } from "../status";
import type { BatteryPoll } from "./batteryPoll";
import type { HeadsetFamily } from "./families";
import { KEY_MODES, updateGestureValues } from "./gestures";
import type { HeadsetState } from "./state";

const infoRetries = 3;
/** A headset that takes longer to tell its settings is gone, in ms. */
const longestSilence = 10_000;

/** What a page shows at once, before the headset has taken it. */
const chosenFields = ["dualModeCode", "transparencyModeCode", "languageCode", "codecUserConfigValue"] as const;

/** Completing a connection (the first read) and aborting it. */
export function createLink(family: HeadsetFamily, state: HeadsetState, battery: BatteryPoll) {
  const { bluetoothPlugin, isInited, connectStatus, deviceInfo, isDeviceInfoLoading, isConnectingFromSearch, isResetting } = state;
  let silence: ReturnType<typeof setTimeout> | undefined;
  recordForNextUser(connectStatus, state.modelId);

  function giveUp(reason: MessageKey) {
    clearTimeout(silence);
    connectStatus.value = ConnectStatus.notConnected;
    isDeviceInfoLoading.value = false;
    battery.stopBatteryPolling();
    showToast(translate(reason));
  }

  function failConnection() {
    isConnectingFromSearch.value = false;
    giveUp("other.connectionFailed");
  }

  /** A command has found the headset gone. The next connection starts the plugin again. */
  function resetState() {
    isResetting.value = false;
    isInited.value = false;
    giveUp("other.deviceNotConnected");
    events.emit("deviceDisconnected", family.disconnectCode);
  }

  /** True while the plugin is ready. Otherwise the user is told, and the pages open their connection sheet. */
  function ensureInited(): boolean {
    if (isInited.value) return true;
    showToast(translate("other.noDeviceConnected"));
    events.emit("deviceDisconnected", family.disconnectCode);
    return false;
  }

  function endRead() {
    isDeviceInfoLoading.value = false;
    if (!isResetting.value) hideLoading();
  }

  function takeInfo(info: HeadsetDeviceInfo, before: HeadsetDeviceInfo) {
    // What the user has changed since the question is newer than the answer.
    const changed = pickBy(pick(deviceInfo.value, chosenFields), (value, field) => value !== before[field]);
    deviceInfo.value = { ...info, ...changed };
    connectStatus.value = ConnectStatus.connected;
    endRead();
    battery.startBatteryPolling();
    if (isConnectingFromSearch.value) {
      isConnectingFromSearch.value = false;
      events.emit(family.connectSuccessEvent);
    }
    const keyMode = KEY_MODES.find(({ value }) => value === info.gestureModeCode);
    if (keyMode) {
      state.keyModeCurrent.value = KEY_MODES.indexOf(keyMode);
      updateGestureValues(info[keyMode.config] ?? [], state.gestures.value);
    }
    recordConnection(state.modelId.value);
  }

  function handleInfo({ success, data }: PluginEvent<HeadsetDeviceInfo>, attempt: number, before: HeadsetDeviceInfo) {
    // The headset has been given up meanwhile: as "connected" it would refuse every command.
    if (!isInited.value) isDeviceInfoLoading.value = false;
    else if (success && !data) endRead();
    // Just after connecting, a headset answers before it knows its name and its battery.
    else if (success && data && data.leftDeviceBattery !== -1 && data.deviceName !== "") takeInfo(data, before);
    else if (attempt < infoRetries) setTimeout(() => getInfo(attempt + 1), 1000 * 2 ** attempt);
    else if (success) failConnection();
    else giveUp("other.getDeviceInfoFailed");
  }

  function getInfo(attempt = 0) {
    const plugin = bluetoothPlugin.value;
    if (!plugin) showToast(translate("other.noDeviceConnected"), { icon: "error" });
    if (!plugin || !ensureInited()) {
      isDeviceInfoLoading.value = false;
      return;
    }
    if (attempt === 0) isDeviceInfoLoading.value = family.showsInfoLoading;
    const before = { ...deviceInfo.value };
    clearTimeout(silence);
    silence = setTimeout(resetState, longestSilence);
    plugin.getDeviceInfo((answer) => {
      clearTimeout(silence);
      handleInfo(answer, attempt, before);
    });
  }

  return { getInfo, resetState, ensureInited, failConnection };
}

export type Link = ReturnType<typeof createLink>;
