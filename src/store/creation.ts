import { defineStore } from "pinia";
import { ref } from "vue";
import type { DictEntry, Playlist } from "@/request/operations";

/** Song creation: the generations in flight and the user's playlists. */
export const musicCreateStore = defineStore("musicCreate", () => {
  /** Unfinished song generations; they outlive a restart. */
  const taskBatch = ref<object[]>([]);
  const playList = ref<Playlist[]>([]);
  const instrumentalTags = ref<{ title: string; value: "style" | "mood"; list: DictEntry[] }[]>([
    { list: [], title: "", value: "style" },
    { list: [], title: "", value: "mood" },
  ]);
  return { taskBatch, playList, instrumentalTags };
});

/** The music-video studio: its jobs, which outlive a restart as well. */
export const mvCreateStore = defineStore("mvCreate", () => {
  const mvTaskList = ref<object[]>([]);
  const loadingData = ref<object[]>([]);
  return { mvTaskList, loadingData };
});
