/*
 * Checks which address a video cell loads for each form of file path, and which media calls it
 * makes as it plays, seeks and leaves the screen. `show` mounts the component on shared reactive
 * props, so a test changes `props`, waits a tick, then reads `log` and the DOM.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type App, createApp, h, nextTick, reactive } from "vue";
import { settings } from "@/settings";
import HmrMyVideo from "./HmrMyVideo.vue";

vi.mock("@/kit/useSound", () => ({ useSound: (isPlaying: unknown) => isPlaying }));

let app: App;
const log: string[] = [];
const props = reactive({ item: { mvId: 1, mvFile: "" }, isPlay: false, seek: 0, index: 2, current: 2 });
const video = () => document.querySelector("video");

async function show(mvFile: string) {
  Object.assign(props, { item: { mvId: 1, mvFile }, isPlay: false, seek: 0, current: 2 });
  log.length = 0;
  for (const order of ["play", "pause", "load"] as const) {
    // All three methods write to one log, which makes their order relative to each other testable.
    vi.spyOn(HTMLMediaElement.prototype, order).mockImplementation(() => void log.push(order));
  }
  app = createApp(() => h(HmrMyVideo, props));
  app.mount(document.body.appendChild(document.createElement("div")));
  await vi.waitFor(() => expect(video()?.src).toBeTruthy());
}
afterEach(() => app.unmount());

test.each([
  ["https://store.test/a.mp4?x=%22", "https://store.test/a.mp4?x=%22"],
  ["uploads/a.mp4", `${settings.assetBaseUrl}/uploads/a.mp4`],
  ["/uploads/a.mp4", `${settings.assetBaseUrl}/uploads/a.mp4`],
  ["/media/videos/a.mp4", `${settings.assetBaseUrl}/videos/a.mp4`],
])("%s is loaded from %s", async (file, address) => {
  await show(file);
  expect(video()!.src).toBe(address);
});

test("a video plays when told to, and releases its source when it leaves the screen", async () => {
  await show("a.mp4");
  expect(log).toEqual(["pause"]);
  props.isPlay = true;
  await nextTick();
  props.isPlay = false;
  await nextTick();
  props.seek = 42;
  await nextTick();
  // The last "play" comes from the seek: the video was paused when `seek` became 42.
  expect([log, video()!.currentTime]).toEqual([["pause", "play", "pause", "play"], 42]);

  // Keep the element, because `video()` finds nothing once the cell has removed it.
  const left = video()!;
  // The cell's index is 2, so a current index of 3 takes it off the screen.
  props.current = 3;
  await nextTick();
  expect([video(), left.getAttribute("src"), log.slice(4)]).toEqual([null, null, ["pause", "load"]]);
});
