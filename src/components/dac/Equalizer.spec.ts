/*
 * Mounts the equalizer on a mocked `apiRequest` and adds presets through its popup, by way of DOM
 * events. `open` sets up a server that keeps added presets in a list and can refuse one path,
 * which shows what remains on screen when adding fails halfway. Timers are fake, and `settle` lets
 * replies and redrawing finish after each step.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type App, createApp } from "vue";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { type MessageKey, translate } from "@/locale";
import { apiRequest } from "@/request";
import Equalizer from "./Equalizer.vue";
import { dacModels } from "./models";

vi.mock("@/request");

let app: App;
const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const settle = () => vi.advanceTimersByTimeAsync(100);

/** The list of a server that has no presets yet, and refuses one path. */
async function open(refusedPath: string) {
  const presets: object[] = [];
  vi.useFakeTimers();
  vi.mocked(apiRequest).mockImplementation(async ({ url, data }) => {
    if (url === refusedPath) throw { code: 500 };
    // `push` returns the new length, so the first preset gets 1 as the reply's data, which is also
    // its id.
    if (url === "/eq/app/custom") return { data: presets.push({ id: 1, type: "custom", name: data!.presetName }) } as never;
    return { data: { presets } } as never;
  });
  app = createApp(Equalizer, { model: dacModels.qv5, modelId: "1" });
  app.provide(pageKey, new Page({ path: "test" }, {}, {})).mount(document.body.appendChild(document.createElement("div")));
  await settle();
}

afterEach(() => {
  app.unmount();
  document.body.replaceChildren();
  vi.useRealTimers();
});

// "nothing" matches no path, so that case refuses no request. With the active path refused, the
// preset already exists: the toast reports a failure, yet the popup has to close, or a second
// confirmation would add the preset twice.
test.each<[string, MessageKey, boolean]>([
  ["nothing", "other.addSuccess", true],
  ["/eq/app/active", "other.addFailedRetry", true],
  ["/eq/app/custom", "other.addFailedRetry", false],
])("adding a preset with %s refused: once it exists it is listed, and can't be confirmed again", async (refusedPath, text, exists) => {
  await open(refusedPath);
  find(".add")!.click();
  await settle();
  find("form")!.dispatchEvent(new Event("submit"));
  await settle();
  expect(toast.value?.text).toBe(translate(text));
  expect(Boolean(find("li.custom"))).toBe(exists);
  // A popup that is fading out is still in the document, but no longer counts as open.
  expect(Boolean(find("[role=dialog]:not(.centred-leave-active)"))).toBe(!exists);
});

test("a late answer leaves the popup that was opened anew for another name", async () => {
  await open("nothing");
  const popup = () => find("[role=dialog]:not(.centred-leave-active)");
  const field = () => popup()!.querySelector("input")!;
  let answer!: () => void;
  // Taken before the mock is replaced, so that the held-up request still ends in the same preset
  // list.
  const reply = vi.mocked(apiRequest).getMockImplementation()!;
  vi.mocked(apiRequest).mockImplementation(async (request) => {
    if (request.url === "/eq/app/custom") await new Promise<void>((resolve) => (answer = resolve));
    return reply(request);
  });
  find(".add")!.click();
  await settle();
  find("form")!.dispatchEvent(new Event("submit"));
  // Closes the popup while its request is still waiting for `answer`.
  popup()!.querySelector("button")!.click();
  await settle();
  find(".add")!.click();
  await settle();
  field().value = "Other";
  field().dispatchEvent(new Event("input"));
  answer();
  await settle();
  // The late reply lists the first preset but neither closes the new popup nor clears its field.
  expect([Boolean(find("li.custom")), field().value]).toEqual([true, "Other"]);
});
