import { showToast } from "@/kit/dialogs";
import { openPage, topPage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { buildUrl } from "@/kit/url";
import { translate } from "@/locale";
import { isOutcomeUnknown } from "@/request/lostAnswer";
import { audioStore } from "@/store/audio";

/** The address of a page for one speaker. Empty values are left out. */
export function appendDeviceQuery(path: string, deviceId?: string, name?: string) {
  return buildUrl(path, { id: deviceId || undefined, name: name || undefined });
}

/** What to tell the user about a failed load or command. */
export function controlErrorMsg(error: unknown): string {
  if (isOutcomeUnknown(error)) return translate("other.outcomeUnknown");
  const { data, msg } = (error ?? {}) as { data?: { msg?: unknown }; msg?: unknown };
  const text = data?.msg || msg;
  return text && typeof text === "string" ? text : translate("other.operationFailed");
}

interface SpeakerRequirement {
  /** By default the current speaker's. */
  deviceId?: string;
  /** Whether the binding page follows the toast. */
  offersBinding?: boolean;
}

let bindingTimer: ReturnType<typeof setTimeout> | undefined;

/** Returns the speaker's id. Without a speaker it says so, opens the binding page 500 ms later and returns the empty text. */
export function requireSpeaker({ deviceId = audioStore().deviceInfo.deviceId, offersBinding = true }: SpeakerRequirement = {}): string {
  if (deviceId) return deviceId;
  showToast(translate("other.unboundDevice"));
  if (offersBinding) {
    const asker = topPage();
    // One page for several taps, and none for a user who has moved on.
    clearTimeout(bindingTimer);
    bindingTimer = setTimeout(() => {
      if (topPage() === asker) void openPage(pageUrl("pages/index/audio/device-connect/device-connect"));
    }, 500);
  }
  return "";
}
