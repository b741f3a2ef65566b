/*
 * Drives the three headset stores through a scripted plugin: a test calls an action, plays the
 * plugin's part with `answer`, and compares the store, the calls still waiting, the toast, the
 * dialogs and the losses reported. `ready`, `reading` and `connected` build on each other and stop
 * at a started plugin, at an unanswered first read and at a finished one. In the expected values a
 * status of 1 is not connected, 2 connecting and 3 connected. `wait` moves the time, so pauses are
 * checked to the millisecond.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { events } from "@/events";
import { dialogs, loading, showLoading, toast } from "@/kit/dialogs";
import { BLUETOOTH_OFF, BLUETOOTH_UNAUTHORIZED } from "@/kit/headsetPlugin";
import { closeIfOnTop } from "@/kit/pages";
import { permissions } from "@/kit/permissions";
import { addConnectHistory } from "@/request/devices";
import { storage } from "@/storage";
import { type HeadsetStore, mossaneDeviceStore, pendrelFulmixDeviceStore, tiravoDeviceStore } from "./headsets";
import { answer, calls, lost, names, usePlatform, useScriptedPlugin, wait } from "./testing";

vi.mock("@/request/devices", () => ({ addConnectHistory: vi.fn(async () => ({})) }));
vi.mock("@/kit/pages", () => ({ topPage: () => "settings page", closeIfOnTop: vi.fn() }));

useScriptedPlugin();

/**
 * Passes both checks of a first read, a name that isn't empty and a left level other than -1;
 * `change` breaks or extends it.
 */
const info = (change = {}) => ({
  success: true,
  data: { deviceName: "Mine", leftDeviceBattery: 80, rightDeviceBattery: 70, dualModeCode: 1, transparencyModeCode: 1, ...change },
});

/**
 * `autoConnectingEnd` is used since `initSuccess` would also start a search on iOS and leave its
 * call waiting.
 */
function ready<Store extends HeadsetStore>(store: Store) {
  store.initPlugin();
  answer("initBluetooth", { success: true, type: "autoConnectingEnd" });
  return store;
}

function reading<Store extends HeadsetStore>(store: Store) {
  void ready(store).connectDevice();
  answer("connectDevice", { success: true, type: "connectSuccess" });
  return store;
}

function connected<Store extends HeadsetStore>(store: Store, change = {}) {
  reading(store);
  answer("getDeviceInfo", info(change));
  return store;
}

describe("connecting on Android", () => {
  test("a tap before the plugin is ready connects once it is, and a second tap starts nothing", async () => {
    const store = mossaneDeviceStore();
    store.initPlugin();
    await expect(store.connectDevice()).rejects.toThrow("插件未初始化");
    // Two starts are open, and only the second was made with "connect", so the pair of events
    // leads to one connection.
    answer("initBluetooth", { success: true, type: "initSuccess" });
    answer("initBluetooth", { success: true, type: "initSuccess" });
    expect([store.connectStatus, loading.value?.text]).toEqual([2, "Searching"]);
    await expect(store.connectDevice()).rejects.toThrow("正在连接中");
    expect(calls).toMatchObject([{ name: "connectDevice", payload: { deviceName: "Mossane" } }]);
  });

  test.each([
    [1, 1],
    [0, 0],
  ])("with the permission's answer %i the user is asked once, and the plugin is started %i more times", async (granted, starts) => {
    const request = vi.fn(async () => granted);
    permissions.install({ request, openSettings() {} });
    const store = mossaneDeviceStore();
    store.initPlugin();
    store.initPlugin("connect");
    // Both open starts report the missing permission, but the second report finds the question
    // already open and is dropped.
    for (let i = 0; i < 2; i++) answer("initBluetooth", { success: false, type: "permissionDenied", data: ["CONNECT"] });
    await wait(0);
    expect([request.mock.calls.length, calls.length, dialogs.length]).toEqual([1, starts, 1 - starts]);
  });

  // The status is 2 when the event comes in. On Android with Bluetooth off, Mossane gets the
  // dialog and loses its readiness, while Tiravo gets a toast and stays ready. On iOS only the
  // unauthorized message does more than take the mask down.
  test.each([
    ["Mossane", mossaneDeviceStore, "android", BLUETOOTH_OFF, { status: 1, inited: false, dialogs: 1 }],
    ["Tiravo", tiravoDeviceStore, "android", BLUETOOTH_OFF, { status: 1, inited: true, dialogs: 0, toast: "Enable Bluetooth" }],
    ["Mossane", mossaneDeviceStore, "ios", BLUETOOTH_UNAUTHORIZED, { status: 1, inited: false, dialogs: 1 }],
    ["Mossane", mossaneDeviceStore, "ios", BLUETOOTH_OFF, { status: 2, inited: true, dialogs: 0 }],
  ] as const)("disabled Bluetooth leaves no mask: %s, case %#", (_, useStore, platform, message, expected) => {
    usePlatform(platform);
    const store = ready<HeadsetStore>(useStore());
    void store.connectDevice();
    answer("connectDevice", { success: false, type: "bluetoothDisabled", message });
    // `toEqual` treats an undefined property as missing, so a row without `toast` demands that
    // none was shown.
    expect({ status: store.connectStatus, inited: store.isInited, dialogs: dialogs.length, toast: toast.value?.text }).toEqual(expected);
    expect(loading.value).toBeNull();
  });
});

