/*
 * Runs the EQ screen with fake timers, a mocked request function and an adapter that only records
 * gains. The mock notes each request that it lets through in `server`, and the adapter notes each
 * gain in `device`, so a test can compare what both sides got and in which order. Opening the
 * screen empties `server` but not `device`, which is why the expected device lists mostly begin
 * with the 1 of the preset that was active on loading.
 */
import { delay } from "es-toolkit";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { shallowRef } from "vue";
import { toast } from "@/kit/dialogs";
import { apiRequest } from "@/request";
import { deviceEqModeOf } from "@/services/eq/presets";
import type { EqDeviceAdapter } from "./adapter";
import { useEqScreen } from "./useEqScreen";

vi.mock("@/request");

/** One band, so that a curve is one number. */
const init = {
  spec: { bandCount: 1 },
  presets: [
    { id: 1, type: "custom", gains: [1] },
    { id: 2, type: "custom", gains: [2] },
    { id: 3, type: "official", gains: [3] },
    { id: 4, type: "official", deviceMode: 4 },
  ],
  active: { sourceType: 3, refId: 1 },
};

/** The writes that the server has taken, and the curves that the device has. */
let server: string[];
let device: number[];
/** What happens to the next writes, in order: a delay in ms, or a refusal. */
let fates: (number | object)[];

/**
 * Even a wait of 0 ms lets promises that are already resolved run their callbacks.
 */
const wait = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers();
  [server, device, fates] = [[], [], []];
  vi.mocked(apiRequest).mockImplementation(async ({ method, url, data }) => {
    // Loads take no fate, so the list applies to writes alone.
    const fate = method === "get" ? undefined : fates.shift();
    // Thrown before the request is noted, so `server` holds no refused write. A delayed one is
    // noted only when its delay ends, which makes the list show the order of completion.
    if (typeof fate === "object") throw fate;
    if (fate) await delay(fate);
    // Gives entries such as "put 1 4" for a saved gain of 4, or "post active 2" for a selection.
    server.push(`${method} ${url.split("/").at(-1)} ${data?.gains ?? data?.refId ?? ""}`.trim());
    return { data: method === "get" ? init : 9 } as never;
  });
});
// The write queue is shared by all screens, so saves and delays left over from one test must end
// before the next one begins.
afterEach(() => vi.runAllTimersAsync());

async function openScreen(members: Partial<EqDeviceAdapter> = {}) {
  const send = (gains: number[]) => device.push(...gains);
  const adapter: EqDeviceAdapter = { defaultShowDb: true, syncToDevice: (_, gains) => send(gains), syncCustomGains: send, ...members };
  const screen = useEqScreen(adapter);
  await wait();
  server = [];
  // Finds a preset by its position, which works because the ids in `init` run from 1 in list
  // order.
  return { ...screen, leave: screen.flushSave, preset: (id: number) => screen.presetList.value[id - 1]! };
}

// 4 is saved at once and opens the window, 5 is replaced by 6, and 6 is saved at 800 ms. That save
// opens a second window, so -1 has to wait until 1600 ms.
test("every edit reaches the device at once, and the server at most once in 800 ms", async () => {
  const { edit } = await openScreen();
  for (const gain of [4, 5, 6]) edit([gain]);
  await wait(799);
  expect([device, server]).toEqual([[1, 4, 5, 6], ["put 1 4"]]);
  await wait(1);
  edit([-1]);
  await wait(799);
  expect(server).toEqual(["put 1 4", "put 1 6"]);
  await wait(1);
  expect(server.at(-1)).toBe("put 1 -1");
});

type Screen = Awaited<ReturnType<typeof openScreen>>;

// Each case starts with 4 saved and 5 still waiting for the window's end. The last check, 2000 ms
// later, proves that no timer sends a dropped save or repeats a sent one.
test.each<[string, (screen: Screen) => unknown, string[]]>([
  ["leaving sends it", ({ leave }) => leave(), ["put 1 5"]],
  ["a reset drops it", ({ reset }) => reset(), ["put 1 0"]],
  ["a delete drops it", ({ deletePreset, preset }) => deletePreset(preset(1)), ["delete 1", "post active 3"]],
  [
    "an edit of another preset sends it first",
    ({ select, preset, edit }) => select(preset(2)).then(() => edit([6])),
    ["post active 2", "put 1 5", "put 2 6"],
  ],
])("a pending save: %s", async (_name, act, writes) => {
  const screen = await openScreen();
  screen.edit([4]);
  screen.edit([5]);
  await act(screen);
  screen.leave();
  await wait();
  expect(server).toEqual(["put 1 4", ...writes]);
  await wait(2000);
  expect(server).toHaveLength(writes.length + 1);
});

