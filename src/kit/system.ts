import { definePort } from "./port";

export interface SystemInfo {
  platform: "android" | "ios";
  /** The system's version text, such as "14" or "17.5". */
  systemVersion: string;
  /** The Android API level; 0 on iOS. */
  apiLevel: number;
  brand: string;
  /** The manufacturer, where the phone names one besides its brand. */
  vendor?: string;
  model: string;
  /** A locale tag: "en", "zh-Hans", "zh-Hant" … */
  language: string;
  appVersion: string;
}

export const system = definePort<{ info(): SystemInfo }>("system information", {
  info: () => ({
    platform: /iPhone|iPad/.test(navigator.userAgent) ? "ios" : "android",
    systemVersion: "",
    apiLevel: 0,
    brand: "",
    model: "",
    language: languageTag(navigator.language),
    appVersion: "1.0.00",
  }),
});

/** A browser's "zh-CN" is the phone's "zh-Hans", its "en-GB" plain "en". */
export function languageTag(language: string): string {
  if (!language.toLowerCase().startsWith("zh")) return language.split("-")[0] ?? "en";
  return /tw|hk|mo|hant/i.test(language) ? "zh-Hant" : "zh-Hans";
}

export const systemInfo = (): SystemInfo => system.use().info();
export const isIOS = () => systemInfo().platform === "ios";
export const isAndroid = () => systemInfo().platform === "android";

/** The phone's screen, in px. */
export function screenSize(): { width: number; height: number; statusBar: number; safeBottom: number } {
  const screen = document.getElementById("screen") ?? document.documentElement;
  const style = getComputedStyle(screen);
  const length = (name: string) => Number.parseFloat(style.getPropertyValue(name)) || 0;
  return {
    width: screen.clientWidth,
    height: screen.clientHeight,
    statusBar: length("--status-bar"),
    safeBottom: length("--safe-bottom"),
  };
}

/** A length in rpx (1/750 of the screen's width) as px. */
export function rpxToPx(rpx: number): number {
  return (rpx * screenSize().width) / 750;
}

/** A length as a style value: numbers count as rpx, and the view is the phone's screen, not the browser's window. */
export function cssLength(length: number | string): string {
  if (typeof length === "number" || /^-?[\d.]+$/.test(length)) return `calc(var(--rpx) * ${length})`;
  return length.replace(/(-?[\d.]+)rpx/g, "calc(var(--rpx) * $1)").replace(/([\d.]+)v([hw])\b/g, "$1cq$2");
}
