/** Receives the JSON text of a `ZantuAnswer`. */
type Callback = (text: string) => void;

export interface ZantuAnswer {
  /** One of `ZANTU_CODES`; any other means that no matching device was found. */
  code: number;
  data?: { bands?: number[] };
}

export const ZANTU_CODES = { success: 0, notConnected: -1 };

/** `ostrel_zntu`, the USB gaming adapter. It sends no events. */
export interface ZantuPlugin {
  connect(callback: Callback): void;
  setSoundMode(mode: number, callback: Callback): void;
  getEQ(callback: Callback): void;
  /** Ten gains in dB, joined with ",". */
  setEQ(gains: string, callback: Callback): void;
  setMicVolume(level: number, callback: Callback): void;
  setNoiseReduction(on: number, callback: Callback): void;
}
