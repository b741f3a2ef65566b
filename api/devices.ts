import { type Paging, type Rows, get, post } from "./operation";

export interface DeviceModel {
  modelId: number;
  /** The picture for "zh-Hans": one or more addresses separated by ",". */
  deviceModelIcon: string;
  /** The same for every other language. */
  deviceModelIconEn: string;
  connection: "bluetooth" | "usb" | "mqtt";
  /** The address of the model's page, beginning with "/". */
  deviceModelPath: string;
}

export const devicesApi = {
  addConnectHistory: post("/connect/history/add").takes<{ modelId: number }>(),
  getConnectHistoryList: get("/connect/history/app/list").takes<Paging>().answers<Rows<DeviceModel>>(),
};
