import { type Data, type Rows, get } from "./operation";

export interface AppVersion {
  versionCode: number;
  versionName: string;
  releaseNotes: string;
}

export const appStateApi = {
  getMaintenanceStatus: get("/system/maintenance", "reads").answers<Data<{ underMaintenance: boolean }>>(),
  /** `regionCode`: ISO 3166, two letters. */
  getIpRegion: get("/common/ip", "reads").answers<{ regionCode: string; ip: string; location: string }>(),

  /** The text "true" when the app shall look for a newer version. */
  getUpdateSwitch: get("/updateApp", "reads").answers<Data<string>>(),
  getPlatforms: get("/system/platform/list", "reads").answers<Rows<{ platformId: number; platformCode: string }>>(),
  getChannels: get("/system/channel/listByPlatform/:platformId", "reads").answers<Data<{ channelId: number; channelCode: string }[]>>(),
  /** The newest first. */
  getVersions: get("/system/version/listByChannel/:channelId", "reads").answers<Data<AppVersion[]>>(),
};
