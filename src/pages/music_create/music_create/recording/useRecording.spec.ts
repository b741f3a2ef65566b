/*
 * Runs `useRecording` against a fake Android recorder and a fake clock, with the real store and
 * audio focus. Before each test, the composable starts in a fresh effect scope, as it would in a
 * page. A test taps the button, lets time pass and then looks at the store, the toast, the counter
 * or the fake microphone. Several cases are about an end that comes at an awkward moment, while an
 * answer is still on its way.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { type EffectScope, effectScope } from "vue";
import { addSoundSource, takeAudioFocus } from "@/kit/audioFocus";
import { hideToast, toast } from "@/kit/dialogs";
import type { MediaKeys } from "@/kit/mediaSession";
import { permissions } from "@/kit/permissions";
import { type RecordPlugin, plugins } from "@/kit/plugins";
import { translate } from "@/locale";
import { musicCreateStore } from "@/store/creation";
import { useRecording } from "./useRecording";

vi.mock("@/kit/system", () => ({ isAndroid: () => true, systemInfo: () => ({ language: "en" }) }));
/**
 * Vitest lifts `vi.mock` above the imports, so an object that its factory uses has to be hoisted
 * too.
 */
const mediaKeys = vi.hoisted((): Partial<MediaKeys> => ({}));
vi.mock("@/kit/mediaSession", () => ({ onMediaKeys: (keys: MediaKeys) => Object.assign(mediaKeys, keys), showTrack: vi.fn() }));

/** In ms. */
const answerDelay = 100;
let isMicrophoneOn: boolean;
let stopAnswer: string;
const plugin: RecordPlugin = {
  startRecording(_, started) {
    isMicrophoneOn = true;
    setTimeout(started, answerDelay);
  },
  stopRecording(_, answer) {
    isMicrophoneOn = false;
    // `stopAnswer` is read when the timer fires, so a test can still change it after the stop.
    setTimeout(() => answer(stopAnswer), answerDelay);
  },
};
plugins.install({ load: () => plugin });

let scope: EffectScope;
let recorder: ReturnType<typeof useRecording>;
let store: ReturnType<typeof musicCreateStore>;
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/**
 * Lets the plugin's answer arrive and then `thenWait` ms more pass. A negative wait ends before
 * the answer: -50 passes only 50 of the 100 ms.
 */
async function tap(thenWait = 0) {
  recorder.toggle();
  await pass(answerDelay + thenWait);
}

beforeEach(() => {
  // Month 11 is December, and the first test's 6.2 s up to the file stay within 23:59, which its
  // title needs.
  vi.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59) });
  setActivePinia(createPinia());
  permissions.install({ request: async () => 1, openSettings: vi.fn() });
  isMicrophoneOn = false;
  stopAnswer = '{"filePath":"/clip.m4a"}';
  store = musicCreateStore();
  scope = effectScope();
  recorder = scope.run(useRecording)!;
});
afterEach(() => scope.stop());

test("a recording can end from its sixth second on, and the next one drops it with its upload", async () => {
  await tap(5000);
  // The counter stands at 5, so this tap is refused. The 1000 ms that it waits bring the counter
  // to 6, and the next tap ends the recording.
  await tap(900);
  expect([toast.value?.text, recorder.isRecord.value]).toEqual([translate("other.durationLessThan6s"), true]);
  await tap();
  expect(store.audioInfo).toEqual({ filePath: "/clip.m4a", endTime: 6, title: "202612312359" });

  store.continueClipUrl = "/uploads/clip.m4a";
  await tap(1000);
  expect([store.audioInfo, store.continueClipUrl, recorder.seconds.value]).toEqual([null, "", 1]);
});

test.each<[string, () => Promise<unknown>]>([
  ["an exit before the recorder has started", () => tap(-answerDelay / 2).then(recorder.discard)],
  ["an exit while it records", () => tap(7000).then(recorder.discard)],
  ["an exit before the stop is answered", () => tap(7000).then(recorder.toggle).then(recorder.discard)],
  ["leaving the page", () => tap(7000).then(() => scope.stop())],
  ["another sound in the first seconds", () => tap(2000).then(() => takeAudioFocus({ isPlaying: () => true, pause() {}, keys: {} }))],
  [
    "a stop answer that isn't JSON",
    () =>
      tap(7000)
        .then(recorder.toggle)
        .then(() => (stopAnswer = "failed")),
  ],
])("%s leaves no recording, counter or open microphone", async (_, happen) => {
  await happen();
  await pass(3000);
  expect([store.audioInfo, recorder.isRecord.value, recorder.seconds.value, isMicrophoneOn]).toEqual([null, false, 0, false]);
});

test("a recorder that fails says so, unless the user has left", async () => {
  hideToast();
  vi.spyOn(plugin, "startRecording").mockImplementationOnce(() => {
    throw new Error("No microphone");
  });
  await tap();
  expect([toast.value?.text, recorder.isRecord.value]).toEqual([translate("music.recordingFailedRetry"), false]);

  hideToast();
  // An answer without a path counts as a failure too.
  stopAnswer = "{}";
  await tap(7000);
  await tap();
  expect(toast.value?.text).toBe(translate("music.recordingFailedRetry"));

  hideToast();
  await tap(7000);
  // The stop is under way when the user leaves, so its empty answer must not bring up a toast.
  recorder.toggle();
  recorder.discard();
  await pass(1000);
  expect(toast.value).toBeNull();
});

test("nothing is recorded without the permission", async () => {
  permissions.install({ request: async () => 0, openSettings: vi.fn() });
  await tap();
  expect([recorder.isRecord.value, isMicrophoneOn]).toEqual([false, false]);
});

test("recording pauses the music, which has the media keys again afterwards", async () => {
  const music = { isPlaying: () => true, pause: vi.fn(), keys: { play: vi.fn() } };
  onTestFinished(addSoundSource(music));
  takeAudioFocus(music);

  await tap(6000);
  mediaKeys.play!();
  expect(music.pause).toHaveBeenCalled();
  expect(music.keys.play).not.toHaveBeenCalled();

  // The keys go back to the music once the recording ends.
  await tap();
  mediaKeys.play!();
  expect(music.keys.play).toHaveBeenCalledOnce();
});
