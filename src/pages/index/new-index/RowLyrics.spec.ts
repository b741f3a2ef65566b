/*
 * Mounts the lyrics row with two timed lines and checks that only the line covering the current
 * time is rendered.
 */
import { createPinia, setActivePinia } from "pinia";
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import { system, systemInfo } from "@/kit/system";
import { globalStore } from "@/store/global";
import RowLyrics from "./RowLyrics.vue";

// Both rows mean twelve seconds: Android counts the schedule in milliseconds and iOS in seconds.
// Either way the time falls between 10 and 15, so "Home" shows.
test.each([
  ["android", 12_000],
  ["ios", 12],
] as const)("the feed shows the line that is sung, on %s", (platform, currentTime) => {
  const info = { ...systemInfo(), platform };
  vi.spyOn(system, "use").mockReturnValue({ info: () => info });
  setActivePinia(createPinia());
  globalStore().setSchedule({ durationTime: 0, currentTime });
  const lyricsTimeline = JSON.stringify([
    { time: 1, endTime: 5, lineLyric: "Out" },
    { time: 10, endTime: 15, lineLyric: "Home" },
  ]);
  const place = document.createElement("div");
  const app = createApp(RowLyrics, { song: { songId: 1, lyricsTimeline } });
  app.mount(place);
  expect(place.textContent).toBe("Home");
  app.unmount();
});
