import { computed, ref, shallowRef } from "vue";
import type { HeadsetDeviceInfo, HeadsetPlugin } from "@/kit/headsetPlugin";
import { translate } from "@/locale";
import { EQ_BAND_LABELS } from "@/utils/eqBands";
import { createModelId } from "../modelIdState";
import { ConnectStatus } from "../status";
import type { HeadsetFamily } from "./families";
import { KEY_FUNCTIONS, KEY_MODES, type Side, createGestureTable } from "./gestures";

/** A row of the iOS search list. */
export interface FoundDevice {
  id: string;
  name: string;
  deviceId?: string;
  macAddress?: string;
  /** dBm. */
  rssi?: number | string;
}

/** The position is the headset's code of the prompt voice. */
const voices = [
  ["other.chineseFemaleVoice", "中文"],
  ["other.englishFemaleVoice", "English"],
  ["other.chineseMaleVoice", "中文"],
  ["other.englishMaleVoice", "English"],
] as const;

export function createState(family: HeadsetFamily) {
  return {
    ...createModelId(),
    bluetoothPlugin: shallowRef<HeadsetPlugin | null>(null),
    /** The plugin has reported itself ready. */
    isInited: ref(false),
    connectStatus: ref<ConnectStatus>(ConnectStatus.notConnected),
    /** As last read. A page writes a mode field here and then calls the command that sends it. */
    deviceInfo: ref<HeadsetDeviceInfo>({
      leftDeviceBattery: -1,
      rightDeviceBattery: -1,
      dualModeCode: 0,
      transparencyModeCode: 0,
      languageCode: 0,
      gestureModeCode: 0,
      ...structuredClone(family.defaultInfo),
    }),
    isDeviceInfoLoading: ref(false),
    deviceList: ref<FoundDevice[]>([]),
    /** Set by the caller before a connection from the search list; the store clears it. */
    isConnectingFromSearch: ref(false),
    connectRetryCount: ref(0),
    isResetting: ref(false),
    /** A position in `keyModeList`. */
    keyModeCurrent: ref(0),
    gestures: ref(createGestureTable(family.holdFunctions)),
    /** The side that the key page shows. */
    gestureValue: ref<Side>("left"),
    sliderList: ref(EQ_BAND_LABELS.map((label) => ({ label, value: 0 }))),

    buttonList: computed(() => KEY_FUNCTIONS.map((label, value) => ({ label: translate(label), value }))),
    keyModeList: computed(() => KEY_MODES.map(({ name, value }) => ({ name: translate(name), value }))),
    languageList: computed(() =>
      voices.slice(0, family.voiceCount).map(([name, label], value) => ({ name: translate(name), label, value })),
    ),
  };
}

export type HeadsetState = ReturnType<typeof createState>;
