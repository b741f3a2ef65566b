/*
 * Mounts the dialog layer anew for each test, over dialog, mask and toast state that belongs to
 * the module and outlives the app. The first test clicks the rendered buttons; the others call the
 * functions and read `loading` directly.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, nextTick } from "vue";
import DialogLayer from "./DialogLayer.vue";
import {
  dialogs,
  dismissDialog,
  hideLoading,
  loading,
  showActionSheet,
  showLoading,
  showModal,
  showToast,
  unlessDismissed,
  withLoading,
} from "./dialogs";

let app: App;
const errors = vi.fn();

beforeEach(() => {
  app = createApp(DialogLayer);
  app.config.errorHandler = errors;
  app.mount(document.body.appendChild(document.createElement("div")));
});
afterEach(() => {
  app.unmount();
  // A dialog left unanswered by a failed test would otherwise stand in front of the next test's.
  dialogs.length = 0;
});

test.each([
  ["modal", () => showModal({ content: "Sure?" }), ".confirm", true],
  ["action sheet", () => showActionSheet({ items: ["One"] }), "[role=menuitem]", 0],
])("a double tap on a %s answers it once, and not the one that waits", async (_kind, ask, selector, answer) => {
  const first = ask();
  void ask();
  // The first round answers the first dialog and leaves one waiting, the second round leaves none.
  // The second click of each round must not change the count.
  for (const waiting of [1, 0]) {
    await nextTick();
    // An answered dialog stays in the document while it fades out, so its button has to be passed
    // over.
    const button = [...document.querySelectorAll<HTMLElement>(selector)].find((button) => !button.closest(".dialog-leave-active"))!;
    button.click();
    await nextTick();
    button.click();
    expect(dialogs).toHaveLength(waiting);
  }
  expect(await first).toBe(answer);
  expect(errors).not.toHaveBeenCalled();
});

test("a back press ends the loading mask, and the work behind it learns that it isn't wanted any more", async () => {
  let answer!: (text: string) => void;
  const check = new Promise<string>((resolve) => (answer = resolve));
  // Both pieces of work share one back press. The second call replaces the mask of the first, and
  // the dismissal count tells both.
  const dropped = unlessDismissed("Checking", () => check);
  const work = withLoading("Checking", async (isWanted) => [isWanted(), await check, isWanted()]);
  expect(loading.value).toEqual({ text: "Checking" });
  expect(dismissDialog()).toBe(true);
  expect(loading.value).toBeNull();
  expect(dismissDialog()).toBe(false);
  expect(await dropped).toBeUndefined();
  // Shown before the old work ends, which may hide only the mask that it put up itself.
  showLoading("Another");
  answer("late");
  expect(await work).toEqual([true, "late", false]);
  expect(loading.value, "the mask of other work stays").toEqual({ text: "Another" });
  hideLoading();
});

test("without a back press, the mask ends with its work, a toast, or a minute of silence", async () => {
  await expect(withLoading("", () => Promise.reject(new Error("lost")))).rejects.toThrow("lost");
  expect(loading.value).toBeNull();
  showLoading();
  showToast("Done");
  expect(loading.value).toBeNull();
  vi.useFakeTimers();
  // The two steps take 118 seconds together, so the mask survives only if each call starts the
  // minute again.
  for (const step of ["1 of 2", "2 of 2"]) {
    showLoading(step);
    vi.advanceTimersByTime(59_000);
    expect(loading.value).toEqual({ text: step });
  }
  vi.advanceTimersByTime(1000);
  expect(loading.value).toBeNull();
  vi.useRealTimers();
});
