/*
 * Checks how the carousel reads the speaker's echo and when it sends a command. `open` builds a
 * fake speaker that answers reads from fixed data and records everything else as a command, so
 * `sent` shows exactly what the page asked for.
 */
import { expect, test, vi } from "vitest";
import type { CarouselEcho } from "@api/speakerModules";
import type { MediaKind } from "@/kit/media";
import { apiRequest } from "@/request";
import { inPage } from "@/composables/testing";
import { useCarousel } from "./useCarousel";

vi.mock("@/request");

/** A speaker with three pictures. */
async function open(echo: CarouselEcho, kind: MediaKind = "image") {
  // `isOffline` makes commands fail; reads still work.
  const speaker = { isOffline: false, sent: [] as unknown[] };
  vi.mocked(apiRequest).mockImplementation(async ({ url, data }) => {
    if (url.includes("/presets/")) return { data: ["a", "b", "c"].map((presetKey) => ({ presetKey, url: `/${presetKey}.png` })) } as never;
    // System settings and the carousel share this address and differ by `type`. The brightness of
    // 150 lies above the scale on purpose and has to show as 100.
    if (url.includes("/module/")) return { data: data!.type === "SystemSetting" ? { brightness: 150 } : echo } as never;
    // Recorded ahead of the failure, so that refused commands count as sent.
    speaker.sent.push(data);
    if (speaker.isOffline) throw { code: 500 };
    return {} as never;
  });
  return { ...(await inPage({ id: "Q8" }, () => useCarousel(kind))), speaker };
}

// In the first case "x" is unknown and dropped, "a" lands at index 1, and "45" is added to the
// stops as a number. With no known key, all pictures show from index 0. An interval that isn't a
// number falls back to 60.
test.each<[CarouselEcho, string, number, number[], number]>([
  [{ listKey: ["c", "x", { key: "a" }], activeKey: "a", carouselInterval: "45" }, "ca", 1, [30, 45, 60, 120], 45],
  [{ listKey: ["x"], activeKey: "x", carouselInterval: 120 }, "abc", 0, [30, 60, 120], 120],
  [{ activeKey: "c", carouselInterval: "soon" }, "abc", 2, [30, 60, 120], 60],
])("the echo %j is shown, and nothing is sent", async (echo, keys, index, stops, seconds) => {
  const { imageList, currentIndex, intervalList, intervalIndex, brightnessPercent, speaker } = await open(echo);
  expect([imageList.value.map(({ presetKey }) => presetKey).join(""), currentIndex.value]).toEqual([keys, index]);
  expect([intervalList.value, intervalList.value[intervalIndex.value], brightnessPercent.value]).toEqual([stops, seconds, 100]);
  expect(speaker.sent).toEqual([]);
});

test("a video carousel without videos shows the pictures and still commands videos", async () => {
  const { commitActiveKey, speaker } = await open({}, "video");
  // The echo names no active key, so the first picture's "a" differs from it and is sent.
  await commitActiveKey();
  expect(speaker.sent).toEqual([{ deviceId: "Q8", type: "video", activeKey: "a" }]);
});

type Carousel = Awaited<ReturnType<typeof open>>;

// Each row drives one setting by a choice from 0 to 2, where 0 is the value that the speaker
// already has. The last column holds what choices 1 and 2 send.
test.each<[string, (carousel: Carousel, choice: number) => Promise<void>, unknown[]]>([
  ["activeKey", (carousel, choice) => ((carousel.currentIndex.value = choice), carousel.commitActiveKey()), ["b", "c"]],
  ["activeAnimation", (carousel, choice) => carousel.setPlayAnimation(["zoom", "fade", "slide"][choice]!), ["fade", "slide"]],
  ["carouselInterval", (carousel, choice) => carousel.commitInterval(choice), [60, 120]],
])("%s is sent when it differs from the speaker's, and again after a failure", async (field, choose, [second, third]) => {
  const carousel = await open({ activeKey: "a", activeAnimation: "zoom", carouselInterval: 30 });
  // Equal to the speaker's value, so nothing is sent.
  await choose(carousel, 0);
  carousel.speaker.isOffline = true;
  // Both fail, so neither counts as the speaker's value, and the next line sends choice 2 again.
  await Promise.all([choose(carousel, 1), choose(carousel, 2)]);
  await choose(carousel, 2);
  carousel.speaker.isOffline = false;
  // The first succeeds and the second matches it, so the pair sends one command. In all that makes
  // second, third, third, second.
  for (const choice of [1, 1]) await choose(carousel, choice);
  expect(carousel.speaker.sent).toEqual([second, third, third, second].map((value) => ({ deviceId: "Q8", type: "image", [field]: value })));
});
