import { reactive, watch } from "vue";
import { phoneStore } from "@/kit/storage";
import { languageTag } from "@/kit/system";

/** The stand-in phone's saved state. The panel changes it; the app reads it through the kit. */
interface PhoneState {
  platform: "android" | "ios";
  systemVersion: string;
  apiLevel: number;
  brand: string;
  model: string;
  language: string;
  /** A new installation starts without a chosen language, so that the country decides it. */
  trueFirstStart: boolean;
  clipboard: string;
  clipboardChanges: number;
  launchLink: string;
  bluetoothOn: boolean;
  wifiScan: "networks" | "empty" | "fails";
  /** How many short songs the phone holds besides its seeded ones. */
  shortSongs: number;
  /** The step of an in-app purchase that goes wrong. */
  purchaseFault: "none" | "channels" | "noChannel" | "products" | "unknownProducts" | "order";
  /** Permissions by name: 1 granted, -1 refused for good. What isn't here will be asked. */
  permissions: Record<string, 1 | -1>;
}

const key = "phone";
const models = {
  android: { systemVersion: "14", apiLevel: 34, brand: "Ostrel", model: "P9" },
  ios: { systemVersion: "17.5", apiLevel: 0, brand: "Apple", model: "iPhone" },
};

function savedState(): Partial<PhoneState> {
  try {
    return JSON.parse(phoneStore.getItem(key) ?? "{}");
  } catch {
    return {};
  }
}

export const phone = reactive<PhoneState>({
  platform: "android",
  ...models.android,
  language: languageTag(navigator.language),
  trueFirstStart: false,
  clipboard: "",
  clipboardChanges: 0,
  launchLink: "",
  bluetoothOn: true,
  wifiScan: "networks",
  shortSongs: 0,
  purchaseFault: "none",
  permissions: {},
  ...savedState(),
});

/** Sets the phone up from the query of the address: /?platform=ios&language=en&trueFirstStart=1&link=… */
export function applyAddress(query: URLSearchParams) {
  const platform = query.get("platform");
  if (platform === "android" || platform === "ios") changePlatform(platform);
  phone.language = languageTag(query.get("language") || phone.language);
  if (query.has("trueFirstStart")) phone.trueFirstStart = query.get("trueFirstStart") === "1";
  phone.launchLink = query.get("link") ?? phone.launchLink;
}

export function changePlatform(platform: PhoneState["platform"]) {
  if (phone.platform !== platform) Object.assign(phone, { platform, ...models[platform] });
}

/** Copies a text as another app on the phone would. */
export function copyToPhone(text: string) {
  phone.clipboard = text;
  phone.clipboardChanges += 1;
}

export function savePhoneOnChange() {
  watch(phone, () => phoneStore.setItem(key, JSON.stringify(phone)), { deep: true });
}
