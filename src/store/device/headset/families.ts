import type { HeadsetDeviceInfo } from "@/kit/headsetPlugin";
import { DISCONNECT_CODES } from "../status";

/** Every point in which the three headset stores differ. */
export interface HeadsetFamily {
  disconnectCode: number;
  connectSuccessEvent: "mossaneConnectSuccess" | "tiravoConnectSuccess" | "pendrelFulmixConnectSuccess";
  /** The storage key of the gains that were last sent. */
  gainsKey: "eqDeviceList" | "tiravoEqList" | "pendrelFulmixEqDeviceList";
  /** Its `deviceName` is what the first connection on Android asks for. */
  defaultInfo: Partial<HeadsetDeviceInfo> & { deviceName: string };
  /** The function ids of "press and hold" until the headset reports its own. */
  holdFunctions: { left: number; right: number };
  voiceCount: number;
  /** Pages show placeholders while the information is read, and a found link counts as connected before it has been. */
  showsInfoLoading: boolean;
  /** Bluetooth that is switched off on Android gets a toast instead of the permission dialog. */
  toastsBluetoothOff: boolean;
  /** A connection by name starts the plugin first when it isn't ready. */
  initsBeforeConnectByName: boolean;
  /** A failed battery read ends the poll at once when the headset is gone, not at the next tick. */
  stopsPollOnFailedRead: boolean;
  /** The factory reset includes the key mode and the prompt voice. */
  resetsKeysAndVoice: boolean;
}

export const MOSSANE: HeadsetFamily = {
  disconnectCode: DISCONNECT_CODES.mossane,
  connectSuccessEvent: "mossaneConnectSuccess",
  gainsKey: "eqDeviceList",
  defaultInfo: { deviceName: "Mossane" },
  holdFunctions: { left: 7, right: 4 },
  voiceCount: 4,
  showsInfoLoading: true,
  toastsBluetoothOff: false,
  initsBeforeConnectByName: false,
  stopsPollOnFailedRead: true,
  resetsKeysAndVoice: true,
};

export const TIRAVO: HeadsetFamily = {
  disconnectCode: DISCONNECT_CODES.tiravo,
  connectSuccessEvent: "tiravoConnectSuccess",
  gainsKey: "tiravoEqList",
  defaultInfo: { deviceName: "Vornel Tiravo", gains: Array(10).fill(0), version: "0.0.1" },
  holdFunctions: { left: 7, right: 4 },
  voiceCount: 4,
  showsInfoLoading: false,
  toastsBluetoothOff: true,
  initsBeforeConnectByName: true,
  stopsPollOnFailedRead: false,
  resetsKeysAndVoice: false,
};

export const PENDREL_FULMIX: HeadsetFamily = {
  disconnectCode: DISCONNECT_CODES["pendrel-fulmix"],
  connectSuccessEvent: "pendrelFulmixConnectSuccess",
  gainsKey: "pendrelFulmixEqDeviceList",
  defaultInfo: { deviceName: "Péndrel Fulmix", codecUserConfigValue: 0 },
  holdFunctions: { left: 0, right: 0 },
  voiceCount: 2,
  showsInfoLoading: true,
  toastsBluetoothOff: false,
  initsBeforeConnectByName: false,
  stopsPollOnFailedRead: false,
  resetsKeysAndVoice: true,
};
