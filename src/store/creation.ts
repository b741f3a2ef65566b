import { defineStore } from "pinia";
import { ref } from "vue";
import { translate } from "@/locale";
import type { DictEntry } from "@api/songs";
import type { Playlist } from "@api/playlists";
import { getMoodDict, getStyleDict } from "@/request/songs";
import { storage } from "@/storage";
import { onUserChange } from "./session";

/** Song creation: the generations in flight and the user's playlists. */
export const musicCreateStore = defineStore("musicCreate", () => {
  /** Unfinished song generations; they outlive a restart. */
  const taskBatch = ref<object[]>([]);
  const playList = ref<Playlist[]>([]);
  const instrumentalTags = ref<{ title: string; value: "style" | "mood"; list: DictEntry[] }[]>([
    { list: [], title: "", value: "style" },
    { list: [], title: "", value: "mood" },
  ]);

  onUserChange(() => (playList.value = []));

  /** Fills the mood and style words, one request after the other. */
  async function loadTags() {
    try {
      const mood = await getMoodDict();
      Object.assign(instrumentalTags.value[1]!, { title: translate("music.mood"), list: mood.data ?? [] });
      const style = await getStyleDict();
      Object.assign(instrumentalTags.value[0]!, { title: translate("other.musicStyle"), list: style.data ?? [] });
    } catch (error) {
      console.warn("[creation] the style and mood words could not be loaded", error);
    }
  }

  return { taskBatch, playList, instrumentalTags, loadTags };
});

/** The music-video studio: its jobs, which outlive a restart as well. */
export const mvCreateStore = defineStore("mvCreate", () => {
  const mvTaskList = ref<object[]>([]);
  const loadingData = ref<object[]>([]);
  return { mvTaskList, loadingData };
});

/** Drops the unfinished songs, videos and scenes, also those that are only stored. */
export function forgetCreations() {
  const { mvTaskList, loadingData } = mvCreateStore();
  for (const jobs of [musicCreateStore().taskBatch, mvTaskList, loadingData]) jobs.splice(0);
  storage.remove("task-batch", "mv-task-list", "loadingData");
}
