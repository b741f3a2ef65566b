import { copyFile, fileAt, plainPath, temporaryFolder } from "@/kit/files";
import { isAndroid } from "@/kit/system";
import { decodeValue } from "@/kit/url";
import { uniqueTimestamp } from "@/utils/uniqueId";

/** Names come from other apps and go into paths and object keys, so they must not hold a folder. */
const lastSegment = (path: string) => path.split(/[/\\]/).pop()!;

/** A path without "file://" and without its escapes. */
export const plainForm = (path: string) => (path.startsWith("file://") ? decodeValue(plainPath(path)) : plainPath(path));

/** Escapes "%" only, which is all that `plainForm` would misread. */
const fileUrl = (path: string) => `file://${path.replaceAll("%", "%25")}`;

/** Another app's file may be readable only for a while. The copy stays until the cache is cleared. */
async function copyContentUri(uri: string) {
  const fileName = lastSegment((await fileAt(uri))?.name ?? "") || `audio_${Date.now()}.mp3`;
  const copy = `${temporaryFolder}cloud_upload_${uniqueTimestamp()}_${fileName}`;
  await copyFile(uri, copy);
  return { path: fileUrl(copy), fileName };
}

/** A form of the path that the later steps can read, and the file name for the object key. */
export async function resolveUploadPath(filePath: string, fileName = ""): Promise<{ path: string; fileName: string }> {
  if (!filePath) throw new Error("empty path");
  if (isAndroid() && filePath.startsWith("content://")) return copyContentUri(filePath);
  const name = fileName || decodeValue(lastSegment(filePath).split("?")[0]!);
  return {
    path: /^(file|content):\/\//.test(filePath) ? filePath : fileUrl(plainPath(filePath)),
    fileName: lastSegment(name) || "music.mp3",
  };
}
