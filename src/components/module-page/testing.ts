/*
 * Mounts a module page in a test on top of a mocked request layer, and finds and taps its controls
 * by accessible name. Requests for presets and module state are answered from what the test passes
 * in, while commands wait in a queue until `answer` settles the oldest one. Fake timers run from
 * the opening until the test finishes, when the page, toast, DOM and timers are cleaned up.
 */
import { createPinia, setActivePinia } from "pinia";
import { onTestFinished, vi } from "vitest";
import { type Component, createApp } from "vue";
import type { ModuleType, Modules, SpeakerPreset } from "@api/speakerModules";
import { settle } from "@/composables/testing";
import { hideToast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { apiRequest } from "@/request";

export const presetsOf = (...keys: string[]) => keys.map((key) => ({ presetKey: key, name: key, url: `/${key}.png` }));

/**
 * An `aria-label` wins over the text. An unknown name yields undefined despite the type, so `tap`
 * then throws at `click`.
 */
export const control = (name: string) =>
  [...document.querySelectorAll("button")].find((button) => (button.getAttribute("aria-label") ?? button.textContent.trim()) === name)!;

/**
 * Each name is looked up only after the tap before it has settled, so a later target may be a
 * button that an earlier tap brings up.
 */
export async function tap(...targets: (string | HTMLElement)[]) {
  for (const target of targets) {
    (typeof target === "string" ? control(target) : target).click();
    await settle();
  }
}

export const toggle = () => tap(document.querySelector<HTMLElement>("[role=switch]")!);

export const namesOf = (selector: string) =>
  [...document.querySelectorAll(selector)].map((element) => element.getAttribute("aria-label") ?? element.textContent.trim());

export const checkedNames = () => namesOf("[role=radio][aria-checked=true]");

type Echoes = { [Type in ModuleType]?: Modules[Type] | Promise<Modules[Type]> };

/** Opens a speaker's page, in a test that mocks "@/request". Each command stays unanswered until the test answers it. */
export async function openModulePage(page: Component, echoes: Echoes, presets: SpeakerPreset[] = []) {
  /** The commands' bodies, without the speaker's id. */
  const sent: object[] = [];
  const unanswered: ((ok: boolean) => void)[] = [];
  vi.useFakeTimers();
  vi.mocked(apiRequest).mockImplementation(async ({ url, data }) => {
    const { deviceId: _, ...fields } = data ?? {};
    if (url.startsWith("/device/presets")) return { data: presets } as never;
    // Awaiting the echo lets a test pass a promise and so decide when a module's state arrives.
    if (url === "/device/module/request") return { data: await echoes[fields.type as ModuleType] } as never;
    sent.push(fields);
    return new Promise((resolve, reject) => unanswered.push((ok) => (ok ? resolve({} as never) : reject({ msg: "Refused" }))));
  });

  const pinia = createPinia();
  setActivePinia(pinia);
  const app = createApp(page).use(pinia);
  const frame = new Page({ path: "test" }, { id: "Q8" }, {});
  app.provide(pageKey, frame).mount(document.body.appendChild(document.createElement("div")));
  async function show() {
    // The hooks are registered while the page mounts, so this must run after `mount`.
    for (const handler of frame.hooks.show) handler();
    await settle();
  }
  let isOpen = true;
  function close() {
    // A test may have closed the page itself, and the clean-up must not unmount it twice.
    if (isOpen) app.unmount();
    isOpen = false;
  }
  onTestFinished(() => {
    close();
    hideToast();
    document.body.replaceChildren();
    vi.useRealTimers();
  });
  await show();

  /** Answers the oldest unanswered command. */
  async function answer(outcome: "accept" | "refuse") {
    unanswered.shift()!(outcome === "accept");
    await settle();
  }
  return { sent, answer, close, comeBack: show };
}
