import { once } from "es-toolkit";
import { defineStore } from "pinia";
import { shallowRef } from "vue";
import { type LocalMusicItem, filterLocalMusicList } from "./items";
import { readSavedList, saveList } from "./savedList";

/** The songs that the last scan found. They belong to the phone, whoever is logged in. */
export const localMusicStore = defineStore("localMusic", () => {
  /** Undefined until the saved list has been read. Shallow, since it can hold thousands of songs. */
  const list = shallowRef<LocalMusicItem[]>();

  function setList(songs: LocalMusicItem[]) {
    list.value = songs;
    saveList(songs);
  }

  const load = once(async () => {
    const saved = await readSavedList();
    // A scan may have ended meanwhile.
    list.value ??= saved;
  });

  const replaceWithScan = (found: LocalMusicItem[]) => setList(filterLocalMusicList(found));

  /** From the list only: the files stay on the phone. */
  function remove(songs: LocalMusicItem[]) {
    const removed = new Set(songs);
    setList((list.value ?? []).filter((song) => !removed.has(song)));
  }

  function markUnavailable(missing: LocalMusicItem) {
    setList((list.value ?? []).map((song) => (song === missing ? { ...song, unavailable: true } : song)));
  }

  return { list, load, replaceWithScan, remove, markUnavailable };
});
