import { showToast } from "@/kit/dialogs";
import { guardTopPage, openPage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { buildUrl } from "@/kit/url";
import { translate } from "@/locale";
import { audioStore } from "@/store/audio";

/** The address of a page for one speaker. Empty values are left out. */
export function appendDeviceQuery(path: string, deviceId?: string, name?: string) {
  return buildUrl(path, { id: deviceId || undefined, name: name || undefined });
}

/** What to tell the user about a failed load or command. */
export function controlErrorMsg(error: unknown): string {
  const { data, msg } = (error ?? {}) as { data?: { msg?: unknown }; msg?: unknown };
  const text = data?.msg || msg;
  return text && typeof text === "string" ? text : translate("other.operationFailed");
}

/** Returns the speaker's id, by default the current one's. Without a speaker it says so and returns the empty text. */
export function knownSpeaker(deviceId = audioStore().deviceInfo.deviceId): string {
  if (!deviceId) showToast(translate("other.unboundDevice"));
  return deviceId;
}

let bindingTimer: ReturnType<typeof setTimeout> | undefined;

/** The same, but without a speaker it also opens the binding page 500 ms later. */
export function requireSpeaker(speakerId?: string): string {
  const deviceId = knownSpeaker(speakerId);
  if (deviceId) return deviceId;
  const openIfOnTop = guardTopPage();
  // One page for several taps.
  clearTimeout(bindingTimer);
  bindingTimer = setTimeout(() => void openIfOnTop(() => openPage(pageUrl("pages/index/audio/device-connect/device-connect"))), 500);
  return "";
}
