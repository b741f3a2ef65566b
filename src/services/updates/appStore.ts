import { urlOpener } from "@/kit/openUrl";
import { systemInfo } from "@/kit/system";
import { settings } from "@/settings";
import { userStore } from "@/store/user";

const { appId, appStoreId } = settings;

/** The stores by their own links; a web page stands in for a store app that isn't there. */
const links = {
  appStore: `itms-apps://itunes.apple.com/app/id${appStoreId}`,
  appStoreWeb: `https://apps.apple.com/app/id${appStoreId}`,
  market: `market://details?id=${appId}`,
  googlePlayWeb: `https://play.google.com/store/apps/details?id=${appId}`,
  oppo: `oppomarket://details?packagename=${appId}`,
  oppoWeb: `https://store.oppomobile.com/product/details.html?pkg=${appId}`,
  vivo: `vivomarket://details?id=${appId}`,
  vivoWeb: `https://h5coml.vivo.com.cn/h5coml/appdetail_h5/browser_v2/index.html?appId=${appId}`,
  huawei: `appmarket://details?id=${appId}`,
  honor: `honormarket://details?id=${appId}`,
  xiaomi: `mimarket://details?id=${appId}`,
  xiaomiWeb: `https://app.mi.com/details?id=${appId}`,
  meizu: `mstore://details?package_name=${appId}`,
  samsung: `samsungapps://ProductDetail/${appId}`,
  tencent: `tmast://appdetails?pname=${appId}`,
  tencentWeb: `https://sj.qq.com/appdetail/${appId}`,
};

interface Vendor {
  /** Substrings of the device text that identify the maker. */
  tokens: string[];
  /** The store's channel code on the server. */
  channel?: string;
  /** Tried in order. */
  markets?: string[];
}

/** Tested in this order; a vendor without a channel, or without markets, is passed over when one is looked for. */
const vendors: Vendor[] = [
  { tokens: ["oppo", "realme", "oneplus", "heytap"], channel: "oppo", markets: [links.oppo, links.oppoWeb] },
  { tokens: ["vivo", "iqoo"], channel: "vivo", markets: [links.vivo, links.vivoWeb] },
  { tokens: ["huawei"], channel: "huawei", markets: [links.huawei, links.market] },
  { tokens: ["honor"], channel: "honor", markets: [links.honor, links.market] },
  { tokens: ["xiaomi", "redmi", "poco", "mi"], channel: "xiaomi", markets: [links.xiaomi, links.xiaomiWeb] },
  { tokens: ["meizu"], markets: [links.meizu, links.market] },
  { tokens: ["samsung"], markets: [links.market, links.samsung] },
  { tokens: ["baidu"], channel: "百度商店" },
];

function vendorWith<Key extends "channel" | "markets">(key: Key): Vendor[Key] {
  const { brand, vendor: manufacturer = "", model } = systemInfo();
  const device = `${brand} ${manufacturer} ${model}`.toLowerCase().trim();
  return vendors.find((vendor) => vendor[key] && vendor.tokens.some((token) => device.includes(token)))?.[key];
}

const isInChina = () => userStore().userIpCountry === "CN";

/** The channel code of the store from which this phone updates; none for a phone of an unknown maker. */
export function detectStoreChannel(): string | undefined {
  if (systemInfo().platform === "ios") return "appstore";
  return isInChina() ? vendorWith("channel") : "playstore";
}

/** The system reports only failures, so an address that raises none within this time counts as opened. */
const errorTimeout = 400;

function tryOpenUrl(url: string): Promise<boolean> {
  return new Promise((resolve) => {
    const opened = setTimeout(() => resolve(true), errorTimeout);
    const failed = () => {
      clearTimeout(opened);
      resolve(false);
    };
    try {
      urlOpener.use().open(url, failed);
    } catch {
      failed();
    }
  });
}

async function openFirstUrl(urls: string[]): Promise<boolean> {
  for (const url of urls) if (await tryOpenUrl(url)) return true;
  return false;
}

/** Opens the app's page in the phone's own store; false when there is none. */
export async function openAppStore(): Promise<boolean> {
  if (systemInfo().platform === "ios") return openFirstUrl([links.appStore, links.appStoreWeb]);
  if (!isInChina()) return openFirstUrl([links.market, links.googlePlayWeb]);
  const markets = vendorWith("markets") ?? [links.market, links.tencent, links.tencentWeb];
  return (await openFirstUrl(markets)) || openFirstUrl([links.market, links.tencentWeb]);
}
