import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, nextTick } from "vue";
import DialogLayer from "./DialogLayer.vue";
import { dialogs, showActionSheet, showModal } from "./dialogs";

let app: App;
const errors = vi.fn();

beforeEach(() => {
  app = createApp(DialogLayer);
  app.config.errorHandler = errors;
  app.mount(document.body.appendChild(document.createElement("div")));
});
afterEach(() => {
  app.unmount();
  dialogs.length = 0;
});

test.each([
  ["modal", () => showModal({ content: "Sure?" }), ".confirm", true],
  ["action sheet", () => showActionSheet({ items: ["One"] }), "[role=menuitem]", 0],
])("a double tap on a %s answers it once, and not the one that waits", async (_kind, ask, selector, answer) => {
  const first = ask();
  void ask();
  for (const waiting of [1, 0]) {
    await nextTick();
    const button = [...document.querySelectorAll<HTMLElement>(selector)].find((button) => !button.closest(".dialog-leave-active"))!;
    button.click();
    await nextTick();
    button.click();
    expect(dialogs).toHaveLength(waiting);
  }
  expect(await first).toBe(answer);
  expect(errors).not.toHaveBeenCalled();
});
