import { showToast } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { publishFile } from "@/kit/publish";
import { isAndroid, systemInfo } from "@/kit/system";
import { downloadFile } from "@/kit/transfer";
import { translate } from "@/locale";
import { offerAppSettings } from "./appSettings";

/** Where music players look for songs, and where an iPhone keeps an app's documents. */
const musicFolder = { android: "/storage/emulated/0/Music/", ios: "_doc/" };

/** Newer Androids let every app write into the music folder. */
const lastLevelThatAsks = 34;

/** Turns a title into a file name by removing characters reserved in paths and URLs. */
function sanitizeFilename(title: string): string {
  return title.replace(/[!&?'"%#[\]/]/g, "").replace(/\s+/g, "_");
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

export const saveSongFile = (url: string, title: string, extension = extensionOf(url)) =>
  startDownload(url, sanitizeFilename(title) || "music", extension);

/** Some screens ask on every Android. */
export async function mayWriteMusic(asksAlways = false): Promise<boolean> {
  if (!isAndroid() || (!asksAlways && systemInfo().apiLevel > lastLevelThatAsks)) return true;
  const answer = await permissions.use().request("android.permission.WRITE_EXTERNAL_STORAGE", {
    title: translate("other.storageWriteRequest"),
    content: translate("other.audioDownloadStoragePermission"),
  });
  if (answer === -1) {
    await offerAppSettings({
      title: translate("music.permissionPermanentlyDenied"),
      content: translate("other.enableFilePermission"),
      confirmText: translate("music.goToSettings"),
      cancelText: translate("showToast.cancel"),
    });
  }
  return answer === 1;
}

/** Downloads run in the background; each shows a toast when it ends. */
async function startDownload(url: string, name: string, extension: string) {
  showToast(translate("other.startDownload"));
  const path = `${musicFolder[systemInfo().platform]}${name}.${extension}`;
  const { status } = await downloadFile({ url, path }).catch(() => ({ status: 0 }));
  if (status !== 200) {
    showToast(translate("other.audioDownloadFailed"));
    return;
  }
  publishFile(path).catch((error: unknown) => console.warn("[download] the saved song can't be opened", error));
  showToast(translate("other.audioDownloadSuccess"));
}
