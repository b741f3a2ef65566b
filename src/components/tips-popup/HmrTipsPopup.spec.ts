/*
 * Mounts the popup in the document's body, opens it through its exposed method and checks what the
 * footer buttons do to the dialog. Each test calls the helper that fills the shared app and popup
 * variables. The cleanup unmounts the app and empties the body, because the queries search the
 * whole document and would otherwise find an earlier popup.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type App, createApp, h, nextTick, ref } from "vue";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import HmrTipsPopup from "./HmrTipsPopup.vue";

type Popup = InstanceType<typeof HmrTipsPopup>;

let app: App;
const popup = ref<Popup>();
const buttons = () => [...document.querySelectorAll<HTMLElement>("footer button")];
/**
 * A closing dialog can stay in the document while its leave transition runs, so one with that
 * class counts as closed.
 */
const isOpen = () => Boolean(document.querySelector("[role=dialog]:not(.centred-leave-active)"));

async function open(props: Popup["$props"]) {
  app = createApp(() => h(HmrTipsPopup, { ref: popup, cancelText: "No", confirmText: "Yes", ...props }));
  app.provide(pageKey, new Page({ path: "test" }, {}, {})).mount(document.body.appendChild(document.createElement("div")));
  popup.value!.open();
  await nextTick();
}

afterEach(() => {
  app.unmount();
  document.body.replaceChildren();
});

test("confirming reports the input and leaves the popup open; cancelling closes it and keeps the input", async () => {
  const onConfirm = vi.fn();
  await open({ contentType: "input", onConfirm });
  const input = document.querySelector("input")!;
  input.value = "Kitchen";
  // Setting the value from a script fires no event, so the popup learns of the text only through
  // this one.
  input.dispatchEvent(new Event("input"));
  buttons()[1]!.click();
  await nextTick();
  expect(isOpen()).toBe(true);

  buttons()[0]!.click();
  await nextTick();
  expect(isOpen()).toBe(false);
  // Compared after the cancelling, so it also shows that cancelling reports nothing.
  expect(onConfirm.mock.calls).toEqual([["Kitchen"]]);

  popup.value!.open();
  await nextTick();
  expect(document.querySelector("input")!.value).toBe("Kitchen");
});

test("a notice has its text and one button", async () => {
  await open({ content: "Done", showCancel: false });
  expect(document.querySelector("p")!.textContent).toBe("Done");
  expect(buttons().map((button) => button.textContent)).toEqual(["Yes"]);
});
