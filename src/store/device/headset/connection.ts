/*
 * Brings the headset plugin up and turns its events into the shared state that pages read.
 * `initPlugin` must have loaded the plugin before `connectDevice` can do anything; readiness then
 * arrives as an event, and a start made with "connect" goes on to connect by itself. The events of
 * the start and of the connection end in one handler, which sets `isInited` and `connectStatus`
 * and hands over to `link` for the first read or to `search` for the connection state.
 */
import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import { BLUETOOTH_OFF, BLUETOOTH_UNAUTHORIZED, type PluginEvent } from "@/kit/headsetPlugin";
import { loadPlugin } from "@/kit/plugins";
import { isAndroid, isIOS } from "@/kit/system";
import { translate } from "@/locale";
import { askBluetoothPermissions, offerPermissionSettings } from "../bluetoothPermissions";
import { ConnectStatus } from "../status";
import type { HeadsetFamily } from "./families";
import type { Link } from "./link";
import { createSearch } from "./search";
import type { HeadsetState } from "./state";

/** With "connect", the connection starts by itself as soon as the plugin is ready. */
type InitMode = "connect" | "";

/** Starts the plugin, handles its events, and connects on Android. */
export function createConnection(family: HeadsetFamily, state: HeadsetState, link: Link) {
  const { bluetoothPlugin, isInited, connectStatus, deviceInfo } = state;
  // The search calls `initPlugin` without a mode, so a connection by name doesn't also set off one
  // to the stored `deviceName`.
  const search = createSearch(family, state, link, initPlugin);
  let isAskingPermissions = false;

  function initPlugin(mode: InitMode = "") {
    if (isInited.value) return;
    try {
      // The handle is kept: a second one would be a second session, and every event would come twice.
      bluetoothPlugin.value ??= loadPlugin("ostrel_mosd") ?? null;
      bluetoothPlugin.value?.initBluetooth((event) => handleBluetoothEvent(event, mode));
    } catch (error) {
      console.warn("[headset] the plugin could not be started", error);
      // Without a handle `connectDevice` refuses at its first check, and the next `initPlugin`
      // loads the plugin anew.
      bluetoothPlugin.value = null;
    }
  }

  /** Rejects when it can't start now. The outcome of a started connection shows in `connectStatus`. */
  async function connectDevice() {
    if (!bluetoothPlugin.value) {
      showToast(translate("other.connectionFailed"));
      throw new Error("插件未加载");
    }
    if (connectStatus.value === ConnectStatus.connecting) {
      showToast(translate("other.connecting"));
      throw new Error("正在连接中");
    }
    if (!isInited.value) {
      // The caller gets a rejection although the attempt goes on: the ready event of this start
      // calls `connectDevice` again.
      initPlugin("connect");
      throw new Error("插件未初始化");
    }
    doConnectDevice(deviceInfo.value.deviceName);
  }

  function doConnectDevice(name: string) {
    showLoading(translate("other.autoConnectDevice"));
    // Set before the call, so that a second tap is refused while this attempt is open.
    connectStatus.value = ConnectStatus.connecting;
    bluetoothPlugin.value?.connectDevice({ deviceName: name || null }, handleBluetoothEvent);
  }

  async function requestBluetoothPermissions(names: string[], onGranted?: () => void) {
    // One tap can start the plugin twice, and each start reports what is missing.
    if (isAskingPermissions) return;
    isAskingPermissions = true;
    const granted = await askBluetoothPermissions(names);
    isAskingPermissions = false;
    if (granted) onGranted?.();
    else connectStatus.value = ConnectStatus.notConnected;
  }

  function becomeReady(mode: InitMode) {
    isInited.value = true;
    // The mask goes first, because `connectDevice` puts up its own before it returns and would
    // lose it.
    hideLoading();
    // A rejection here has already been shown as a toast.
    if (mode === "connect") connectDevice().catch(() => undefined);
  }

  function becomeUnavailable() {
    // The plugin's handle stays, so the next `connectDevice` starts it again through `initPlugin`.
    isInited.value = false;
    connectStatus.value = ConnectStatus.notConnected;
  }

  function handleBluetoothDisabled(message?: string) {
    hideLoading();
    if (isAndroid() && message === BLUETOOTH_OFF && family.toastsBluetoothOff) {
      showToast(translate("other.pleaseEnableBluetooth"));
      // An attempt that stayed "connecting" would refuse every later one.
      if (connectStatus.value === ConnectStatus.connecting) connectStatus.value = ConnectStatus.notConnected;
    } else if (isAndroid() || message === BLUETOOTH_UNAUTHORIZED) {
      // Reached on Android for whatever the toast branch left over, on iOS for missing
      // authorization alone.
      void offerPermissionSettings("other.bluetoothPermissionUnauthorized");
      becomeUnavailable();
    }
  }

  function handleBluetoothEvent({ type, success, message, data }: PluginEvent, mode: InitMode = "") {
    if (type !== "deviceFound") console.info(`[headset] ${type}`, { success, message, data });
    switch (type) {
      case "initSuccess":
        becomeReady(mode);
        if (isIOS()) search.searchDevices();
        return;
      case "autoConnectingEnd":
        return becomeReady(mode);
      case "bluetoothDisabled":
        return handleBluetoothDisabled(message);
      case "bluetoothStateChanged":
        if (!success) return showToast(translate("other.lackBluetoothPermission"));
        isInited.value = true;
        return search.refreshState();
      case "handshakeCompleted":
        return search.refreshState();
      case "permissionDenied":
        // Left at "connecting", the status would make `connectDevice` refuse once the permission
        // is granted and the plugin ready.
        connectStatus.value = ConnectStatus.notConnected;
        hideLoading();
        if (Array.isArray(data) && data.length > 0) void requestBluetoothPermissions(data, () => initPlugin("connect"));
        return;
      case "permissionError":
        showToast(translate("other.lackBluetoothPermission"));
        void offerPermissionSettings("other.insufficientPermission");
        return becomeUnavailable();
      case "bluetoothNotSupport":
        showToast(translate("other.bluetoothNotSupported"), { icon: "error" });
        return becomeUnavailable();
      case "connectSuccess":
        if (!success) return link.failConnection();
        // A command that was sent too early may have cleared it.
        isInited.value = true;
        connectStatus.value = ConnectStatus.connected;
        // `getInfo` gives up at once while `isInited` is false, so the flag has to be set by now.
        link.getInfo();
        return hideLoading();
    }
  }

  return { ...search, initPlugin, connectDevice, doConnectDevice, requestBluetoothPermissions, handleBluetoothEvent };
}
