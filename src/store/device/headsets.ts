import { defineStore } from "pinia";
import type { UnwrapRef } from "vue";
import { settings } from "@/settings";
import { createHeadset } from "./headset";
import { MOSSANE, PENDREL_FULMIX, TIRAVO } from "./headset/families";

/**
 * The stores of the three families that share one plugin. Each has every member of `createHeadset`,
 * which is what shared screens use, and beside them the names that are its family's own.
 */

export const mossaneDeviceStore = defineStore("mossane-device", () => {
  const headset = createHeadset(MOSSANE);
  return {
    ...headset,
    mossaneIcon: settings.mossaneIcon,
    mossaneGestures: headset.gestures,
    mossaneGestureValue: headset.gestureValue,
    searchMosDevices: headset.searchDevices,
  };
});

export const tiravoDeviceStore = defineStore("tiravo-device", () => {
  const headset = createHeadset(TIRAVO);
  return {
    ...headset,
    tiravoIcon: settings.tiravoIcon,
    tiravoPlugin: headset.bluetoothPlugin,
    tiravoIsInited: headset.isInited,
    tiravoConnectStatus: headset.connectStatus,
    tiravoDeviceInfo: headset.deviceInfo,
    tiravoDeviceList: headset.deviceList,
    tiravoModelId: headset.modelId,
    tiravoGestures: headset.gestures,
    tiravoGestureValue: headset.gestureValue,
    tiravoInitPlugin: headset.initPlugin,
    tiravoHandleBluetoothEvent: headset.handleBluetoothEvent,
    searchMosDevices: headset.searchDevices,
  };
});

export const pendrelFulmixDeviceStore = defineStore("pendrel-fulmix-device", () => {
  const headset = createHeadset(PENDREL_FULMIX);
  return {
    ...headset,
    pendrelFulmixIcon: settings.pendrelFulmixIcon,
    pendrelFulmixGestures: headset.gestures,
    pendrelFulmixGestureValue: headset.gestureValue,
    searchPendrelFulmixDevices: headset.searchDevices,
  };
});

/** Any of the three stores, by the members that they share. */
export type HeadsetStore = UnwrapRef<ReturnType<typeof createHeadset>>;