describe("connecting on iOS", () => {
  beforeEach(() => usePlatform("ios"));

  test("a search that finds nothing keeps the list", () => {
    const store = ready(tiravoDeviceStore());
    for (const data of [["A", "B"], []]) {
      store.searchMosDevices();
      answer("searchDevices", { success: true, data });
    }
    expect(store.tiravoDeviceList.map(({ name }) => name)).toEqual(["A", "B"]);
  });

  test("a connection by name is retried after 1, 2 and 3 s, and then fails once", async () => {
    const store = ready(mossaneDeviceStore());
    store.connectToDevice("A");
    // The counter goes up before the pause is worked out: 1, 2 and 3 times 1000 ms. The fourth
    // refusal finds it at 3 and gives up.
    for (const pause of [1000, 2000, 3000]) {
      answer("connectByName", { success: false });
      await wait(pause - 1);
      expect([calls, toast.value]).toEqual([[], null]);
      await wait(1);
    }
    answer("connectByName", { success: false });
    expect([toast.value?.text, store.connectRetryCount]).toEqual(["Connection Failed", 0]);
  });

  test("a link that breaks right after it was made leaves no mask", () => {
    const store = ready(mossaneDeviceStore());
    showLoading();
    // Without this flag `refreshState` would leave the mask alone, as no connection from the
    // search list would be under way.
    store.isConnectingFromSearch = true;
    store.connectToDevice("A");
    answer("connectByName");
    answer("getConnectionState", { success: true, data: { connected: false } });
    expect([loading.value, store.connectStatus]).toEqual([null, 1]);
  });

  // While reading, Mossane already counts as connected because of `showsInfoLoading`; Tiravo stays
  // at 1 until its information is in.
  test.each([
    ["mossaneConnectSuccess", mossaneDeviceStore, 3],
    ["tiravoConnectSuccess", tiravoDeviceStore, 1],
  ] as const)("%s comes with the device information", (event, useStore, statusWhileReading) => {
    const store = ready<HeadsetStore>(useStore());
    const succeeded = vi.fn();
    events.on(event, succeeded);
    store.isConnectingFromSearch = true;
    store.connectToDevice("A");
    answer("connectByName");
    answer("getConnectionState", { success: true, data: { connected: true } });
    expect([store.connectStatus, succeeded.mock.calls.length]).toEqual([statusWhileReading, 0]);
    answer("getDeviceInfo", info());
    expect([store.connectStatus, succeeded.mock.calls.length, store.isConnectingFromSearch]).toEqual([3, 1, false]);
  });
});

test.each([
  ["android", mossaneDeviceStore],
  ["ios", pendrelFulmixDeviceStore],
  ["ios", tiravoDeviceStore],
] as const)("a headset that connects after a refused command takes the next one: %s, case %#", (platform, useStore) => {
  usePlatform(platform);
  const store = ready<HeadsetStore>(useStore());
  if (platform === "ios") store.connectToDevice("A");
  else void store.connectDevice();
  // Sent while the connection is still being made; its refusal runs `resetState` and clears
  // `isInited`, which the connection has to set again.
  store.changeMode();
  answer("setTransparencyMode", { success: false });
  if (platform === "ios") {
    answer("connectByName");
    answer("getConnectionState", { success: true, data: { connected: true } });
  } else answer("connectDevice", { success: true, type: "connectSuccess" });
  answer("getDeviceInfo", info());
  store.changeMode();
  answer("setTransparencyMode");
  // The one code in `lost` belongs to the refusal. Had `isInited` stayed false, the next guarded
  // call would have reported another loss.
  expect([store.connectStatus, store.isInited, lost]).toEqual([3, true, [store.disconnectCode]]);
});