// The save of 4 takes 6000 ms. The reset queues behind it, and the second screen's load waits for
// both, so it can't read the curve from before the reset.
test("a slow save can't overtake a reset, nor the next visit's load", async () => {
  const { edit, reset, leave } = await openScreen();
  fates = [6000];
  edit([4]);
  reset();
  leave();
  await openScreen();
  await wait(6000);
  expect(server).toEqual(["put 1 4", "put 1 0", "get init"]);
});

// The first tap's request is already running and can't be recalled. In the second case the tap on
// 2 is still queued when the tap on 1 replaces it, so the server never sees it. The device gets
// only the last choice.
test.each([
  [[3, 2], 2, ["post active 3", "post active 2"]],
  [[3, 2, 1], 1, ["post active 3", "post active 1"]],
])("of the quick taps %j the last one decides", async (taps, gain, writes) => {
  const { select, preset, gains } = await openScreen();
  fates = [500];
  for (const id of taps) void select(preset(id));
  await wait(500);
  expect([gains.value, device, server]).toEqual([[gain], [1, gain], writes]);
});

// A refused selection or save still leaves the chosen curve on the device, as the 3 and the 4
// show. A refused delete or addition leaves the list at four presets.
test.each<[string, object, (screen: Screen) => unknown, string, number[]]>([
  ["selection", {}, ({ select, preset }) => select(preset(3)), "Failed to switch preset", [1, 3]],
  ["save", {}, ({ edit }) => edit([4]), "Save failed. Please try again.", [1, 4]],
  ["delete", {}, ({ deletePreset, preset }) => deletePreset(preset(1)), "Failed to delete, please try again", [1]],
  ["fourth preset", { message: "MAX_CUSTOM_LIMIT" }, ({ addCustom }) => addCustom("A"), "You can add up to 3 custom presets", [1]],
])("a refused %s is reported", async (_name, refusal, act, text, sent) => {
  const screen = await openScreen();
  fates = [refusal];
  await act(screen);
  await wait();
  expect([toast.value?.text, device, screen.presetList.value.length]).toEqual([text, sent, 4]);
});

test("the curve can't be dragged while the tap on another preset is unanswered", async () => {
  const { select, preset, isEqEditable } = await openScreen();
  fates = [500];
  void select(preset(2));
  // Checked without waiting: the lock has to hold from the tap itself, not from the server's
  // answer.
  expect(isEqEditable.value).toBe(false);
  await wait(500);
  expect(isEqEditable.value).toBe(true);
});

// The adapter has `getModelId` but gets no id from it. An adapter without that member would count
// as the player and load.
test("a device without a model id gets neither the player's presets nor a curve", async () => {
  const { status } = await openScreen({ getModelId: () => undefined });
  expect([status.value, device, toast.value?.text]).toEqual(["failed", [], "Failed to load presets"]);
});

// Mode 4 selects preset 4 and sends nothing back. Mode 11 keeps preset 2 and sends its gain again.
// Neither adds a write to the server, since the report isn't the user's choice.
test.each([
  ["a built-in mode moves the screen", 4, 4, []],
  ["a custom curve is replaced by the one on screen", 11, 2, [2]],
])("when the device reports its EQ, %s", async (_name, mode, shown, sent) => {
  const report = shallowRef<{ mode: number }>();
  const { select, preset, currentPreset } = await openScreen({
    getDeviceEqMode: () => report.value?.mode ?? 0,
    lastEqReport: () => report.value,
    findPresetByDeviceMode: (presets, wanted) => presets.find((candidate) => deviceEqModeOf(candidate) === wanted),
  });
  await select(preset(2));
  device = [];
  report.value = { mode };
  await wait();
  expect([currentPreset.value?.id, device, server]).toEqual([shown, sent, ["post active 2"]]);
});
