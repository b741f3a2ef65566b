import { type Data, type Rows, get } from "./operation";

export interface AppVersion {
  versionCode: number;
  versionName: string;
  releaseNotes: string;
}

export const appStateApi = {
  getMaintenanceStatus: get("/system/maintenance").answers<Data<{ underMaintenance: boolean }>>(),
  /** `regionCode`: ISO 3166, two letters. */
  getIpRegion: get("/common/ip").answers<{ regionCode: string; ip: string; location: string }>(),

  /** The text "true" when the app shall look for a newer version. */
  getUpdateSwitch: get("/updateApp").answers<Data<string>>(),
  getPlatforms: get("/system/platform/list").answers<Rows<{ platformId: number; platformCode: string }>>(),
  getChannels: get("/system/channel/listByPlatform/:platformId").answers<Data<{ channelId: number; channelCode: string }[]>>(),
  /** The newest first. */
  getVersions: get("/system/version/listByChannel/:channelId").answers<Data<AppVersion[]>>(),
};
