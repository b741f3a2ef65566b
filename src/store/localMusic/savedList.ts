import { fileAt, removeFile, saveFile } from "@/kit/files";
import { storage } from "@/storage";
import { type LocalMusicItem, filterLocalMusicList } from "./items";

/** The key-value store holds 5 MB for the whole app, which thousands of songs would fill. A longer list goes into a file. */
const mostSongsInKey = 300;
const file = "_doc/locaMusic.json";

/** Empty when nothing is saved or it can't be read. */
export async function readSavedList(): Promise<LocalMusicItem[]> {
  const stored = storage.get("locaMusic");
  if (Array.isArray(stored)) {
    const list = filterLocalMusicList(stored);
    if (list.length < stored.length) saveList(list);
    return list;
  }
  try {
    // The file was written from a filtered list, and filtering thousands of songs again would delay the page.
    const text = stored && (await (await fileAt(stored.file))?.text());
    return text ? JSON.parse(text) : [];
  } catch (error) {
    console.warn("[local music] the saved list can't be read", error);
    return [];
  }
}

export function saveList(list: LocalMusicItem[]) {
  const isLong = list.length > mostSongsInKey;
  storage.set("locaMusic", isLong ? { file } : list);
  const writing = isLong ? saveFile(file, new Blob([JSON.stringify(list)])) : removeFile(file);
  writing.catch((error: unknown) => console.warn("[local music] the list's file can't be written", error));
}
