import { computed, ref, shallowRef } from "vue";
import type { DesmaqPlugin, ScannedDevice } from "@/kit/desmaqPlugin";
import { storage } from "@/storage";
import { createModelId } from "../modelIdState";
import { ConnectStatus } from "../status";
import { type EqPresetKey, RUV_DESMAQ_FLAT_GAINS, RUV_DESMAQ_POP_GAINS, toRuvDesmaqBands } from "./eq";

export const RUV_DESMAQ_NAME = "R.U.V Desmaq";
export const WorkMode = { music: 0, game: 1, movie: 2 } as const;

export function createState() {
  const connectStatus = ref<ConnectStatus>(ConnectStatus.notConnected);
  /** The battery is -1 without a reading. */
  const deviceInfo = ref({ deviceName: RUV_DESMAQ_NAME, battery: -1, workModeCode: WorkMode.music as number });
  const eqPreset = ref<EqPresetKey>("pop");
  const eqGains = ref([...RUV_DESMAQ_POP_GAINS]);
  /** Outlasts the choice of a preset. */
  const customEqGains = ref([...RUV_DESMAQ_FLAT_GAINS]);

  return {
    ...createModelId(),
    vmkBluetoothPlugin: shallowRef<DesmaqPlugin | null>(null),
    connectStatus,
    isInited: computed(() => connectStatus.value === ConnectStatus.connected),
    isResetting: ref(false),
    /** What the current scan has heard, strongest first. */
    deviceList: ref<ScannedDevice[]>([]),
    /** They stand in for what a connection doesn't report, and never choose the headset. */
    lastConnectedAddress: ref(storage.get("ruv_desmaq_bt_address") || ""),
    lastConnectedName: ref(storage.get("ruv_desmaq_bt_name") || ""),
    deviceInfo,
    isMusicMode: computed(() => deviceInfo.value.workModeCode === WorkMode.music),
    eqPreset,
    eqGains,
    customEqGains,
    eqBands: computed(() => toRuvDesmaqBands(eqGains.value)),
    /** Shows a choice without sending it. */
    showEqPreset(key: EqPresetKey) {
      eqPreset.value = key;
      eqGains.value = [...{ pop: RUV_DESMAQ_POP_GAINS, balanced: RUV_DESMAQ_FLAT_GAINS, custom: customEqGains.value }[key]];
    },
  };
}

export type DesmaqState = ReturnType<typeof createState>;
