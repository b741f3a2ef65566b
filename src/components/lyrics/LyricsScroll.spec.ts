/*
 * Checks the scrolling lyrics: which line is current, where the list scrolls to, and what a tap on
 * a line seeks to. Positions are in milliseconds on Android and in seconds on iOS, while the
 * lyrics themselves are in seconds, so each test mounts for one platform. Time is faked, and
 * `moveTo` advances it before it sets the position, because updates that come too quickly are
 * skipped.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { type App, createApp, h, nextTick, ref } from "vue";
import { system, systemInfo } from "@/kit/system";
import LyricsScroll from "./LyricsScroll.vue";

/** Lines as servers send them: some starts are texts, and two of them are the same. */
const lyrics = [
  { time: 4, endTime: 8, lineLyric: "first" },
  { time: "12.5" as unknown as number, endTime: 14, lineLyric: "second" },
  { time: 20, endTime: 20, lineLyric: "third" },
  { time: 20, endTime: 24, lineLyric: "fourth" },
];
const lineHeight = 300;
const viewHeight = 1000;

const currentTime = ref(0);
const seek = vi.fn();
const scrollTo = vi.fn();
let app: App;

function mount(platform: "android" | "ios") {
  // Read before the spy is set, so the real values remain and only the platform differs.
  const info = { ...systemInfo(), platform };
  vi.spyOn(system, "use").mockReturnValue({ info: () => info });
  app = createApp(() => h(LyricsScroll, { lyrics, currentTime: currentTime.value, onSeek: seek }));
  app.mount(document.body.appendChild(document.createElement("div")));
}

/** Sets the position after a delay in ms. */
async function moveTo(position: number, wait = 100) {
  vi.advanceTimersByTime(wait);
  currentTime.value = position;
  await nextTick();
  // The second tick leaves room for work that follows the first rendering, such as scrolling to
  // the new line.
  await nextTick();
}
const current = () => document.querySelector(".active")?.textContent;

beforeEach(() => {
  vi.useFakeTimers();
  currentTime.value = 0;
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(viewHeight);
  vi.spyOn(HTMLElement.prototype, "offsetTop", "get").mockImplementation(function (this: HTMLElement) {
    // Stands in for layout: the id's last part is the line's index, so "lyric-line-3" lies at 3 *
    // 300 = 900.
    return Number(this.id.split("-").at(-1)) * lineHeight;
  });
  vi.spyOn(HTMLElement.prototype, "scrollTo").mockImplementation(scrollTo);
});

afterEach(() => {
  app.unmount();
  vi.useRealTimers();
  // `seek` and `scrollTo` serve all tests here, so their recorded calls must be emptied between
  // them.
  vi.clearAllMocks();
});

// The start "12.5" is a text and must still count as 12,500 ms. At 21,000 both lines that start at
// 20 have begun, and the later one wins.
it.each([
  [0, "first"],
  [12_499, "first"],
  [12_500, "second"],
  [21_000, "fourth"],
  [99_000, "fourth"],
])("at %i ms the %s line is current", async (position, line) => {
  mount("android");
  await moveTo(position);
  expect(current()).toBe(line);
});

// The second line would need 300 - 350 = -50, which becomes 0; the fourth gets 900 - 350 = 550.
it("keeps the current line at 35 % of the height, and the list's start at the top", async () => {
  mount("ios");
  await moveTo(13);
  expect(scrollTo).toHaveBeenLastCalledWith(expect.objectContaining({ top: 0 }));
  await moveTo(21);
  expect(scrollTo).toHaveBeenLastCalledWith(expect.objectContaining({ top: 3 * lineHeight - 0.35 * viewHeight }));
});

// The gap is counted from the last accepted position: 13,000 comes 30 ms after 5000 and is
// dropped, 13,030 comes 60 ms after it and passes.
it("skips a position that comes less than 50 ms after the last one", async () => {
  mount("android");
  await moveTo(5000);
  await moveTo(13_000, 30);
  expect(current()).toBe("first");
  await moveTo(13_030, 30);
  expect(current()).toBe("second");
});

it("seeks to the start of a tapped line, in the player's unit", () => {
  mount("android");
  document.querySelector<HTMLElement>("#lyric-line-1 button")!.click();
  // The first list has to go, or the same selector would find its button again.
  app.unmount();
  mount("ios");
  document.querySelector<HTMLElement>("#lyric-line-1 button")!.click();
  expect(seek.mock.calls).toEqual([[12_500], [12.5]]);
});

// No touchend follows, so the user's hold on the list lasts; the highlight moves on all the same.
it("doesn't auto-scroll while the user reads ahead", async () => {
  mount("android");
  document.querySelector(".lyrics-container")!.dispatchEvent(new Event("touchstart"));
  await moveTo(21_000);
  expect(current()).toBe("fourth");
  expect(scrollTo).not.toHaveBeenCalled();
});
