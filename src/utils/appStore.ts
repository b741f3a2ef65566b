import { systemInfo } from "@/kit/system";
import { userStore } from "@/store/user";

/** Phone makers by what their phones call themselves, tested in this order, with their store's channel. */
const vendors: { tokens: string[]; channel?: string }[] = [
  { tokens: ["oppo", "realme", "oneplus", "heytap"], channel: "oppo" },
  { tokens: ["vivo", "iqoo"], channel: "vivo" },
  { tokens: ["huawei"], channel: "huawei" },
  { tokens: ["honor"], channel: "honor" },
  { tokens: ["xiaomi", "redmi", "poco", "mi"], channel: "xiaomi" },
  { tokens: ["baidu"], channel: "百度商店" },
];

function deviceText(): string {
  const { brand, model } = systemInfo();
  return `${brand} ${model}`.toLowerCase().trim();
}

/** The channel code of the store from which this phone updates; none for a phone of an unknown maker. */
export function detectStoreChannel(): string | undefined {
  if (systemInfo().platform === "ios") return "appstore";
  if (userStore().userIpCountry !== "CN") return "playstore";
  const device = deviceText();
  return vendors.find(({ tokens }) => tokens.some((token) => device.includes(token)))?.channel;
}
