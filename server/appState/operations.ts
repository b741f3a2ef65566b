import { appStateApi } from "@api/appState";
import { implement } from "../core/implement";
import { type Call, localized } from "../core/operation";
import { controls } from "../standIn/controls";

const currentVersion = { versionCode: 1000, versionName: "1.0.00", releaseNotes: "" };
/**
 * Built for each call, as the release notes depend on its language. Its code, 1100, is above the
 * current 1000.
 */
const newerVersion = (call: Call) => ({
  versionCode: 1100,
  versionName: "1.1.00",
  releaseNotes: localized(
    "Smoother playback, a clearer player page and many small repairs.",
    "播放更流畅，播放页更清晰，并修复了许多细节。",
    call,
  ),
});
const platforms = ["android", "ios", "googleplay"];
const channels = ["appstore", "playstore", "oppo", "vivo", "huawei", "honor", "xiaomi", "百度商店"];

/** What the app asks when it starts: maintenance, country, versions. */
export const appStateOperations = implement(appStateApi, {
  getMaintenanceStatus: () => ({ data: { underMaintenance: controls.maintenance } }),
  getIpRegion: () => ({ regionCode: controls.country, ip: "127.0.0.1", location: "" }),
  // Sent as text, not as a JSON boolean.
  getUpdateSwitch: () => ({ data: String(controls.offersUpdate) }),

  getPlatforms: () => ({
    rows: platforms.map((platformCode, index) => ({ platformId: index + 1, platformCode })),
    total: platforms.length,
  }),
  // The id joins platform and position: platform 2 with index 3 gives 203. Ids of different
  // platforms stay apart as long as there are no more than 100 channels.
  getChannels: ({ params }) => ({
    data: channels.map((channelCode, index) => ({ channelId: Number(params.platformId) * 100 + index, channelCode })),
  }),
  // A list of one in both cases: without an offer it holds the current version, not nothing.
  getVersions: (call) => ({ data: [controls.offersUpdate ? newerVersion(call) : currentVersion] }),
});