describe("the device information", () => {
  test.each([
    [info({ leftDeviceBattery: -1 }), "Connection Failed"],
    [info({ deviceName: "" }), "Connection Failed"],
    [{ success: false }, "Failed to get device info"],
  ])("a bad answer is read again after 1, 2 and 4 s, case %#", async (bad, message) => {
    const store = reading(mossaneDeviceStore());
    // The pause doubles from 1000 ms over the attempts 0, 1 and 2; the answer to attempt 3 is
    // final.
    for (const pause of [1000, 2000, 4000]) {
      answer("getDeviceInfo", bad);
      await wait(pause - 1);
      expect(calls).toEqual([]);
      await wait(1);
    }
    answer("getDeviceInfo", bad);
    expect([toast.value?.text, store.connectStatus, store.isDeviceInfoLoading]).toEqual([message, 1, false]);
  });

  test("an answer that comes after the headset was given up doesn't count as a connection", () => {
    const store = reading(mossaneDeviceStore());
    store.changeMode();
    answer("setTransparencyMode", { success: false });
    // The refusal has cleared `isInited`, so `handleInfo` ends the placeholders and takes nothing
    // else from this answer.
    answer("getDeviceInfo", info());
    expect([store.connectStatus, store.isDeviceInfoLoading]).toEqual([1, false]);
  });

  test("a headset that falls silent after a new key mode is lost after 10 s, and a lost one isn't lost again", async () => {
    const store = connected(mossaneDeviceStore());
    store.setGestureMode(1);
    // The accepted mode sets off a new read of the keys, and that read starts the 10 s timer.
    answer("setGestureMode");
    await wait(9999);
    expect([loading.value?.text, store.isDeviceInfoLoading, lost]).toEqual(["Loading...", true, []]);
    await wait(1);
    expect([loading.value, store.isDeviceInfoLoading, store.connectStatus, lost]).toEqual([null, false, 1, [1]]);
    reading(store);
    // `resetState` has to clear the timer of the read that is still open, or the same loss would
    // be reported again after 10 s.
    store.resetState();
    await wait(10_000);
    expect(lost).toEqual([1, 1]);
  });

  test("an answer without data leaves no mask", () => {
    connected(mossaneDeviceStore()).setGestureMode(1);
    answer("setGestureMode");
    expect(loading.value).not.toBeNull();
    answer("getDeviceInfo");
    expect(loading.value).toBeNull();
  });

  // In the first row the even places give 2, 3, 0 for the left, and the odd ones, less 16, give 5,
  // 6, 1 for the right; the last two keys keep their defaults. A left 10 or a right 15 (-1 after
  // the subtraction) voids the whole list. Mode 7 is unknown, so its keys are not read. Mode 1
  // stands at position 2 of `KEY_MODES`.
  test.each([
    [1, [2, 21, 3, 22, 0, 17], 2, "23087 56184"],
    [1, [10, 16], 2, "16087 15084"],
    [1, [2, 15], 2, "16087 15084"],
    [7, [2, 21], 0, "16087 15084"],
  ])("key mode %i with the custom keys %j", (gestureModeCode, customGestureConfig, position, keys) => {
    const store = connected(mossaneDeviceStore(), { gestureModeCode, customGestureConfig });
    const shown = Object.values(store.mossaneGestures).map(({ list }) => list.map(({ value }) => value).join(""));
    expect([store.keyModeCurrent, shown.join(" ")]).toEqual([position, keys]);
  });

  test("only a logged-in user's connection with a known model enters the history", () => {
    const store = mossaneDeviceStore();
    store.setModelId("3");
    connected(store);
    expect(addConnectHistory).not.toHaveBeenCalled();
    storage.set("user-id", 7);
    // The login can itself enter the connected Mossane, as the next test shows, so the count
    // starts afresh.
    vi.mocked(addConnectHistory).mockClear();
    connected(tiravoDeviceStore());
    expect(addConnectHistory).not.toHaveBeenCalled();
    store.getInfo();
    answer("getDeviceInfo", info());
    expect(addConnectHistory).toHaveBeenCalledExactlyOnceWith({ modelId: 3 });
  });

  test("a headset that is still connected enters the next user's history, and one that isn't doesn't", () => {
    storage.set("user-id", 7);
    tiravoDeviceStore().setModelId(5);
    mossaneDeviceStore().setModelId(3);
    connected(mossaneDeviceStore());
    vi.mocked(addConnectHistory).mockClear();
    storage.remove("user-id");
    expect(addConnectHistory).not.toHaveBeenCalled();
    storage.set("user-id", 8);
    expect(addConnectHistory).toHaveBeenCalledExactlyOnceWith({ modelId: 3 });
  });

  test("the battery is read once a minute until the headset is lost, and a silent earbud keeps its level", async () => {
    const store = connected(mossaneDeviceStore());
    await wait(60_000);
    // The left level comes under its other field name and is taken; the right one's -1 means that
    // nothing was reported, so 70 stays.
    answer("getBatteryLevel", { success: true, data: { leftBattery: 55, rightDeviceBattery: -1 } });
    expect(store.deviceInfo).toMatchObject({ leftDeviceBattery: 55, rightDeviceBattery: 70 });
    store.resetState();
    await wait(2000);
    expect(vi.getTimerCount()).toBe(0);
  });
});

