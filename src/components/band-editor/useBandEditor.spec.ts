/*
 * Drives the band editor without a component: `open` runs it in an effect scope with a mocked DAC,
 * while a mocked `apiRequest` answers reads from `init` and records writes in `server`. A write is
 * recorded only after its delay, so `server` shows the order of arrival, not of sending. Time is
 * fake and moves on only when a test or the cleanup advances it.
 */
import { delay } from "es-toolkit";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { dialogs, hideToast, toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { useBandEditor } from "./useBandEditor";

vi.mock("@/request");

const init = {
  spec: { bandCount: 1 },
  presets: [
    { id: 1, type: "official", templateKey: "pop", gains: [1] },
    { id: 1, type: "custom", name: "Mine", gains: [2], freqs: [100], qvalues: [1.5], filters: ["LS"] },
  ],
};
/**
 * Both presets have id 1, so the source type has to pick out the custom one.
 */
const custom = { modelId: "7", sourceType: "3", refId: "1" };

/** The writes that the server has taken, and how long the next ones take, in ms. */
let server: { method?: string; data?: Record<string, unknown> }[];
let delays: number[];
const wait = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

async function open(query: object) {
  const device = { isReady: vi.fn(() => true), updateDevice: vi.fn(), saveToFlash: vi.fn(async () => true) };
  // Stopping this scope stands for leaving the page.
  const page = effectScope();
  const editor = page.run(() => useBandEditor(device, query))!;
  // Even 0 ms lets pending promises settle, so the preset has loaded by now unless an earlier
  // write holds it up.
  await wait();
  return { device, editor, page };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockReturnValue();
  [server, delays] = [[], []];
  vi.mocked(apiRequest).mockImplementation(async ({ method, data }) => {
    if (method === "get") return { data: init } as never;
    // Each write takes one delay off the list; once the list is empty, writes arrive at once.
    if (delays.length > 0) await delay(delays.shift()!);
    server.push({ method, data });
    return {} as never;
  });
});

afterEach(async () => {
  // Lets slow writes run out while time is still fake, so that none lands in the next test's
  // `server`.
  await vi.runAllTimersAsync();
  hideToast();
  dialogs.length = 0;
  vi.useRealTimers();
});

test("an official preset, found by its key, is played and saved but never changed", async () => {
  const { device, editor } = await open({ modelId: "7", sourceType: "3", key: "pop" });
  editor.edit(0, { gain: 5 });
  await editor.save();
  const bands = [{ freq: 1000, gain: 1, q: 0.75, filter: "PK" }];
  // The one call comes from loading: an edit of an official preset returns before it reaches the
  // DAC.
  expect(device.updateDevice.mock.calls).toEqual([[bands]]);
  expect(device.saveToFlash).toHaveBeenCalledWith(bands);
  // The source type is that of the preset found by its key, not the 3 in the query.
  expect(server).toEqual([{ method: "post", data: { modelId: 7, sourceType: 1, refId: 1 } }]);
});

test("a slow edit can't overwrite a newer one, and the next visit waits for both", async () => {
  const { editor } = await open(custom);
  // Holds up only the first edit. If both were sent side by side, the second would arrive first
  // and the first would then bring back the old q of 1.5.
  delays = [3000];
  editor.edit(0, { gain: 5 });
  editor.edit(0, { q: 2 });
  const next = await open(custom);
  expect(next.editor.status.value).toBe("loading");
  await wait(4000);
  expect(server.at(-1)!.data).toEqual({ modelId: 7, presetName: "Mine", gains: [5], freqs: [100], qvalues: [2], filters: ["LS"] });
  expect(next.editor.status.value).toBe("ready");
});

test.each([false, true])("the last edit reaches the server when the page closes at once (saved first: %s)", async (saves) => {
  const { editor, page } = await open(custom);
  editor.edit(0, { gain: 5 });
  editor.edit(0, { gain: 6 });
  if (saves) void editor.save();
  // No time has passed since the edits, so a write that still waits its turn has to outlive the
  // scope.
  page.stop();
  await wait(100);
  expect(server.at(-1)).toMatchObject({ method: "put", data: { gains: [6] } });
});

test("a save that still waits when the user changes isn't sent for the next one", async () => {
  storage.set("user-id", 1);
  const { editor } = await open(custom);
  // The two writes of the first save use up these delays. Those of the second would then arrive at
  // once, well within the 4000 ms below, if they were still sent.
  delays = [3000, 3000];
  await editor.save();
  await wait(100);
  await editor.save();
  storage.set("user-id", 2);
  await wait(4000);
  expect(server.map(({ method }) => method)).toEqual(["post", "put"]);
});

test.each([{ key: "pop" }, { ...custom, refId: "9" }])("without a preset (%j) saving sends nothing", async (query) => {
  const { device, editor } = await open(query);
  expect(toast.value?.text).toBe(translate("other.loadPresetFailed"));
  // Clears the toast of the failed load, so that the next one can only come from `save`.
  hideToast();
  await editor.save();
  expect(toast.value?.text).toBe(translate("other.loadPresetFailed"));
  expect([server, device.updateDevice.mock.calls, device.saveToFlash.mock.calls]).toEqual([[], [], []]);
});

test.each<[string, () => Promise<boolean>, MessageKey | undefined]>([
  ["stored", async () => true, "other.saveToDevice"],
  ["failed", () => Promise.reject({ code: -5 }), "other.saveProcessError"],
  ["left open", async () => false, undefined],
])("a save that the DAC has %s", async (_, outcome, text) => {
  const { device, editor } = await open(custom);
  device.saveToFlash.mockImplementation(outcome);
  await editor.save();
  // When the outcome is unknown, `text` is undefined and no toast may show, neither success nor
  // failure.
  expect(toast.value?.text).toBe(text && translate(text));
});

test("without a DAC, a save reaches only the server and says so", async () => {
  const { device, editor } = await open(custom);
  device.isReady.mockReturnValue(false);
  await editor.save();
  await wait(100);
  expect(server.map(({ method }) => method).toSorted()).toEqual(["post", "put"]);
  expect(device.saveToFlash).not.toHaveBeenCalled();
  expect(dialogs).toMatchObject([{ options: { content: translate("other.saveProcessError") } }]);
});
