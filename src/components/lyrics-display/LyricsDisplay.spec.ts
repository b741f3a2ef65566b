/*
 * Checks which lyric lines show at a given playing position: the current one and the next, or the
 * name in place of the current one before the song's first line. `show` mounts the component with
 * reactive props, so a test can change the song or the position afterwards and read the lines
 * again.
 */
import { afterEach, expect, test } from "vitest";
import { type App, createApp, h, nextTick, reactive } from "vue";
import LyricsDisplay from "./LyricsDisplay.vue";

/**
 * Each line lasts 5 and is followed by a pause of 5: three words give 10 to 15, 20 to 25 and 30 to
 * 35.
 */
const timeline = (...words: string[]) =>
  JSON.stringify(words.map((lineLyric, index) => ({ time: 10 + index * 10, endTime: 15 + index * 10, lineLyric })));

let app: App;
afterEach(() => app.unmount());

/** Mounts the lyrics at a position; returns the shown lines. */
function show(lyricsTimeline: string, currentTime: number) {
  const props = reactive({ lyricsTimeline, currentTime, name: "Ada" });
  app = createApp(() => h(LyricsDisplay, props));
  const place = document.createElement("div");
  app.mount(place);
  return { props, lines: () => [...place.querySelectorAll("p")].map((line) => line.textContent) };
}

// At 17 the first line has ended at 15 but stays until the second starts at 20. The last line has
// no successor, so it stands alone.
test.each([
  { moment: "before the first line", at: 0, lines: ["Ada", "one"] },
  { moment: "as a line starts", at: 10, lines: ["one", "two"] },
  { moment: "in a pause", at: 17, lines: ["one", "two"] },
  { moment: "in the last line", at: 31, lines: ["three"] },
  { moment: "after the end", at: 99, lines: ["three"] },
])("$moment", async ({ at, lines }) => {
  expect(show(timeline("one", "two", "three"), at).lines()).toEqual(lines);
});

// The position is still 12 when the song changes, and would fall into "uno". That old position
// must not count for the new song; only the next change of `currentTime` does.
test("a new song starts before its first line", async () => {
  const { props, lines } = show(timeline("one", "two"), 12);
  props.lyricsTimeline = timeline("uno", "due");
  await nextTick();
  expect(lines()).toEqual(["Ada", "uno"]);
  props.currentTime = 20;
  await nextTick();
  expect(lines()).toEqual(["due"]);
});

// "{broken" can't be parsed, and must be treated like an empty list instead of throwing.
test.each(["", "[]", "{broken"])("without lyrics (%j) only the name shows", (text) => {
  expect(show(text, 12).lines()).toEqual(["Ada"]);
});
