import { controls } from "../standIn/controls";
import { type Call, type Operations, localized } from "../core/operation";

const currentVersion = { versionCode: 1000, versionName: "1.0.00", releaseNotes: "" };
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
export const appStateOperations: Operations = {
  "GET /system/maintenance": () => ({ data: { underMaintenance: controls.maintenance } }),
  "GET /common/ip": () => ({ regionCode: controls.country, ip: "127.0.0.1", location: "" }),
  "GET /updateApp": () => ({ data: String(controls.offersUpdate) }),

  "GET /system/platform/list": () => ({
    rows: platforms.map((platformCode, index) => ({ platformId: index + 1, platformCode })),
    total: platforms.length,
  }),
  "GET /system/channel/listByPlatform/:platformId": ({ params }) => ({
    data: channels.map((channelCode, index) => ({ channelId: Number(params.platformId) * 100 + index, channelCode })),
  }),
  "GET /system/version/listByChannel/:channelId": (call) => ({ data: [controls.offersUpdate ? newerVersion(call) : currentVersion] }),
};
