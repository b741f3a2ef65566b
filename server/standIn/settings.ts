import { readFileSync } from "node:fs";
import { type Settings, checkSettings } from "@api/settings";
import { isPlainObject } from "es-toolkit";
import { serviceKeys } from "../serviceKeys/keys";

function isTimeZone(name: string | undefined) {
  try {
    return Boolean(name && new Intl.DateTimeFormat("en", { timeZone: name }));
  } catch {
    return false;
  }
}

/** Node has no valid name for the zone of a `TZ` such as "" or "CST-8". Unless it counts in UTC then, the phone's zone is the better guess. */
function ownTimeZone() {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  if (isTimeZone(timeZone)) return timeZone;
  return new Date().getTimezoneOffset() === 0 ? "UTC" : undefined;
}

/** Points the app at the stand-in server, which also plays the outside services. */
export const standInSettings: Settings = {
  baseUrl: "/prod-api",
  serverTimeZone: ownTimeZone(),
  assetBaseUrl: "/media",
  songSharePageUrl: "/share",
  cloudShareBaseUrl: "/outside/web/cloud",
  userAgreementUrl: "/outside/web/agreement",
  privacyPolicyUrl: "/outside/web/privacy",
  ipGeolocationUrl: "/outside/ip-country",
  messagingPlatformUrl: "/outside/messaging",

  songServiceBaseUrl: "/outside/songs",
  songServiceToken: serviceKeys.songs,
  chatServiceUrl: "/outside/chat/v1/chat/completions",
  defaultChatKey: serviceKeys.defaultChat,
  imageApiUrl: "/outside/pictures",
  imageApiHost: serviceKeys.pictures.host,
  imageApiSecretId: serviceKeys.pictures.secretId,
  imageApiSecretKey: serviceKeys.pictures.secretKey,
  lipSyncBaseUrl: "/outside/video-ai",
  aiWebBaseUrl: "/outside/ai-web",

  objectStoreAcceleratedUrl: "https://assets.vornel.example/",
  objectStoreRegionalUrl: "https://assets-cn.vornel.example/",
  cosDomain: "/outside/object-store",
  customShareScrambleKey: "quiet-violet-lanterns",

  appStoreId: "1600000001",
  androidDownloadUrl: "https://vornelmusic.example/get/android",
  iosDownloadUrl: "https://vornelmusic.example/get/ios",

  companyEmail: "hello@vornel.example",
  officialWebsite: "www.vornel.example",
  customerServiceHotline: "400-000-0000",
  serviceMessagingAccount: "vornel_support",
  servicePhoneNumber: "400-000-0000",
  officialAccountQrUrl: "/static/devices/qr-account.png",
  customerServiceQrUrl: "/static/devices/qr-service.png",
  complaintEmail: "music-rights@vornel.example",
  companyAddress: { en: "18 Harbour Road, Harbour District, Tamsel", "zh-Hans": "塔姆塞尔市海港区海港路18号" },
  companyProfile: {
    en: "Vornel makes earphones and audio devices in Tamsel. Our engineers, designers and musicians work side by side on everything we build, from custom earphones to speakers that show what they play. VornelMusic brings it all together: music to discover, tools to create your own, and a home for your devices.",
    "zh-Hans":
      "Vornel 是一家来自塔姆塞尔的耳机与音频设备品牌。工程师、设计师与音乐人在这里并肩工作，共同打磨每一件产品，从私人定制耳机，到能看见音乐的画屏音箱。VornelMusic 将这一切汇聚在一起：发现好音乐，创作属于自己的歌，管理你的每一台设备。",
  },
  shippingOrigin: { en: "Harbour District, Tamsel", "zh-Hans": "塔姆塞尔市海港区" },
};

/** The stand-in's settings, overridden by those of a JSON file. Throws when one is malformed or misspelt. */
export function loadSettings(file?: string): Settings {
  const overrides: unknown = file ? JSON.parse(readFileSync(file, "utf8")) : {};
  if (!isPlainObject(overrides)) throw new Error('The file must hold one JSON object: { "baseUrl": … }.');
  const unknown = Object.keys(overrides).find((name) => !Object.hasOwn(standInSettings, name));
  if (unknown) throw new Error(`There is no setting "${unknown}".`);
  // Another app server may be in another time zone.
  const serverTimeZone = "baseUrl" in overrides ? undefined : standInSettings.serverTimeZone;
  const settings = checkSettings({ ...standInSettings, serverTimeZone, ...overrides });
  // Checked here, because it would take a noticeable part of the app's start.
  if (settings.serverTimeZone !== undefined && !isTimeZone(settings.serverTimeZone)) {
    throw new Error('The setting "serverTimeZone" must be a time zone, such as "Asia/Shanghai".');
  }
  return settings;
}
