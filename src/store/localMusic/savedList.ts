import { fileAt, removeFile, saveFile } from "@/kit/files";
import { storage } from "@/storage";
import { type LocalMusicItem, filterLocalMusicList } from "./items";

/**
 * The key-value store holds 5 MB for the whole app, which thousands of songs would fill.
 * A longer list goes into a file, and the key keeps what the page shows while that is being read.
 */
const mostSongsInKey = 300;
const firstScreenRows = 40;
const file = "_doc/locaMusic.json";

/** What can be read at once: the whole of a short list, the first rows of a long one. */
export function readFirstRows(): LocalMusicItem[] {
  const stored = storage.get("locaMusic") || [];
  if (!Array.isArray(stored)) return stored.firstRows ?? [];
  const list = filterLocalMusicList(stored);
  if (list.length < stored.length) saveList(list);
  return list;
}

/** Undefined when the list is short or its file can't be read. The file was written from a filtered list. */
export async function readLongList(): Promise<LocalMusicItem[] | undefined> {
  const stored = storage.get("locaMusic") || [];
  if (Array.isArray(stored)) return undefined;
  try {
    const saved = await fileAt(stored.file);
    return saved && JSON.parse(await saved.text());
  } catch (error) {
    console.warn("[local music] the saved list can't be read", error);
    return undefined;
  }
}

export function saveList(list: LocalMusicItem[]) {
  const isLong = list.length > mostSongsInKey;
  storage.set("locaMusic", isLong ? { file, firstRows: list.slice(0, firstScreenRows) } : list);
  const writing = isLong ? saveFile(file, new Blob([JSON.stringify(list)])) : removeFile(file);
  writing.catch((error: unknown) => console.warn("[local music] the list's file can't be written", error));
}
