/*
 * Keeps the single connection attempt and moves the connection status from one stage to the next.
 * Each transition runs through `endAttempt`, which stops the timers and the battery poll and
 * settles the waiting promise. A success then stores the headset and starts reading from it, while
 * a loss of the connection is also announced to the pages through an event. A failed or cancelled
 * attempt isn't announced that way.
 */
import { events } from "@/events";
import type { ScannedDevice } from "@/kit/desmaqPlugin";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { storage } from "@/storage";
import { ConnectStatus, DISCONNECT_CODES } from "../status";
import type { Reports } from "./reports";
import type { Session } from "./session";
import type { DesmaqState } from "./state";

interface Attempt {
  /** The permissions are there, so the scan may start. */
  isPermitted: boolean;
  resolve(connected?: true): void;
  reject(reason: Error): void;
}

/** The running connection attempt, and every way in which an attempt or a connection ends. */
export function createLink(state: DesmaqState, session: Session, reports: Reports) {
  const { connectStatus, deviceInfo, lastConnectedAddress, lastConnectedName } = state;
  let attempt: Attempt | undefined;
  let wasCancelled = false;

  /** Without a reason the attempt has succeeded. */
  function endAttempt(status: ConnectStatus, reason?: string) {
    connectStatus.value = status;
    session.connectTimer.clear();
    session.autoConnectTimer.clear();
    reports.stopBatteryPolling();
    if (reason === undefined) attempt?.resolve(true);
    else attempt?.reject(new Error(reason));
    attempt = undefined;
  }

  // The older attempt is rejected before the new one is stored; in the other order the new one
  // would be rejected itself.
  function beginAttempt(next: Attempt) {
    endAttempt(ConnectStatus.connecting, "reset connect promise");
    attempt = next;
    wasCancelled = false;
    state.deviceList.value = [];
  }

  // Can run several times for one connection: without an attempt nothing is left to resolve, and
  // the poll is stopped before it starts again. A report without address or name keeps the known
  // ones.
  function markConnected({ address, name }: Partial<ScannedDevice> = {}) {
    // A handshake that was under way can still succeed.
    if (wasCancelled) return session.callQuietly("disconnectDevice");
    endAttempt(ConnectStatus.connected);
    session.callQuietly("stopScan");
    if (address) storage.set("ruv_desmaq_bt_address", (lastConnectedAddress.value = address));
    lastConnectedName.value = deviceInfo.value.deviceName = name || deviceInfo.value.deviceName;
    storage.set("ruv_desmaq_bt_name", lastConnectedName.value);
    reports.syncAllDeviceInfo();
    reports.startBatteryPolling();
  }

  function failConnect(reason: string) {
    endAttempt(ConnectStatus.failed, reason);
    session.callQuietly("stopScan");
  }

  function cancelConnect() {
    // Stays set until the next attempt begins, so that a success arriving late is answered with a
    // disconnect.
    wasCancelled = true;
    failConnect("cancelled");
    session.callQuietly("disconnectDevice");
  }

  /** Control pages answer with their pairing popup. */
  function announceLoss(status: ConnectStatus, reason: string) {
    session.eqWriteTimer.clear();
    endAttempt(status, reason);
    session.callQuietly("stopScan");
    events.emit("deviceDisconnected", DISCONNECT_CODES["ruv-desmaq"]);
  }

  // The status changes before the plugin is told to disconnect, so a notice of that disconnection
  // no longer finds it connected and doesn't run this again.
  function disconnect(status: ConnectStatus) {
    state.isResetting.value = false;
    deviceInfo.value.battery = -1;
    announceLoss(status, "disconnected");
    session.callQuietly("disconnectDevice");
  }

  /** The link has dropped. */
  function resetState() {
    disconnect(ConnectStatus.notConnected);
    showToast(translate("other.deviceNotConnected"));
  }

  // Ends the connection in the app after a refused or skipped command, but sends no disconnect to
  // the headset.
  function handleControlFailed(from: string) {
    session.logControl("handleControlFailed", { from });
    announceLoss(ConnectStatus.failed, from);
  }

  // `attempt` is a function because the variable is replaced; callers compare its results to see
  // whether their attempt still runs.
  return { attempt: () => attempt, beginAttempt, markConnected, failConnect, cancelConnect, disconnect, resetState, handleControlFailed };
}

export type Link = ReturnType<typeof createLink>;
