/*
 * Gets from a loaded plugin to a connected headset. An attempt asks for the permissions, scans,
 * collects the finds sorted by signal, and connects to the first of the list when the scan falls
 * quiet. The plugin answers through the callbacks of single calls and through one event listener,
 * and both lead to the link, which settles the attempt's promise. Later events go to the reports,
 * which update the shared state.
 */
import { type DesmaqPlugin, LINK_IN_PROGRESS, type ScannedDevice } from "@/kit/desmaqPlugin";
import { showModal, showToast } from "@/kit/dialogs";
import { loadPlugin } from "@/kit/plugins";
import { translate } from "@/locale";
import { ConnectStatus } from "../status";
import type { Link } from "./link";
import type { Reports } from "./reports";
import { type Reply, type Session, parseRes } from "./session";
import type { DesmaqState } from "./state";
import { ensureBluetoothPermissions } from "./systemChecks";

/** In ms: the limit of an attempt, of a scan that hears nothing, and the pause after the last find that ends a scan. */
const connectTimeout = 15_000;
const emptyScanTime = 5000;
const quietTime = 1500;

/**
 * A missing or zero signal strength sorts behind the real, negative ones.
 */
const strength = ({ rssi }: ScannedDevice) => rssi || -999;
const isRefusal = ({ type, success }: Reply) => type === "permissionDenied" || success === false;

/** Starts the plugin, handles its events, and runs an attempt: permissions, scan, then the strongest headset. */
export function createConnection(state: DesmaqState, session: Session, reports: Reports, link: Link) {
  const { vmkBluetoothPlugin, connectStatus, deviceList } = state;
  // The plugin's start and the permissions can finish in either order, and the later of the two
  // starts the scan. The flag stays set, because a later attempt reuses the plugin and gets no new
  // `initSuccess`.
  let hasStarted = false;

  // Does nothing once a plugin is kept. After an error the plugin is dropped again, so the next
  // attempt retries.
  function initPlugin() {
    if (vmkBluetoothPlugin.value) return;
    try {
      vmkBluetoothPlugin.value = loadPlugin("ostrel_vmk") ?? null;
      if (vmkBluetoothPlugin.value) vmkBluetoothPlugin.value.initBluetooth((event) => handleVmkEvent(parseRes(event)));
      else showToast(translate("other.noDeviceConnected"));
    } catch (error) {
      console.error("R.U.V Desmaq initPlugin failed:", error);
      vmkBluetoothPlugin.value = null;
    }
  }

  // Asks through the app when the plugin has no check of its own or reports a denial. A rejection
  // there is what fails the attempt.
  async function checkPermissions(plugin: DesmaqPlugin) {
    const check = plugin.checkBluetoothPermissions?.bind(plugin);
    const isMissing = !check || (await new Promise<Reply>((done) => check((reply) => done(parseRes(reply))))).type === "permissionDenied";
    if (isMissing) await ensureBluetoothPermissions();
  }

  /** Resolves with true once connected, and with nothing when a permission is refused. Rejects with any other reason of a failure. */
  function connectDevice(): Promise<true | undefined> {
    initPlugin();
    const plugin = vmkBluetoothPlugin.value;
    if (!plugin) return Promise.reject(new Error("ostrel_vmk plugin not inited"));
    return new Promise((resolve, reject) => {
      const attempt = { isPermitted: false, resolve, reject };
      link.beginAttempt(attempt);
      checkPermissions(plugin).then(
        () => {
          // A newer attempt, a cancel or another failure may have ended this one while the user
          // was being asked.
          if (link.attempt() !== attempt) return;
          attempt.isPermitted = true;
          // The limit starts here, so the time that the user takes to answer doesn't count.
          session.connectTimer.start(connectTimeout, () => link.failConnect("connect timeout"));
          if (hasStarted) startAutoConnectFlow();
        },
        () => {
          // Must come before `failConnect`, which rejects the same promise: the first settlement
          // wins, and a refused permission is meant to resolve.
          resolve(undefined);
          if (link.attempt() === attempt) link.failConnect("permission denied");
        },
      );
    });
  }

  // Only empties the list; it starts no scan.
  const searchDevices = () => void (deviceList.value = []);

  function startAutoConnectFlow() {
    // A scan that started while the user is still being asked would be refused.
    if (!link.attempt()?.isPermitted) return;
    searchDevices();
    vmkBluetoothPlugin.value?.startScan(
      session.logged("startScan", null, (reply) => {
        if (isRefusal(reply)) link.failConnect(reply.message || (reply.type === "permissionDenied" ? reply.type : "scan failed"));
      }),
    );
    // One timer serves both limits: without a find it fires after 5 s, and each find restarts it
    // with 1.5 s.
    session.autoConnectTimer.start(emptyScanTime, tryAutoConnect);
  }

  // A repeated find replaces the entry of the same address in place. The sort is stable, so of two
  // equal signals the one listed first stays ahead.
  function addFound(found: ScannedDevice) {
    const index = deviceList.value.findIndex(({ address }) => address === found.address);
    const list = index < 0 ? [...deviceList.value, found] : deviceList.value.with(index, found);
    deviceList.value = list.toSorted((a, b) => strength(b) - strength(a));
    // Finds that arrive after the attempt has ended still update the list, but start no
    // connection.
    if (link.attempt()?.isPermitted) session.autoConnectTimer.start(quietTime, tryAutoConnect);
  }

  function tryAutoConnect() {
    session.callQuietly("stopScan");
    if (!deviceList.value[0]) return link.failConnect("no device");
    const { address, name, rssi } = deviceList.value[0];
    const attempt = link.attempt();
    vmkBluetoothPlugin.value?.connectDevice(
      { address },
      session.logged("connectDevice", { address, name, rssi }, (reply) => {
        // A success isn't compared with the attempt, because `markConnected` itself turns away one
        // that follows a cancel.
        if (reply.type === "connectSuccess" && reply.success !== false) {
          link.markConnected({ address: reply.data?.address || address, name: reply.data?.name || name });
        } else if (isRefusal(reply) && link.attempt() === attempt) {
          // The late failure of a cancelled attempt must not end the next one, or its connection.
          link.failConnect(reply.message || "connectFailed");
        }
      }),
    );
  }

  function handleVmkEvent({ type, message, data }: Reply) {
    const record = data ?? {};
    switch (type) {
      case "initSuccess":
        hasStarted = true;
        return startAutoConnectFlow();
      case "bluetoothDisabled":
        link.failConnect(message || type);
        return void showModal({ title: "提示", content: message || translate("other.btPermDenied"), showCancel: false });
      case "permissionDenied":
      case "connectFailed":
        return link.failConnect(message || type);
      case "deviceFound":
        if (data) addFound(data as ScannedDevice);
        return;
      case "connectionStateChanged":
        // A notice with the in-progress message belongs to a handshake. Any other one counts as a
        // drop only while connected, so it can't end a running attempt.
        if ((record as { connected?: boolean }).connected || message === LINK_IN_PROGRESS) return;
        if (connectStatus.value === ConnectStatus.connected) link.resetState();
        return;
      // Both events can come for the same connection, in addition to the answer of the connect
      // call, so `markConnected` has to bear repeated calls.
      case "mtuReady":
      case "connectSuccess":
        return link.markConnected(record);
      case "battery":
        return reports.applyBattery(record);
      case "deviceName":
        return reports.applyName(record);
      case "workMode":
        return reports.applyWorkMode(record);
      case "eq":
        return reports.applyEqStatus(record);
    }
  }

  return { initPlugin, connectDevice, connectToDevice: connectDevice, cancelConnect: link.cancelConnect, searchDevices };
}
