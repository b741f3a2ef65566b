import { events } from "@/events";
import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import type { PluginEvent } from "@/kit/headsetPlugin";
import { loadPlugin } from "@/kit/plugins";
import { isAndroid } from "@/kit/system";
import { type MessageKey, translate } from "@/locale";
import { SCAN_PERMISSIONS, askBluetoothPermissions, openBluetoothAdapter } from "../bluetoothPermissions";
import { recordConnection, recordForNextUser } from "../connectHistory";
import { ConnectStatus, DISCONNECT_CODES, onConnected } from "../status";
import type { OlbrinReads } from "./reads";
import type { OlbrinState } from "./state";

/** With "connect", the connection starts by itself as soon as the plugin is ready. */
type InitTag = "connect" | "";

export function createConnection(state: OlbrinState, reads: OlbrinReads) {
  const { olbBluetoothPlugin, olbIsInited, olbConnectStatus } = state;
  let isAskingPermissions = false;
  recordForNextUser(olbConnectStatus, state.modelId);
  onConnected(olbConnectStatus, () => {
    reads.olbGetInfo();
    reads.startBatteryPolling();
  });

  function olbInitPlugin(tag: InitTag = "") {
    if (olbIsInited.value) return;
    try {
      // The handle is kept: a second one would be a second session, and every event would come twice.
      olbBluetoothPlugin.value ??= loadPlugin("ostrel_olb") ?? null;
      if (!olbBluetoothPlugin.value) console.warn("[olbrin] this phone has no plugin for the earbuds");
      olbBluetoothPlugin.value?.initBluetooth((event) => olbHandleBluetoothEvent(event, tag));
    } catch (error) {
      console.warn("[olbrin] the plugin could not be started", error);
      olbBluetoothPlugin.value = null;
    }
  }

  /** For a page that is opened by its address, without the control page: its commands would go unanswered. */
  function ensurePlugin() {
    if (!olbBluetoothPlugin.value) olbInitPlugin();
  }

  async function olbRequestBluetoothPermissions(onGranted: () => void) {
    if (isAskingPermissions) return;
    isAskingPermissions = true;
    const granted = await (isAndroid() ? askBluetoothPermissions(SCAN_PERMISSIONS) : openBluetoothAdapter());
    isAskingPermissions = false;
    if (granted) onGranted();
  }

  function connectDevice() {
    const plugin = olbBluetoothPlugin.value;
    if (!plugin) return showToast(translate("other.noDeviceConnected"));
    if (olbConnectStatus.value === ConnectStatus.connecting) return showToast(translate("other.connecting"));
    if (!olbIsInited.value) return olbInitPlugin("connect");
    void olbRequestBluetoothPermissions(() => {
      showLoading(translate("other.autoConnectDevice"));
      olbConnectStatus.value = ConnectStatus.connecting;
      plugin.connectDevice({}, olbHandleBluetoothEvent);
    });
  }

  function markConnected(name?: string) {
    // A command that was sent too early may have cleared it.
    olbIsInited.value = true;
    if (name) state.olbDeviceInfo.value.deviceName = name;
    olbConnectStatus.value = ConnectStatus.connected;
    state.saveOlbEarbudColor();
    recordConnection(state.modelId.value);
    hideLoading();
  }

  function giveUp(reason: MessageKey) {
    olbConnectStatus.value = ConnectStatus.notConnected;
    reads.stopBatteryPolling();
    showToast(translate(reason));
  }

  /** A command has found the earbuds gone. The next connection starts the plugin again. */
  function resetState() {
    olbIsInited.value = false;
    giveUp("other.deviceNotConnected");
    events.emit("deviceDisconnected", DISCONNECT_CODES.olbrin);
  }

  /** An attempt that stayed "connecting" would refuse every later one. */
  function endAttempt() {
    if (olbConnectStatus.value === ConnectStatus.connecting) olbConnectStatus.value = ConnectStatus.notConnected;
  }

  function olbHandleBluetoothEvent(event?: PluginEvent<{ name?: string }>, tag: InitTag = "") {
    switch (event?.type) {
      case "initSuccess":
        olbIsInited.value = true;
        hideLoading();
        if (tag === "connect") connectDevice();
        return;
      case "bluetoothNotSupport":
        endAttempt();
        return showToast(translate("other.bluetoothNotSupported"), { icon: "error" });
      case "bluetoothDisabled":
        endAttempt();
        return showToast(translate("other.pleaseEnableBluetooth"));
      case "connectSuccess":
        return event.success ? markConnected(event.data?.name) : giveUp("other.noDeviceFound");
      case "noDevicesFound":
        return giveUp("other.noDeviceFound");
      case "connectFailed":
        return giveUp("other.connectionFailed");
    }
  }

  return { olbInitPlugin, ensurePlugin, connectDevice, resetState, olbHandleBluetoothEvent };
}
