import { computed } from "vue";
import { type HeadsetId, headsetPage, headsetProducts } from "@/components/device-connection/headsetProducts";
import { settings } from "@/settings";
import { ConnectStatus } from "@/store/device/status";
import type { LiveDevice } from "./deviceCards";

/** Reads one family's store; returns nothing unless its device is connected and its model is known. */
type LiveSource = () => LiveDevice | undefined;

function headset(family: HeadsetId, deviceModelIcon: string): LiveSource {
  const { useStore, name } = headsetProducts[family];
  const store = useStore();
  return () => {
    if (store.connectStatus !== ConnectStatus.connected || !store.modelId) return undefined;
    return {
      modelId: store.modelId,
      modelName: name,
      deviceModelIcon,
      deviceModelIconEn: "",
      connection: "bluetooth",
      deviceModelPath: headsetPage(family, "control"),
      showBattery: true,
      leftDeviceBattery: store.deviceInfo.leftDeviceBattery,
      rightDeviceBattery: store.deviceInfo.rightDeviceBattery,
    };
  };
}

/** The connected devices, in the order of their cards. Other families appear only through the history. */
export function useLiveDevices() {
  const sources = [headset("mossane", settings.mossaneIcon), headset("pendrel-fulmix", settings.pendrelFulmixIcon)];
  return computed(() => sources.flatMap((read) => read() ?? []));
}
