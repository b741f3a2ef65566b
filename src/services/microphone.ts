/*
 * Decides whether recording may start, by a different path for each platform. Android asks every
 * time and waits for the answer, while iOS reads the stored state and doesn't wait. On both, -1
 * leads to an offer to open the app settings.
 */
import { permissions } from "@/kit/permissions";
import { isAndroid } from "@/kit/system";
import { translate } from "@/locale";
import { offerAppSettings } from "@/locale/modals";

async function allowOnAndroid() {
  const answer = await permissions.use().request("android.permission.RECORD_AUDIO", {
    title: translate("other.microphoneAccessRequest"),
    content: translate("other.recordingFunctionDescription"),
  });
  if (answer === -1) {
    void offerAppSettings({
      title: translate("music.permissionPermanentlyDenied"),
      content: translate("music.pleaseEnableRecordingPermission"),
    });
  }
  return answer === 1;
}

function allowOnIOS() {
  // Where the state can't be read, recording counts as allowed.
  const state = permissions.use().stateOf?.("Microphone") ?? 1;
  // Not awaited: this call still returns false, even if the user agrees.
  if (state === 0) void permissions.use().request("Microphone");
  if (state === -1) {
    void offerAppSettings({
      title: translate("music.permissionPermanentlyDenied"),
      content: translate("other.enableMicrophonePermission"),
      confirmText: translate("showToast.confirm"),
      showCancel: false,
    });
  }
  return state === 1;
}

/** Whether the app may record now. On iOS the first tap only asks, and the next one goes on. */
export const allowMicrophone = async () => (isAndroid() ? allowOnAndroid() : allowOnIOS());
