/*
 * Gives store specs a plugin that never replies by itself: a method call is queued in `calls`, and
 * the spec replies later, by name, through `answer`. `useScriptedPlugin` registers the hooks that
 * set up fake timers, a new Pinia and that plugin before a test, and take them down afterwards.
 * `calls` and `lost` belong to the module, so the setup empties them in place.
 */
import { createPinia, disposePinia, getActivePinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, vi } from "vitest";
import { events } from "@/events";
import { dialogs, hideLoading, hideToast } from "@/kit/dialogs";
import type { PluginEvent } from "@/kit/headsetPlugin";
import { plugins } from "@/kit/plugins";
import { system } from "@/kit/system";
import { setLocale } from "@/locale";
import { storage } from "@/storage";

/** What the tests of the device stores share: fake time, and a plugin whose calls the test answers. */

/** The plugin's calls that haven't been answered yet. */
export const calls: { name: string; payload?: unknown; callback: (reply: unknown) => void }[] = [];
/** The codes of "deviceDisconnected". */
export const lost: number[] = [];

export const names = () => calls.map(({ name }) => name);
export const wait = vi.advanceTimersByTimeAsync;

/** Answers the oldest call of that name, and returns it. */
export function answer(name: string, event: PluginEvent | string = { success: true }) {
  expect(names()).toContain(name);
  // The call leaves the queue, so the next `answer` of that name reaches the following one: of a,
  // b, a, the first takes index 0, the second index 1 of what remains.
  const call = calls.splice(names().indexOf(name), 1)[0]!;
  call.callback(event);
  return call;
}

export function usePlatform(platform: "android" | "ios") {
  const current = system.use().info();
  system.install({ info: () => ({ ...current, platform }) });
}

export function useScriptedPlugin() {
  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    setActivePinia(createPinia());
    setLocale("en");
    usePlatform("android");
    storage.remove("user-id");
    calls.length = lost.length = 0;
    events.on("deviceDisconnected", (code) => lost.push(code));
    // The callback is popped before the payload is read, so a call with a callback alone records
    // an undefined payload.
    const record =
      (name: string) =>
      (...values: unknown[]) =>
        calls.push({ name, callback: values.pop() as () => void, payload: values[0] });
    // Symbols and names such as Vue's `__v_isRef` must read as undefined, or Vue would take the
    // proxy for a ref.
    plugins.install({ load: () => new Proxy({}, { get: (_, name) => (/^[a-z]/.test(String(name)) ? record(String(name)) : undefined) }) });
  });

  afterEach(async () => {
    // Walks a copy, so a dialog that leaves the list when answered can't make the loop skip one.
    for (const dialog of [...dialogs]) dialog.answer(false as never);
    await wait(0);
    disposePinia(getActivePinia()!);
    events.off("deviceDisconnected");
    hideLoading();
    hideToast();
    vi.useRealTimers();
  });
}
