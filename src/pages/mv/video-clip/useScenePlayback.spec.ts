/*
 * Plays three scenes of 5 s each on a stubbed audio element, without sound. `reach` stands in for
 * the running song: it sets the element's time and fires the event that moves the scenes on. Fake
 * timers hold the clock still, so two picks in a row fall within the 200 ms.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { effectScope, nextTick } from "vue";
import type { MvStoryboard } from "@api/mvDrafts";
import { useScenePlayback } from "./useScenePlayback";

const list = [0, 5, 10].map((startTime) => ({ time: { startTime, endTime: startTime + 5 } }));
const storyboard = { list, selectSong: { fileUrl: "song.mp3" } } as MvStoryboard;

let audio: HTMLAudioElement;
let playback: ReturnType<typeof useScenePlayback>;

function reach(seconds: number) {
  audio.currentTime = seconds;
  audio.dispatchEvent(new Event("timeupdate"));
  return [playback.current.value, playback.position.value];
}

beforeEach(() => {
  vi.useFakeTimers();
  audio = Object.assign(document.createElement("audio"), { play: async () => undefined, pause() {}, load() {} });
  // Called with `new`, which an arrow function doesn't allow; the object that it returns becomes
  // the result.
  vi.stubGlobal("Audio", function () {
    return audio;
  });
  const scope = effectScope();
  playback = scope.run(() => useScenePlayback(() => storyboard))!;
  return () => scope.stop();
});

test("the scenes follow the song forward only, and the time stops at the last scene's end", () => {
  // 4.99 lies in scene 0 again, but scene 1 stays; 16 is past the end, so the position is held at
  // 15.
  expect([4.9, 5, 4.99, 16].map(reach)).toEqual([
    [0, 4.9],
    [1, 5],
    [1, 4.99],
    [2, 15],
  ]);
});

test("picking a scene moves the song to its start, but not twice within 200 ms", () => {
  reach(12);
  playback.changeCurrent(1);
  playback.changeCurrent(0);
  expect([playback.current.value, audio.currentTime]).toEqual([1, 5]);
});

test.each([
  ["the first scene", undefined, [0, 0]],
  ["a scene that was picked since", 1, [1, 5]],
])("after the song's end, play starts at %s", async (_, picked, expected) => {
  reach(15);
  audio.dispatchEvent(new Event("ended"));
  if (picked) playback.changeCurrent(picked);
  playback.changeAudioPlay();
  await nextTick();
  expect([playback.current.value, audio.currentTime]).toEqual(expected);
});
