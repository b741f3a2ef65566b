import type { PluginCallback } from "./headsetPlugin";

/** The reads, with the data that each answers. */
export interface EarbudReads {
  getConnectionState: { connected: boolean };
  getPromptSoundLanguage: { language?: number };
  getBatteryLevel: { leftBattery?: number; rightBattery?: number };
  /** The last part of the version comes first. */
  getFirmwareVersion: { versionBytes?: number[] };
  getDeviceBluetoothName: { name?: string };
  getCurrentEqStatus: { gains?: number[]; eqMode?: number };
  getWorkMode: { mode?: number };
  getKeyMappingStatus: { mappings?: Record<string, KeyMapping> };
  /** `switch` on Android, `status` on iOS. */
  getFlashlightStatus: { switch?: number; status?: number };
}

export interface KeyMapping {
  /** Single, double and triple tap and long press: 1, 3, 5, 7 on the left earbud, 2, 4, 6, 8 on the right. */
  action: number;
  function: number;
}

/** The settings commands with their payloads. */
export interface EarbudCommands {
  setPromptSoundLanguage: { language: number };
  setDeviceName: { name: string };
  setMultiDevice: { switch: number };
  /** A built-in mode takes no gains. */
  setEq: { eqMode: number; bandCount: number; gains?: number[] };
  setFindDevice: { switch: number };
  setWorkMode: { switch: number };
  setFlashlight: { switch: number };
  setKeyFunction: KeyMapping;
}

export type EarbudReadCalls = { [Name in keyof EarbudReads]: (callback: PluginCallback<EarbudReads[Name]>) => void };
export type EarbudCommandCalls = { [Name in keyof EarbudCommands]: (payload: EarbudCommands[Name], callback: PluginCallback) => void };

/** `ostrel_olb`, which drives the Olbrin earbuds. */
export interface EarbudPlugin extends EarbudReadCalls, EarbudCommandCalls {
  /** The callback receives the outcome of the start, and later events. */
  initBluetooth(callback: PluginCallback<{ name?: string }>): void;
  connectDevice(options: Record<string, never>, callback: PluginCallback<{ name?: string }>): void;
  restoreFactoryReset(callback: PluginCallback): void;
}
