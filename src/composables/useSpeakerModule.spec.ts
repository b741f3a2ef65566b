/*
 * Runs `useSpeakerModule` with the network, the page hooks and the opening of pages replaced,
 * while the store, the dialogs and the speaker's request functions stay real. Each call of
 * `apiRequest` waits in `requests` until `answer` or `fail` settles it by index, so a test decides
 * which reply comes first. `open` starts a page, which loads at once if it has a speaker, and
 * `comeBack` stands for a return to it.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { hideToast, loading, toast } from "@/kit/dialogs";
import { openPage } from "@/kit/pages";
import { onPageReturn, usePage } from "@/kit/usePage";
import { translate } from "@/locale";
import { apiRequest } from "@/request";
import { audioStore } from "@/store/audio";
import { settle } from "./testing";
import { useSpeakerModule } from "./useSpeakerModule";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
// The automatic mock makes `onPageReturn` a recorder, from which `comeBack` takes the callback of
// the newest page.
vi.mock("@/kit/usePage");
vi.mock("@/kit/pages", async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));

/** The requests so far: an echo by its module, any other by its path. */
let requests: { name: unknown; resolve(reply: never): void; reject(reason: unknown): void }[] = [];
const asked = () => requests.map(({ name }) => name);
const answer = (index: number, data: object) => (requests[index]!.resolve({ data } as never), settle());
const fail = (index: number) => (requests[index]!.reject({ msg: "Offline" }), settle());
const comeBack = () => vi.mocked(onPageReturn).mock.lastCall![0]();

function open(options: Partial<Parameters<typeof useSpeakerModule>[0]> = {}, query: object = { id: "A" }) {
  vi.mocked(usePage).mockReturnValue({ query } as never);
  const applyEcho = vi.fn();
  const speaker = useSpeakerModule({ tag: "test", module: "clock", applyEcho, ...options });
  return { ...speaker, applyEcho };
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
  setActivePinia(createPinia());
  // The toast is kept outside the Pinia store, so a fresh store alone wouldn't remove one left by
  // an earlier test.
  hideToast();
  requests = [];
  vi.mocked(apiRequest).mockImplementation(
    ({ url, data }) =>
      new Promise((resolve, reject) => requests.push({ name: url.includes("module") ? data?.type : url, resolve, reject })),
  );
});
afterEach(() => vi.useRealTimers());

test("with presets the mask ends with them, and a return to the page makes the earlier echo stale", async () => {
  const applySystemSetting = vi.fn();
  const { applyEcho } = open({ presets: { type: "clock", apply: () => {} }, applySystemSetting });
  expect(loading.value).not.toBeNull();
  await answer(0, []);
  expect(loading.value).toBeNull();

  comeBack();
  // Applying these presets sends request 3, the newer echo, so the reply to request 1 is ignored.
  // Request 3 then fails without a toast, and "SystemSetting" is still read after it.
  await answer(2, []);
  await answer(1, { activeKey: "stale" });
  await fail(3);
  await answer(4, { volume: 0.5 });
  expect(asked()).toEqual(["/device/presets/A", "clock", "/device/presets/A", "clock", "SystemSetting"]);
  expect(applyEcho).not.toHaveBeenCalled();
  expect(applySystemSetting).toHaveBeenCalledExactlyOnceWith({ volume: 0.5 });
  expect(toast.value).toBeNull();
});

test("without presets the mask lasts until the echo has failed, and one load runs at a time", async () => {
  const onEchoFailure = vi.fn();
  const { loadFailed } = open({ onEchoFailure });
  // The first load is still running, so `loadingModule` turns this one away.
  comeBack();
  await settle();
  expect([asked(), Boolean(loading.value)]).toEqual([["clock"], true]);
  await fail(0);
  expect([loading.value, loadFailed.value, onEchoFailure.mock.calls.length]).toEqual([null, true, 1]);
});

test("failed presets are reported, and no echo is read", async () => {
  open({ presets: { type: "clock", apply: () => {} } });
  await fail(0);
  expect([toast.value?.text, requests.length]).toEqual(["Offline", 1]);
});

test("nothing is sent while an echo is applied, and only the latest command's failure is shown", async () => {
  const command = vi.fn(() => apiRequest({ url: "command" }));
  const { commandSender, applyEcho } = open();
  const send = commandSender("style");
  // Acts like a control that reacts to an echo as it would to the user. `syncingFromDevice` is set
  // before `applyEcho` runs, so the speaker isn't sent its own state back.
  applyEcho.mockImplementation(() => send(command));
  await answer(0, { activeKey: "1" });
  expect([applyEcho.mock.calls.length, command.mock.calls.length]).toEqual([1, 0]);

  // The flag was cleared in the tick after the echo, so both are sent. The second makes the first
  // out of date, whose failure therefore stays silent.
  const [first, second] = [send(command), send(command)];
  await fail(1);
  expect([await first, toast.value]).toEqual([{ ok: false, isLatest: false }, null]);
  await fail(2);
  expect([await second, toast.value?.text]).toEqual([{ ok: false, isLatest: true }, "Offline"]);
});

test("a report that was asked for before a command is asked for again once that is answered", async () => {
  const { commandSender, applyEcho } = open();
  void commandSender("style")(() => apiRequest({ url: "command" }));
  // The command count rose from 0 to 1 while this report was under way, so the report is
  // discarded, and the next one waits until the command has been settled.
  await answer(0, { activeKey: "old" });
  expect([asked(), applyEcho.mock.calls]).toEqual([["clock", "command"], []]);
  await answer(1, {});
  await answer(2, { activeKey: "new" });
  expect(applyEcho.mock.calls).toEqual([[{ activeKey: "new" }]]);
});

test.each([
  [{}, { id: "A", name: "Kitchen" }, "A", { deviceId: "A", deviceName: "Kitchen" }],
  [{}, {}, "B", { deviceId: "B", deviceName: "Hall" }],
  [{ queryOnly: true }, { id: "A" }, "A", { deviceId: "B", deviceName: "Hall" }],
  [{ queryOnly: true }, {}, "", { deviceId: "B", deviceName: "Hall" }],
])("with %j and the query %j the page acts on %j", (options, query, deviceId, stored) => {
  // A speaker in the query replaces the stored one. With `queryOnly` the store is neither read nor
  // written, so an empty query leaves the page without a speaker.
  audioStore().setDeviceInfo({ deviceId: "B", deviceName: "Hall" });
  expect(open(options, query).deviceId).toBe(deviceId);
  expect(audioStore().deviceInfo).toEqual(stored);
});

test.each([false, true])("without a speaker nothing is asked; the binding page opens once if it is offered: %j", async (offersBinding) => {
  await open({ offersBinding }, {}).commandSender("style")(() => apiRequest({ url: "command" }));
  await vi.advanceTimersByTimeAsync(500);
  expect([toast.value?.text, requests]).toEqual([translate("other.unboundDevice"), []]);
  // The load on opening and the command each check for a speaker, yet the binding page may open
  // only once.
  expect(openPage).toHaveBeenCalledTimes(Number(offersBinding));
});
