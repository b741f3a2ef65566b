/*
 * Answers whether local audio may be read now, and otherwise asks the system or offers the app's
 * settings. The two platforms share only that offer: Android waits for the answer to its request,
 * while iOS judges by the status it already has.
 */
import { mediaLibrary } from "@/kit/mediaStore";
import { permissions } from "@/kit/permissions";
import { isAndroid, systemInfo } from "@/kit/system";
import { type MessageKey, translate } from "@/locale";
import { offerAppSettings } from "@/locale/modals";

/** Audio has a permission of its own from this Android version on. */
const audioPermissionVersion = 13;

const offerSettings = (title: MessageKey, content: MessageKey) =>
  offerAppSettings({ title: translate(title), content: translate(content) });

async function mayReadAudio(): Promise<boolean> {
  // `parseInt` takes the leading number, so "14.0.1" gives 14; a version without one gives NaN and
  // the older permission.
  const isNewer = Number.parseInt(systemInfo().systemVersion, 10) >= audioPermissionVersion;
  const answer = await permissions.use().request(`android.permission.${isNewer ? "READ_MEDIA_AUDIO" : "READ_EXTERNAL_STORAGE"}`, {
    title: translate("other.storageReadRequest"),
    content: translate("other.localAudioScanPermission"),
  });
  // -1 still ends in false, whatever the user then does in the settings.
  if (answer === -1) await offerSettings("music.permissionPermanentlyDenied", "other.enableAppListPermissionGuide");
  return answer === 1;
}

/** The first time it only asks: the user taps again to scan. */
async function mayReadMediaLibrary(): Promise<boolean> {
  const library = mediaLibrary.use();
  const status = library.authorizationStatus();
  if (status === 3) return true;
  if ([1, 2, 4].includes(status)) await offerSettings("other.notification", "other.enablePermissionPrompt");
  else library.requestAuthorization();
  return false;
}

export const mayScan = () => (isAndroid() ? mayReadAudio() : mayReadMediaLibrary());
