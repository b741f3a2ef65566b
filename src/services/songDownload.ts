import { showToast } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { publishFile } from "@/kit/publish";
import { isAndroid, systemInfo } from "@/kit/system";
import { downloadFile } from "@/kit/transfer";
import { translate } from "@/locale";
import { offerAppSettings } from "@/locale/modals";
import { uniqueTimestamp } from "@/utils/uniqueId";

/** Where music players look for songs, and where an iPhone keeps an app's documents. */
const musicFolder = { android: "/storage/emulated/0/Music/", ios: "_doc/" };

/** Newer Androids let every app write into the music folder. */
const lastLevelThatAsks = 34;

/** Turns a title into a file name by removing characters reserved in paths and URLs. */
function sanitizeFilename(title: string): string {
  return title.replace(/[!&?'"%#[\]/]/g, "").replace(/\s+/g, "_") || "music";
}

/** The file extension of a URL's last segment, if it is a plain one. */
function extensionOf(url: string): string {
  const segment = url.split("?")[0]!.split("/").pop()!;
  return /\.([a-z\d]+)$/i.exec(segment)?.[1] ?? "mp3";
}

/** Saves a song on the phone, after the permission that older Androids want. */
export async function downloadSong(url: string, title: string, extension = extensionOf(url)) {
  if (await mayWriteMusic()) await saveSongFile(url, title, extension);
}

/** Downloads run in the background; each shows a toast when it starts and when it ends. */
export async function saveSongFile(url: string, title: string, extension = extensionOf(url)) {
  showToast(translate("other.startDownload"));
  const isSaved = await saveToMusicFolder(url, `${sanitizeFilename(title)}.${extension}`);
  showToast(translate(isSaved ? "other.audioDownloadSuccess" : "other.audioDownloadFailed"));
}

/**
 * Saves one file of a batch, without toasts. The batch has asked for the permission (`mayWriteMusic`). The time in the
 * file's name keeps files of the same title apart.
 */
export function downloadCloudFile(url: string, title: string): Promise<boolean> {
  return saveToMusicFolder(url, `${sanitizeFilename(title)}_${uniqueTimestamp()}.${extensionOf(url)}`);
}

/** Some screens don't lead to the settings after a refusal for good. */
export async function mayWriteMusic({ offersSettings = true } = {}): Promise<boolean> {
  if (!isAndroid() || systemInfo().apiLevel > lastLevelThatAsks) return true;
  const answer = await permissions.use().request("android.permission.WRITE_EXTERNAL_STORAGE", {
    title: translate("other.storageWriteRequest"),
    content: translate("other.audioDownloadStoragePermission"),
  });
  if (answer === -1 && offersSettings) {
    await offerAppSettings({
      title: translate("music.permissionPermanentlyDenied"),
      content: translate("other.enableFilePermission"),
    });
  }
  return answer === 1;
}

async function saveToMusicFolder(url: string, fileName: string): Promise<boolean> {
  const path = musicFolder[systemInfo().platform] + fileName;
  const { status } = await downloadFile({ url, path }).catch(() => ({ status: 0 }));
  if (status !== 200) return false;
  publishFile(path).catch((error: unknown) => console.warn("[download] the saved song can't be opened", error));
  return true;
}
