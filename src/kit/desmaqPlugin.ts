import type { PluginEvent } from "./headsetPlugin";

/** Every reply and event comes either as a record or as its JSON text. */
export type DesmaqReply<Data = unknown> = PluginEvent<Data> | string | null | undefined;
export type DesmaqCallback<Data = unknown> = (reply: DesmaqReply<Data>) => void;

/** The message of a "connectionStateChanged" that only announces a handshake. */
export const LINK_IN_PROGRESS = "连接中";

export interface ScannedDevice {
  address: string;
  name?: string;
  /** dBm; higher is stronger. */
  rssi?: number;
}

/** Percent. */
export interface DesmaqBattery {
  right?: number;
  left?: number;
  case?: number;
  items?: { label?: string; percent?: number }[];
}

export interface DesmaqEqStatus {
  mode?: number | string;
  modeName?: string;
  gains?: number[];
}

export interface DesmaqEq {
  mode: number;
  bandCount: number;
  gains?: number[];
}

/** `ostrel_vmk`, which drives the R.U.V Desmaq headset. */
export interface DesmaqPlugin {
  /** The callback receives every event, for as long as the app runs. */
  initBluetooth(callback: DesmaqCallback): void;
  checkBluetoothPermissions?(callback: DesmaqCallback): void;
  /** What it hears arrives as "deviceFound" events. */
  startScan(callback: DesmaqCallback): void;
  stopScan(callback: DesmaqCallback): void;
  connectDevice(options: { address: string }, callback: DesmaqCallback<Partial<ScannedDevice>>): void;
  disconnectDevice(callback: DesmaqCallback): void;
  getBatteryLevel(callback: DesmaqCallback<DesmaqBattery>): void;
  getDeviceBluetoothName(callback: DesmaqCallback<{ name?: string }>): void;
  getWorkMode(callback: DesmaqCallback<{ mode?: number }>): void;
  getCurrentEqStatus(callback: DesmaqCallback<DesmaqEqStatus>): void;
  setWorkMode(options: { mode: number }, callback: DesmaqCallback): void;
  setEq(options: DesmaqEq, callback: DesmaqCallback): void;
  restoreFactoryReset(callback: DesmaqCallback): void;
}
