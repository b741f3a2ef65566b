/*
 * Turns the state of the device stores into one reactive list of cards. Each source takes its
 * store once, when it is set up, and hands back a reader that yields a card or nothing. The
 * computed list runs the readers in a fixed order, so a store field that changes, such as a
 * connection status, rebuilds the list.
 */
import { computed } from "vue";
import { type HeadsetId, headsetPage, headsetProducts } from "@/components/device-connection/headsetProducts";
import { onPageShow } from "@/kit/usePage";
import { settings } from "@/settings";
import { olbrinDeviceStore } from "@/store/device/olbrin";
import { ConnectStatus } from "@/store/device/status";
import { ZANTU_CONTROL_PAGE, zantuDeviceStore } from "@/store/device/zantu";
import type { LiveDevice } from "./deviceCards";

/** Reads one family's store; returns nothing unless its device is connected and its model is known. */
type LiveSource = () => LiveDevice | undefined;

type Batteries = Pick<LiveDevice, "leftDeviceBattery" | "rightDeviceBattery">;

function earbudsCard(
  family: HeadsetId | "olbrin",
  modelName: string,
  deviceModelIcon: string,
  modelId: number,
  info: Batteries,
): LiveDevice {
  return {
    modelId,
    modelName,
    deviceModelIcon,
    deviceModelIconEn: "",
    connection: "bluetooth",
    deviceModelPath: headsetPage(family, "control"),
    showBattery: true,
    leftDeviceBattery: info.leftDeviceBattery,
    rightDeviceBattery: info.rightDeviceBattery,
  };
}

/**
 * The store is taken outside the reader and its fields are read inside it. Reading them earlier
 * would freeze their values, and the list would miss later changes.
 */
function headset(family: HeadsetId, icon: string): LiveSource {
  const { useStore, name } = headsetProducts[family];
  const store = useStore();
  return () => {
    // A model id of 0 counts as unknown too, so a connected headset gets its card once the id
    // arrives.
    if (store.connectStatus !== ConnectStatus.connected || !store.modelId) return undefined;
    return earbudsCard(family, name, icon, store.modelId, store.deviceInfo);
  };
}

function olbrin(): LiveSource {
  const store = olbrinDeviceStore();
  // Its plugin announces no lost link.
  onPageShow(store.getConnectionState);
  return () => {
    if (store.olbConnectStatus !== ConnectStatus.connected || !store.modelId) return undefined;
    return earbudsCard("olbrin", "Vornel Brelli", store.olbIcon, store.modelId, store.olbDeviceInfo);
  };
}

function zantu(): LiveSource {
  const store = zantuDeviceStore();
  return () => {
    // The USB card leaves out both battery fields, in line with `showBattery: false`.
    if (store.zantuConnectStatus !== ConnectStatus.connected || !store.zantuModelId) return undefined;
    return {
      modelId: store.zantuModelId,
      modelName: "Vornel Zantu",
      deviceModelIcon: store.zantuIcon,
      deviceModelIconEn: "",
      connection: "usb",
      deviceModelPath: ZANTU_CONTROL_PAGE,
      showBattery: false,
    };
  };
}

/** The connected devices, in the order of their cards. Other families appear only through the history. */
export function useLiveDevices() {
  const sources = [headset("mossane", settings.mossaneIcon), headset("pendrel-fulmix", settings.pendrelFulmixIcon), olbrin(), zantu()];
  // An absent device becomes `[]`, which `flatMap` drops: with the first and the last source
  // connected, the list holds two cards and no gap.
  return computed(() => sources.flatMap((read) => read() ?? []));
}
