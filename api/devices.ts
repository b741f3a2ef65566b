import { type Id, type Paging, type Rows, get, post } from "./operation";

export interface DeviceModel {
  modelId: number;
  /** For screen readers: the picture shows the name. */
  modelName?: string;
  /** The picture for "zh-Hans": one or more addresses separated by ",". */
  deviceModelIcon: string;
  /** The same for every other language. */
  deviceModelIconEn: string;
  connection: "bluetooth" | "usb" | "mqtt";
  /** The address of the model's page, beginning with "/". */
  deviceModelPath: string;
}

/** The first name that isn't empty is the brand's label. */
export interface DeviceBrand {
  brandId: number;
  brandName?: string;
  name?: string;
  brandNameEn?: string;
  nameEn?: string;
  brandCode?: string;
  /** The address of its logo. */
  brandIcon?: string;
}

export const SupportPlatform = { ios: 1, android: 2 } as const;
export type SupportPlatform = (typeof SupportPlatform)[keyof typeof SupportPlatform];

type ModelQuery = Paging & { supportPlatform: SupportPlatform };

export const devicesApi = {
  getBrandList: get("/admin/brand/list", "reads").answers<Rows<DeviceBrand>>(),
  getBrandModels: get("/admin/model/listByBrandAndCategory", "reads").takes<ModelQuery & { brandId: Id }>().answers<Rows<DeviceModel>>(),
  getCategoryModels: get("/admin/model/list", "reads").takes<ModelQuery & { modelCategoryId: Id }>().answers<Rows<DeviceModel>>(),
  addConnectHistory: post("/connect/history/add", "repeatable").takes<{ modelId: number }>(),
  getConnectHistoryList: get("/connect/history/app/list", "reads").takes<Paging>().answers<Rows<DeviceModel>>(),
};
