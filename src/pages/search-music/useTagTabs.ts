import { ref } from "vue";
import type { DictEntry } from "@api/songs";
import { getMoodDict, getStyleDict } from "@/request/songs";
import { loadUserPreferences } from "@/services/userTastes";

/** Leads to the preference page instead of showing songs. */
export const moreTab: DictEntry = { dictLabel: "去探索", dictValue: "more" };

const tabsWithoutTaste = 10;

/** The tags that suit the user: their own moods and styles, else the first styles there are. */
export function useTagTabs() {
  const tabsList = ref<DictEntry[]>([]);

  async function loadTabs() {
    const [own, styles, moods] = await Promise.all([
      loadUserPreferences(),
      getStyleDict().then(({ data }) => data ?? []),
      getMoodDict().then(({ data }) => data ?? []),
    ]);
    // Skip saved values that are no longer in the dictionary.
    const known = (values: string[], words: DictEntry[]) => values.flatMap((value) => words.find((word) => word.dictValue === value) ?? []);
    const tastes = [...known(own.music_mood_type, moods), ...known(own.song_style, styles)];
    tabsList.value = [...(tastes.length ? tastes : styles.slice(0, tabsWithoutTaste)), moreTab];
  }

  return { tabsList, loadTabs };
}
