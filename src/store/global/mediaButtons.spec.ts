/*
 * Checks how the store links a car's button module to the app's media keys, using a fake module
 * and handlers that record each key. A press travels as JSON text through the callback given to
 * `initialize`, and ends in `pressed`.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { onMediaKeys } from "@/kit/mediaSession";
import { type AvrcpModule, plugins } from "@/kit/plugins";
import { globalStore } from ".";

const pressed: string[] = [];
const note = (key: string) => () => void pressed.push(key);

beforeEach(() => {
  pressed.length = 0;
  setActivePinia(createPinia());
  onMediaKeys({ play: note("play"), pause: note("pause"), next: note("next"), previous: note("previous"), seek: note("seek") });
});

test("car mode hands the buttons of a car to the player until it is switched off", () => {
  let press: (text: string) => void = () => {};
  const module: AvrcpModule = { initialize: (answer) => (press = answer), release: vi.fn(), setLyric: () => {} };
  const load = vi.fn(() => module);
  plugins.install({ load });
  const store = globalStore();
  store.releaseAvrcp();
  store.setCarMode(true);
  // Switching on twice initialises again but keeps the module already loaded.
  store.setCarMode(true);
  expect(load).toHaveBeenCalledTimes(1);
  // The action is JSON inside a JSON reply, so it is parsed twice. "toggle" isn't a known action
  // and leaves no entry.
  for (const action of ["play", "toggle", "next", "previous", "pause"])
    press(JSON.stringify({ success: true, message: JSON.stringify({ action }) }));
  // This message is plain text; parsing it would throw, so a failed reply has to stop before that.
  press('{"success":false,"message":"no car"}');
  expect(pressed).toEqual(["play", "next", "previous", "pause"]);
  store.setCarMode(false);
  expect([store.avrcp, vi.mocked(module.release).mock.calls.length]).toEqual([null, 1]);
});

test("a phone without the module, or with a broken one, goes on without", () => {
  plugins.install({ load: () => undefined });
  const store = globalStore();
  store.setCarMode(true);
  store.setLyric("Nobody reads this");
  store.setAvrcp({
    initialize: () => {
      throw new Error("broken");
    },
    release: () => {},
    setLyric: () => {},
  });
  expect(() => store.initAvrcp()).not.toThrow();
});
