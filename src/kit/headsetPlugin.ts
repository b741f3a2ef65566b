/** What every callback of a headset plugin receives: the answer to a call, or an event. */
export interface PluginEvent<Data = unknown> {
  success: boolean;
  type?: string;
  message?: string;
  data?: Data;
}

export type PluginCallback<Data = unknown> = (event: PluginEvent<Data>) => void;

/** The messages that tell the two causes of "bluetoothDisabled" apart. */
export const BLUETOOTH_OFF = "蓝牙未开启";
export const BLUETOOTH_UNAUTHORIZED = "蓝牙权限未授权";

export interface HeadsetDeviceInfo {
  deviceName: string;
  /** Percent; -1 when the headset doesn't report it. */
  leftDeviceBattery: number;
  rightDeviceBattery: number;
  /** 1 while two source devices may be connected. */
  dualModeCode: number;
  /** 0 standard, 1 transparency. */
  transparencyModeCode: number;
  /** The prompt voice. */
  languageCode: number;
  /** The key mode: 0 simple, 1 custom, 2 standard. */
  gestureModeCode: number;
  /** For each kind of tap the left function id, then the right one plus 16. */
  simpleGestureConfig?: number[];
  customGestureConfig?: number[];
  standardGestureConfig?: number[];
  version?: string;
  /** Tiravo only. */
  gains?: number[];
  /** Pendrel-Fulmix only. A bit mask: 1 LDAC, 2 aptX, 4 aptX Adaptive; 0 allows every codec. */
  codecUserConfigValue?: number;
}

export type BatteryLevels = Partial<Record<"leftDeviceBattery" | "rightDeviceBattery" | "leftBattery" | "rightBattery", number>>;

/** The settings commands with their payloads. */
export interface HeadsetCommands {
  setDualMode: { enabled: boolean };
  setTransparencyMode: { enabled: number };
  setLanguage: { language: number };
  setEqMode: { mode: number };
  setCustomEq: { range: [first: number, last: number]; eqValues: number[] };
  setGestureMode: { mode: number };
  /** `action` is 0 to 4 for the taps on the left earbud, 10 to 14 for the right. */
  setGestureAction: { action: number; function: number };
  setFindDevice: { mode: number };
  setCodecConfig: { value: number };
}

export type HeadsetCommandCalls = {
  [Name in keyof HeadsetCommands]: (payload: HeadsetCommands[Name], callback: PluginCallback<{ value?: number }>) => void;
};

/** `ostrel_mosd`, which drives the Mossane, Tiravo and Pendrel-Fulmix headsets. */
export interface HeadsetPlugin extends HeadsetCommandCalls {
  /** The callback receives the outcome of the start, and later events. */
  initBluetooth(callback: PluginCallback): void;
  /** Android. Without a name it takes the first paired headset. */
  connectDevice(options: { deviceName: string | null }, callback: PluginCallback): void;
  /** iOS. Answers with names. */
  searchDevices(callback: PluginCallback<string[]>): void;
  /** iOS. */
  connectByName(options: { deviceName: string }, callback: PluginCallback): void;
  getConnectionState(callback: PluginCallback<{ connected: boolean }>): void;
  getDeviceInfo(callback: PluginCallback<HeadsetDeviceInfo>): void;
  getBatteryLevel?(callback: PluginCallback<BatteryLevels>): void;
}
