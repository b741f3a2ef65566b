/*
 * Loads the tabs for several saved choices against dictionaries of 12 styles and 12 moods, and
 * compares their values in order. `more` is expected last in each case.
 */
import { createPinia, setActivePinia } from "pinia";
import { expect, test, vi } from "vitest";
import { getMoodDict, getStyleDict } from "@/request/songs";
import { getUserProfile } from "@/request/users";
import { storage } from "@/storage";
import { useTagTabs } from "./useTagTabs";

vi.mock("@/request/songs");
vi.mock("@/request/users");

const words = (prefix: string, count: number) =>
  Array.from({ length: count }, (_, index) => ({ dictLabel: `${prefix}字${index}`, dictValue: `${prefix}${index}` }));

// Without a usable taste the first 10 of the 12 styles appear. A null list counts as empty, and
// "gone", which no dictionary has, drops out without leaving a gap.
test.each([
  ["a visitor", undefined, [...words("style", 10).map((word) => word.dictValue), "more"]],
  ["a user without a choice", {}, [...words("style", 10).map((word) => word.dictValue), "more"]],
  ["moods before styles", { song_style: ["style11"], music_mood_type: ["mood2", "mood0"] }, ["mood2", "mood0", "style11", "more"]],
  ["a choice with a null list", { song_style: null, music_mood_type: ["mood1"] }, ["mood1", "more"]],
  ["a word that is gone", { song_style: ["gone", "style1"] }, ["style1", "more"]],
])("the tabs of %s", async (_, choice, tabs) => {
  vi.mocked(getStyleDict).mockResolvedValue({ data: words("style", 12) } as never);
  vi.mocked(getMoodDict).mockResolvedValue({ data: words("mood", 12) } as never);
  vi.mocked(getUserProfile).mockResolvedValue({ userPreferences: choice && JSON.stringify(choice) } as never);
  if (choice) storage.set("user-id", 1);
  else storage.remove("user-id");
  // A new store for each row, so that no user state of the row before is reused.
  setActivePinia(createPinia());
  const { tabsList, loadTabs } = useTagTabs();
  await loadTabs();
  expect(tabsList.value.map((tab) => tab.dictValue)).toEqual(tabs);
});
