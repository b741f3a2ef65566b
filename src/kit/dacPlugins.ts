/** A record, a bare code, JSON text of either, or nothing. */
type Qv5Callback = (reply?: unknown) => void;

/** The QV5. Older builds of the plugin lack some methods. */
export interface Qv5Plugin {
  /** Answers -1 or -12 while the USB permission is pending. */
  setupDevice(callback: Qv5Callback): void;
  releaseConnection?(callback: Qv5Callback): void;
  readDeviceVersion(callback: Qv5Callback): void;
  readEqIndex(callback: Qv5Callback): void;
  /** `bands` is JSON text of five `DeviceEqBand`. */
  sendEqBands(options: { index: number; bands: string }, callback: Qv5Callback): void;
  saveDacToFlash(callback: Qv5Callback): void;
  /** The DAC may restart without answering. */
  eraseFlash(callback: Qv5Callback): void;
  readAdcGainDb(callback: Qv5Callback): void;
  writeAdcGainDb?(options: { db: number }, callback: Qv5Callback): void;
  setMicVolume?(options: { volumeDb: number }, callback: Qv5Callback): void;
}

export interface DeviceEqBand {
  /** In Hz. */
  freq: number;
  /** In dB. */
  gain: number;
  q: number;
  /** One filter code, despite the name. */
  filterTypes: number;
}

export interface QV50Reply {
  code: number | string;
  msg?: string;
  value?: number;
}

/** The arguments of each QV50 method, which come before its callback. */
export interface Qv50Arguments {
  initUsbConnection: [];
  setADCGain: [db: number];
  readOutputGain: [];
  setOutputGain: [mode: number];
  readFilterWorkMode: [];
  setFilterWorkMode: [code: number];
  batchWriteEQ: [indexes: number[], freqs: number[], gains: number[], qValues: number[], filterCodes: number[], 0, 0];
  batchWriteEQToRegister: [];
  saveEQToFlash: [];
  clearDeviceData: [];
}

/** The QV50. Every callback gets a `QV50Reply` as JSON text. */
export type Qv50Plugin = { [Method in keyof Qv50Arguments]: (...values: [...Qv50Arguments[Method], (text: string) => void]) => void };
