import { defineStore } from "pinia";
import { shallowRef } from "vue";
import { type LocalMusicItem, filterLocalMusicList } from "./items";
import { readFirstRows, readLongList, saveList } from "./savedList";

/** The songs that the last scan found. They belong to the phone, whoever is logged in. */
export const localMusicStore = defineStore("localMusic", () => {
  /** Shallow, since it can hold thousands of songs. */
  const list = shallowRef(readFirstRows());
  const wholeListRead = readLongList().then((songs) => {
    if (songs) list.value = songs;
  });

  /** Waits for the whole list, or its first rows would be saved in its place. */
  async function change(edit: (songs: LocalMusicItem[]) => LocalMusicItem[]) {
    await wholeListRead;
    list.value = edit(list.value);
    saveList(list.value);
  }

  const replaceWithScan = (found: LocalMusicItem[]) => change(() => filterLocalMusicList(found));

  /** From the list only: the files stay on the phone. */
  function remove(removed: LocalMusicItem[]) {
    const paths = new Set(removed.map(({ path }) => path));
    return change((songs) => songs.filter(({ path }) => !paths.has(path)));
  }

  function markUnavailable({ path }: LocalMusicItem) {
    return change((songs) => songs.map((song) => (song.path === path ? { ...song, unavailable: true } : song)));
  }

  return { list, replaceWithScan, remove, markUnavailable };
});