describe("commands", () => {
  // `info` sets both mode codes to 1: the dual mode goes out as a boolean, the transparency mode
  // as the code itself. Gains are rounded to tenths, and the codec falls back to 0 because the
  // information read holds no value for it.
  const commands: [call: string, send: (store: HeadsetStore) => void, payload: object][] = [
    ["setDualMode", (store) => store.dualDevice(), { enabled: true }],
    ["setTransparencyMode", (store) => store.changeMode(), { enabled: 1 }],
    ["setCustomEq", (store) => store.setEQ([1.26, -5.94, 2]), { range: [0, 9], eqValues: [1.3, -5.9, 2] }],
    ["setCodecConfig", (store) => store.setCodecConfig(), { value: 0 }],
    ["setGestureAction", (store) => store.setCustomGesture(11, 4), { action: 11, function: 4 }],
    ["setFindDevice", (store) => store.findEarphones(), { mode: 13 }],
  ];

  test.each(commands)("%s carries its payload, and its refusal ends the connection", (call, send, payload) => {
    const store = connected(pendrelFulmixDeviceStore());
    send(store);
    expect(calls[0]!.payload).toEqual(payload);
    answer(call, { success: false });
    expect([store.connectStatus, store.isInited, lost, toast.value?.text]).toEqual([1, false, [5], "Device not connected. Reconnect."]);
  });

  // The first two stop at `ensureInited`, before any dialog. `findEarphones` skips that guard,
  // fails on the missing plugin and ends in `resetState`, hence the other message.
  test.each([
    ["changeMode", "No Device Connected"],
    ["reFactoryReset", "No Device Connected"],
    ["findEarphones", "Device not connected. Reconnect."],
  ] as const)("%s without a plugin reports the headset as lost", (action, message) => {
    tiravoDeviceStore()[action]();
    expect([calls, dialogs.length, lost, toast.value?.text]).toEqual([[], 0, [4], message]);
  });

  test("the codec that the headset answers with wins over the one that was sent", () => {
    const store = connected(pendrelFulmixDeviceStore());
    store.setCodecConfig(1);
    answer("setCodecConfig", { success: true, data: { value: 4 } });
    expect(store.deviceInfo.codecUserConfigValue).toBe(4);
  });
});

describe("the factory reset", () => {
  async function confirmReset(store: HeadsetStore) {
    connected(store).reFactoryReset();
    dialogs[0]!.answer(true as never);
    await wait(0);
  }

  // In the order in which `sendDefaults` sends them; where the family resets key mode and voice,
  // these go before and after them.
  const shared = ["setTransparencyMode", "setDualMode", "setEqMode", "setCustomEq"];

  test.each([
    ["Mossane", mossaneDeviceStore, ["setGestureMode", ...shared, "setLanguage"]],
    ["Tiravo", tiravoDeviceStore, shared],
  ])("of a %s keeps its mask for 4 s, reports success and goes back", async (_, useStore, sent) => {
    await confirmReset(useStore());
    expect(names()).toEqual(sent);
    for (const name of sent) answer(name);
    // For Mossane the accepted key mode has started a read. Its answer must not take the mask down
    // while `isResetting` is true.
    if (calls.length) answer("getDeviceInfo", info());
    await wait(3999);
    expect(loading.value).not.toBeNull();
    await wait(1);
    expect(toast.value?.text).toBe("Factory reset successful");
    await wait(800);
    expect(closeIfOnTop).toHaveBeenCalledExactlyOnceWith("settings page");
  });

  test.each(["refused", "unanswered"])("ends as one lost connection when a command is %s", async (fate) => {
    await confirmReset(tiravoDeviceStore());
    // The first command is left open. Refused, it ends the connection at once and the check after
    // 4 s adds nothing; unanswered, that check reports the loss.
    for (const name of shared.slice(1)) answer(name);
    if (fate === "refused") answer(shared[0]!, { success: false });
    await wait(4000);
    expect(toast.value?.text).not.toBe("Factory reset successful");
    await wait(800);
    expect([lost, loading.value, vi.mocked(closeIfOnTop).mock.calls]).toEqual([[4], null, []]);
  });
});
