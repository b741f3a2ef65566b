import { reactive, watch } from "vue";
import { phoneStore } from "@/kit/storage";
import { languageTag } from "@/kit/system";

/** What the stand-in phone remembers: the panel changes it, the app meets it through the kit. */
interface PhoneState {
  platform: "android" | "ios";
  systemVersion: string;
  apiLevel: number;
  brand: string;
  model: string;
  language: string;
  clipboard: string;
  clipboardChanges: number;
  launchLink: string;
  bluetoothOn: boolean;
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
  clipboard: "",
  clipboardChanges: 0,
  launchLink: "",
  bluetoothOn: true,
  permissions: {},
  ...savedState(),
});

/** Lets an address start a phone of a certain kind: /?platform=ios&language=en&link=… */
export function applyAddress(search: string) {
  const wishes = new URLSearchParams(search);
  const platform = wishes.get("platform");
  if (platform === "android" || platform === "ios") changePlatform(platform);
  phone.language = wishes.get("language") ?? phone.language;
  phone.launchLink = wishes.get("link") ?? phone.launchLink;
}

export function changePlatform(platform: PhoneState["platform"]) {
  if (phone.platform !== platform) Object.assign(phone, { platform, ...models[platform] });
}

/** Copies a text as another app on the phone would. */
export function copyToPhone(text: string) {
  phone.clipboard = text;
  phone.clipboardChanges += 1;
}

export function keepPhone() {
  watch(phone, () => phoneStore.setItem(key, JSON.stringify(phone)), { deep: true });
}
