import { showToast } from "@/kit/dialogs";
import { removeFile, saveFile } from "@/kit/files";
import { saveToAlbum } from "@/kit/publish";
import { translate } from "@/locale";
import { offerAppSettings } from "@/locale/modals";

/** Saves a JPEG to the album, which takes only files. */
export async function saveImage(base64: string) {
  const path = `_doc/translateResult_${Date.now()}.jpg`;
  try {
    const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
    await saveFile(path, new Blob([bytes], { type: "image/jpeg" }));
  } catch (error) {
    console.warn("[photo translation] the picture could not be written", error);
    showToast(translate("showToast.saveFailed"));
    return;
  }

  try {
    // Nothing reads the file again, so it would only fill the phone.
    await saveToAlbum(path, { quiet: true }).finally(() => removeFile(path));
    showToast(translate("other.savedAlbum"));
  } catch {
    await offerAppSettings({
      title: translate("music.friendlyReminder"),
      content: translate("other.albumPermission"),
    });
  }
}
