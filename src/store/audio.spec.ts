/*
 * Tests how the speaker store loads the first bound speaker, and what it keeps when requests fail,
 * overlap or answer too late. The requests are mocked: by default user 1 has the speakers A and B,
 * and a test replaces single replies. Late replies are made by holding a promise, or by changing
 * the user before awaiting it.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import type { ControlInfo } from "@api/speaker";
import { getDeviceBindings, getDeviceInfo, requestDeviceState } from "@/request/speaker";
import { storage } from "@/storage";
import { audioStore, noSpeaker } from "./audio";

vi.mock("@/request/speaker");

const detail = { deviceId: "A", deviceName: "Kitchen" };
const reports = (content: ControlInfo["content"]) =>
  vi.mocked(requestDeviceState).mockResolvedValue({ code: 200, data: { ...detail, ControlInfo: { content } } });

beforeEach(() => {
  // Also drops the replies that a test has set, so `requestDeviceState` has none until a test
  // gives it one.
  vi.resetAllMocks();
  storage.set("user-id", 1);
  setActivePinia(createPinia());
  vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data: [detail, { deviceId: "B", deviceName: "Hall" }] });
  vi.mocked(getDeviceInfo).mockResolvedValue({ code: 200, data: detail });
});

// A backlight is reported inverted: 55 becomes 255 - 55 = 200. A 0 or an empty effect is skipped,
// so the defaults 0 and "1" stay. Only "true", in any case, opens a switch; "yes" doesn't.
test.each([
  [
    { backlight: { value: 55 }, volume: { value: 0.01 }, EQ: { current: "3" } },
    { backlight: 200, volume: 1, eq: "3" },
  ],
  [
    { backlight: { value: 0 }, EQ: { current: "" } },
    { backlight: 0, eq: "1" },
  ],
  [
    { lyric: { open: "TRUE" }, whiteNoise: { open: "yes", type: "2" } },
    { lyric: { open: true }, whiteNoise: { open: false, type: "2" } },
  ],
])("the first speaker's state %j is taken as %j", async (content, taken) => {
  reports(content);
  await audioStore().loadBindDevice();
  expect(vi.mocked(getDeviceInfo).mock.calls).toEqual([["A"]]);
  expect(audioStore().$state).toMatchObject({ ...taken, loading: false });
});

// The id shows how far the load came: the detail fails before anything is written, the state only
// after A has become current.
test.each([
  ["no speaker is bound", () => vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data: [] }), ""],
  ["the detail fails", () => vi.mocked(getDeviceInfo).mockRejectedValue({ code: 500 }), "earlier"],
  ["the state fails", () => vi.mocked(requestDeviceState).mockRejectedValue({ code: 500 }), "A"],
])("when %s, loading ends", async (_, arrange, deviceId) => {
  arrange();
  audioStore().setDeviceInfo({ deviceId: "earlier" });
  await audioStore().loadBindDevice();
  expect(audioStore().$state).toMatchObject({ loading: false, deviceInfo: { deviceId } });
});

test.each([
  ["bindings", getDeviceBindings, { data: [detail] }],
  ["detail", getDeviceInfo, { data: detail }],
  ["state", requestDeviceState, { data: detail }],
] as const)("a speaker that is unbound while its %s is being read stays unbound", async (_, request, reply) => {
  let answer!: (reply: object) => void;
  vi.mocked<(...values: never[]) => Promise<unknown>>(request).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const store = audioStore();
  // Without a current speaker, `setDeviceInfo(noSpeaker)` would change no id, and the held reply
  // would still count as valid.
  store.selectSpeaker("A");
  const load = store.loadBindDevice();
  // The store notes its selection count when it sends the request, so the unbinding must come
  // after that.
  await vi.waitFor(() => expect(request).toHaveBeenCalled());
  store.setDeviceInfo(noSpeaker);
  answer(reply);
  await load;
  expect(store.deviceInfo).toEqual(noSpeaker);
});

test("two loads at once don't stop each other", async () => {
  reports({ volume: { value: 0.6 } });
  const store = audioStore();
  const first = store.loadBindDevice();
  // Writes the speaker without raising the selection count; otherwise the first load would be
  // rejected as outdated.
  expect(await store.loadFirstBinding()).toBe("loaded");
  await first;
  expect(store.$state).toMatchObject({ volume: 60, deviceInfo: detail });
});

test("the next user gets nothing of the last one's speaker, not even from a late reply", async () => {
  const store = audioStore();
  reports({ volume: { value: 0.6 } });
  await store.loadBindDevice();
  const late = store.loadDeviceDetail("A");
  storage.set("user-id", 2);
  await late;
  expect([store.deviceInfo, store.volume]).toEqual([{ deviceId: "", deviceName: "" }, 0]);
});

// The log-out remembers the speaker with its user, and only that user gets it back.
test.each([
  [1, "A"],
  [2, ""],
])("when user 1's session has ended and user %i logs in, the current speaker is %j", (userId, deviceId) => {
  const store = audioStore();
  store.selectSpeaker("A");
  storage.remove("user-id");
  // Read without an await: the store must empty itself as soon as the user is removed.
  expect(store.deviceInfo.deviceId).toBe("");
  storage.set("user-id", userId);
  expect(store.deviceInfo.deviceId).toBe(deviceId);
});
