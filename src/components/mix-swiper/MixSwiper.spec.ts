/*
 * Checks a swiper that mixes pictures and videos: how it tells them apart, and when it turns by
 * itself, waits for a video or pauses it. Timers are faked and playback is mocked, so a video
 * "plays" or "ends" only when a test dispatches that event through `video`. `shown` logs the index
 * of each slide that the swiper reports.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { type App, createApp, h, ref } from "vue";
import { addSoundSource } from "@/kit/audioFocus";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import MixSwiper from "./MixSwiper.vue";

const isOnTop = ref(true);
// Vitest hoists this call above the declarations. That works because `isOnTop` is read only when
// the function is called, which also lets a change of the ref reach the swiper.
vi.mock("@/kit/pages", async (original) => ({ ...(await original<object>()), isOnTop: () => isOnTop.value }));
vi.stubGlobal(
  "IntersectionObserver",
  class {
    constructor(private readonly report: (entries: object[]) => void) {}
    /**
     * Reports the element as fully visible as soon as it is observed, since the test DOM has no
     * layout to intersect.
     */
    observe = () => this.report([{ intersectionRatio: 1 }]);
    disconnect() {}
  },
);

let app: App;
let shown: number[];

async function show(...files: string[]) {
  const list = files.map((file) => ({ url: `https://store.test/${file}` }));
  app = createApp(() => h(MixSwiper, { list, onChange: (index) => shown.push(index) }));
  app.provide(pageKey, new Page({ path: "test" }, {}, {})).mount(document.body.appendChild(document.createElement("div")));
  await vi.advanceTimersByTimeAsync(100);
}

const video = (event: string) => document.querySelector("video")!.dispatchEvent(new Event(event));

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  vi.spyOn(HTMLMediaElement.prototype, "pause").mockReturnValue();
  isOnTop.value = true;
  shown = [];
});
afterEach(() => {
  app.unmount();
  vi.useRealTimers();
});

// The third address ends in "size=2", not in a picture's ending, and so becomes a video.
test("only a picture's ending, in any case, makes a picture", async () => {
  await show("a.PNG", "b.MP4", "c.jpg?size=2");
  expect([...document.querySelectorAll("img, video")].map(({ localName }) => localName)).toEqual(["img", "video", "video"]);
});

test("it stays on a video that the user has started, moves on after its end, and then turns by itself again", async () => {
  const pauseMusic = vi.fn();
  // `addSoundSource` returns the function that removes the source, which keeps it out of the later
  // tests.
  onTestFinished(addSoundSource({ isPlaying: () => true, pause: pauseMusic, keys: {} }));
  await show("a.mp4", "b.png");
  video("play");
  await vi.advanceTimersByTimeAsync(20_000);
  expect(shown).toEqual([]);
  expect(pauseMusic).toHaveBeenCalled();

  video("ended");
  await vi.advanceTimersByTimeAsync(600);
  expect(shown).toEqual([1]);
  // From the last of the two slides the turn leads back to the first, index 0.
  await vi.advanceTimersByTimeAsync(5200);
  expect(shown).toEqual([1, 0]);
});

test("a covered page's video waits, and goes on when the user returns", async () => {
  await show("a.mp4", "b.png");
  video("play");
  await vi.advanceTimersByTimeAsync(0);
  // Drops the calls made while the video started, so that the counts below concern only the
  // covering and the return.
  vi.mocked(HTMLMediaElement.prototype.pause).mockClear();
  vi.mocked(HTMLMediaElement.prototype.play).mockClear();
  isOnTop.value = false;
  await vi.advanceTimersByTimeAsync(0);
  expect(HTMLMediaElement.prototype.pause).toHaveBeenCalled();

  isOnTop.value = true;
  // Nothing dispatches "ended", so even 20 seconds after the return the swiper must not turn.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(HTMLMediaElement.prototype.play).toHaveBeenCalledOnce();
  expect(shown).toEqual([]);
});
