import type { DeviceModel } from "@api/devices";
import type { BatteryLevel } from "@/utils/battery";

/** A device that is connected now. */
export interface LiveDevice extends DeviceModel {
  showBattery: boolean;
  leftDeviceBattery?: BatteryLevel;
  rightDeviceBattery?: BatteryLevel;
}

interface DeviceCard {
  model: DeviceModel;
  live?: LiveDevice;
}

/** The connected devices first, with the history's picture and page where it has them; then the rest of the history. */
export function deviceCards(liveDevices: LiveDevice[], history: DeviceModel[]): DeviceCard[] {
  const idOf = (model: DeviceModel) => String(model.modelId);
  const remembered = new Map(history.map((model) => [idOf(model), model]));
  const liveIds = new Set(liveDevices.map(idOf));
  return [
    ...liveDevices.map((live) => ({ model: remembered.get(idOf(live)) ?? live, live })),
    ...history.filter((model) => !liveIds.has(idOf(model))).map((model) => ({ model })),
  ];
}
