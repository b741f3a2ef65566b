import { readFromDisk, removeFromDisk, writeToDisk } from "./disk";
import { mediaStore } from "./mediaStore";
import { decodeValue } from "./url";

/**
 * The phone's files. Whatever picks, records or downloads something hands out a text path, and
 * whatever shows, plays or uploads takes it again. Temporary files last until the app ends.
 */

export const temporaryFolder = "/data/app/cache/";
const documentsFolder = "/data/app/files/";

const temporary = new Map<string, File>();
let temporaryCount = 0;

/** Normalises a path: "file:///a", "file://a" and "/a" are the same file. */
export function plainPath(path: string): string {
  if (path.startsWith("_doc/")) return documentsFolder + path.slice("_doc/".length);
  if (path.startsWith("file://")) return `/${path.slice("file://".length).replace(/^\/+/, "")}`;
  return path;
}

const fileName = (path: string) => path.slice(path.lastIndexOf("/") + 1);

/** Keeps a file until the app ends. Its path holds only the extension, since names may contain any character. */
export function keepTemporary(content: Blob, name: string): string {
  const ending = /\.[a-z0-9]{1,8}$/i.exec(name)?.[0].toLowerCase() ?? "";
  const path = `${temporaryFolder}${Date.now()}_${(temporaryCount += 1)}${ending}`;
  temporary.set(path, new File([content], name, { type: content.type }));
  return path;
}

export const temporaryFiles = () => [...temporary].map(([path, { size }]) => ({ path, size }));

/** Keeps a file under a path of the caller's choice, in place of one that is there. */
export async function saveFile(path: string, content: Blob): Promise<void> {
  const plain = plainPath(path);
  const file = new File([content], fileName(plain), { type: content.type });
  if (plain.startsWith(temporaryFolder)) temporary.set(plain, file);
  else await writeToDisk(plain, file);
}

/** The file at a path, with its name, size and type. */
export async function fileAt(path: string): Promise<File | undefined> {
  const plain = plainPath(path);
  // The system escapes some of the paths that it hands out.
  for (const spelling of new Set([plain, decodeValue(plain)])) {
    const file =
      temporary.get(spelling) ?? (await readFromDisk(spelling).catch(() => undefined)) ?? (await mediaStore.use().open(spelling));
    if (file) return file;
  }
  return undefined;
}

/** The content never passes through the script's thread. */
export async function copyFile(source: string, destination: string): Promise<void> {
  const file = await fileAt(source);
  if (!file) throw new Error("source file not found");
  await saveFile(destination, file);
}

export async function removeFile(path: string): Promise<void> {
  const plain = plainPath(path);
  if (!temporary.delete(plain)) await removeFromDisk(plain);
}

/**
 * A URL that pictures, audio and video can be loaded from. The caller must free it.
 * Anything that isn't a local path is returned unchanged.
 */
export async function addressOf(path: string): Promise<string> {
  const file = /^(https?|data|blob):/i.test(path) ? undefined : await fileAt(path);
  return file ? URL.createObjectURL(file) : path;
}

export function freeAddress(address: string) {
  if (address.startsWith("blob:")) URL.revokeObjectURL(address);
}
