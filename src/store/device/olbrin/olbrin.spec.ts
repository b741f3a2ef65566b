/*
 * Plays the plugin's side of the conversation with the olbrin store and checks what the store then
 * holds, sends and tells the user. A test starts calls through store methods, `answer` replies to
 * a waiting call by its name, and `names` lists the calls that still wait. `connecting` and
 * `connected` bring a store to the two usual starting points, so a test can begin with the reply
 * that it is about. In the comparisons of `olbConnectStatus`, 1 is not connected, 2 is connecting
 * and 3 is connected.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { systemBluetooth } from "@/kit/bluetooth";
import { dialogs, loading, toast } from "@/kit/dialogs";
import { closeIfOnTop, topPage } from "@/kit/pages";
import { permissions } from "@/kit/permissions";
import { addConnectHistory } from "@/request/devices";
import { storage } from "@/storage";
import { answer, calls, lost, names, usePlatform, useScriptedPlugin, wait } from "../testing";
import { olbrinDeviceStore } from ".";

// Vitest hoists `vi.mock` above the imports, so the store already gets these mocks when it is
// loaded.
vi.mock("@/request/devices", () => ({ addConnectHistory: vi.fn(async () => ({})) }));
vi.mock("@/kit/pages", () => ({ topPage: vi.fn(), closeIfOnTop: vi.fn() }));

useScriptedPlugin();
beforeEach(() => {
  // A store without a stored colour starts with white, so a colour that one test saves can't show
  // up in the next.
  storage.remove("olbrin_earbud_color");
  permissions.install({ request: async () => 1, openSettings() {} });
});

async function connecting() {
  const store = olbrinDeviceStore();
  store.olbInitPlugin();
  answer("initBluetooth", { success: true, type: "initSuccess" });
  store.connectDevice();
  // Lets the promises of the permission and Bluetooth checks settle, since `connectDevice` reaches
  // the plugin after them.
  await wait(0);
  return store;
}

async function connected() {
  const store = await connecting();
  answer("connectDevice", { success: true, type: "connectSuccess" });
  return store;
}

describe("connecting", () => {
  test("a tap before the plugin is ready connects once it is, and a second tap starts nothing", async () => {
    const store = olbrinDeviceStore();
    store.olbInitPlugin();
    store.connectDevice();
    answer("initBluetooth", { success: true, type: "initSuccess" });
    // A repeated ready report must not use the early tap a second time.
    answer("initBluetooth", { success: true, type: "initSuccess" });
    store.connectDevice();
    await wait(0);
    expect([store.olbConnectStatus, loading.value?.text]).toEqual([2, "Searching"]);
    store.connectDevice();
    // Three taps and two ready reports have led to a single call. The last tap gets a toast
    // instead of another attempt.
    expect([names(), toast.value?.text]).toEqual([["connectDevice"], "Connecting"]);
  });

  // The battery poll is conditioned on `olbIsInited` as well as on the status, so a refusal during
  // the attempt must not keep the later success from starting the reads.
  test("earbuds that connect after a refused command still tell their battery", async () => {
    const store = await connecting();
    store.setFlashlight();
    answer("setFlashlight", { success: false });
    answer("connectDevice", { success: true, type: "connectSuccess" });
    expect([store.olbConnectStatus, names()]).toEqual([3, expect.arrayContaining(["getBatteryLevel"])]);
  });

  test("only a success keeps the colour over a restart and enters the history", async () => {
    storage.set("user-id", 7);
    const store = await connecting();
    store.setModelId(6);
    store.setOlbEarbudColor("black");
    // Red isn't among the known colours, so the choice stays black.
    store.setOlbEarbudColor("red");
    expect(storage.get("olbrin_earbud_color")).toBe("");
    answer("connectDevice", { success: true, type: "connectSuccess", data: { name: "Mine" } });
    expect([store.olbConnectStatus, store.olbDeviceInfo.deviceName, loading.value]).toEqual([3, "Mine", null]);
    expect(addConnectHistory).toHaveBeenCalledExactlyOnceWith({ modelId: 6 });
    // A new Pinia builds the store again, as a restart does, and the colour then has to come from
    // the storage.
    setActivePinia(createPinia());
    expect(olbrinDeviceStore().olbEarbudImage).toContain("black");
  });

  // The first row has a success type with `success: false`: the flag decides, not the type.
  test.each([
    ["connectSuccess", "No devices found"],
    ["noDevicesFound", "No devices found"],
    ["connectFailed", "Connection Failed"],
    ["bluetoothDisabled", "Enable Bluetooth"],
  ])("a failure of the type %s ends the attempt", async (type, text) => {
    const store = await connecting();
    answer("connectDevice", { success: false, type });
    expect([store.olbConnectStatus, loading.value, names()]).toEqual([1, null, []]);
    expect(toast.value?.text).toContain(text);
  });

  test.each([
    ["android", undefined, "nearby device permissions"],
    ["ios", 10001, "Bluetooth-related permissions"],
    ["ios", 10008, "Permission request failed"],
  ] as const)("a refusal on %s (%s) connects nothing", async (platform, code, text) => {
    usePlatform(platform);
    // Refuses the permission whose name ends in SCAN and grants the others. The iOS rows fail
    // through the code with which `openAdapter` rejects.
    permissions.install({ request: async (name) => (name.endsWith("SCAN") ? -1 : 1), openSettings() {} });
    systemBluetooth.install({ openAdapter: () => Promise.reject({ code }), isEnabled: async () => true, openSettings() {} });
    const store = await connecting();
    expect([store.olbConnectStatus, names()]).toEqual([1, []]);
    // The refusal may be told in a dialog or in a toast, so the text is looked for in whichever
    // there is.
    expect(JSON.stringify(dialogs[0]?.options ?? toast.value)).toContain(text);
  });
});

// The reads that are answered here were started by the connection itself. An absent or empty value
// keeps the default, while a battery of 0 is a real reading and replaces the -1. Mode 6 lies above
// the last built-in mode and becomes the custom mode 11. The flashlight row expects the `switch`
// field, which is the one taken on Android.
describe("reading", () => {
  test.each([
    ["getFirmwareVersion", { versionBytes: [2, 0, 1] }, { version: "1.0.2" }],
    ["getFirmwareVersion", { versionBytes: [] }, { version: undefined }],
    ["getCurrentEqStatus", { eqMode: 5, gains: [] }, { eqMode: 5, gains: Array(10).fill(0) }],
    ["getCurrentEqStatus", { eqMode: 6, gains: [1] }, { eqMode: 11, gains: [1] }],
    ["getBatteryLevel", { leftBattery: 0 }, { leftDeviceBattery: 0, rightDeviceBattery: -1 }],
    ["getDeviceBluetoothName", { name: "" }, { deviceName: "Vornel Brelli" }],
    ["getFlashlightStatus", { switch: 1, status: 0 }, { flashLightCode: 1 }],
  ])("%s takes %j", async (name, data, info) => {
    const store = await connected();
    answer(name, { success: true, data });
    expect(store.olbDeviceInfo).toMatchObject(info);
  });

  test("a key mapping changes only the taps that it names", async () => {
    const store = await connected();
    answer("getKeyMappingStatus", { success: true, data: { mappings: { a: { action: 3, function: 0 }, b: { action: 9, function: 1 } } } });
    const { left, right } = store.olbGestures;
    // Both sides are joined into one list, so a change to a tap that the mapping doesn't name
    // would fail the comparison too.
    expect([...left.list, ...right.list].map(({ value }) => value)).toEqual([7, 0, 6, 10, 7, 4, 5, 9]);
  });

  test("the battery is read once a minute until the link is found gone", async () => {
    const store = await connected();
    // Drops the reads that the connection started. The array is emptied in place because it is
    // shared with the helpers.
    calls.length = 0;
    await wait(120_000);
    store.getConnectionState();
    answer("getConnectionState", { success: true, data: { connected: false } });
    await wait(60_000);
    // Two minutes give two battery reads, and the third minute gives none. The timer count of 0
    // shows that the poll has been stopped, not merely skipped.
    expect([store.olbConnectStatus, names(), vi.getTimerCount()]).toEqual([1, ["getBatteryLevel", "getBatteryLevel"], 0]);
  });
});

describe("commands", () => {
  test("a refusal ends the connection and keeps the switch, and a check that was under way doesn't undo that", async () => {
    const store = await connected();
    store.olbDeviceInfo.flashLightCode = 1;
    store.setFlashlight();
    store.getConnectionState();
    answer("setFlashlight", { success: false });
    // This answer says connected, but it comes after the refusal has ended the connection.
    // `getConnectionState` checks `olbIsInited` again when the answer arrives and drops it.
    answer("getConnectionState", { success: true, data: { connected: true } });
    expect([store.olbConnectStatus, store.olbDeviceInfo.flashLightCode, lost]).toEqual([1, 1, [2]]);
  });

  test("only the custom EQ mode carries gains, in tenths", async () => {
    const store = await connected();
    store.setEqMode(2, [1]);
    store.setEqMode(11, [1.25, -3.04, 0]);
    // The calls are answered in the order in which they were sent. Mode 2 drops the gains it was
    // given, and mode 11 rounds them: 1.25 becomes 1.3 and -3.04 becomes -3.
    expect(answer("setEq").payload).toEqual({ eqMode: 2, bandCount: 10 });
    expect(answer("setEq").payload).toEqual({ eqMode: 11, bandCount: 10, gains: [1.3, -3, 0] });
  });

  test("a blank name isn't sent", async () => {
    const store = await connected();
    store.olbDeviceInfo.deviceName = "   ";
    store.setDeviceNameAction();
    expect(names()).not.toContain("setDeviceName");
    expect(toast.value?.text).toBe("Input cannot be empty");
  });

  test("an applied voice closes the page that sent it, not the one on top at the answer", async () => {
    const store = await connected();
    vi.mocked(topPage).mockReturnValue("language page" as never);
    store.setDeviceLanguage();
    // The top page changes between the command and its answer, so the store must have remembered
    // the page at the time of sending.
    vi.mocked(topPage).mockReturnValue("control page" as never);
    answer("setPromptSoundLanguage");
    await wait(500);
    expect(closeIfOnTop).toHaveBeenCalledExactlyOnceWith("language page");
  });

  test.each([
    [true, "Factory reset successful", 0, []],
    [false, "Device not connected. Reconnect.", 1, [2]],
  ])("a factory reset that is answered with %s", async (success, text, dualModeCode, codes) => {
    const store = await connected();
    store.olbDeviceInfo.dualModeCode = 1;
    // Not awaited, because the promise waits for the dialog that the next line confirms.
    void store.reFactoryReset();
    dialogs[0]!.answer(true as never);
    await wait(0);
    answer("restoreFactoryReset", { success });
    // Both outcomes end unconnected. A success also sets the dual mode back to 0 and reports no
    // loss, while a refusal keeps the 1 and adds a 2 to `lost`.
    expect([store.olbConnectStatus, toast.value?.text, store.olbDeviceInfo.dualModeCode, lost]).toEqual([1, text, dualModeCode, codes]);
  });
});
