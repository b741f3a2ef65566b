/*
 * Plays the plugin's side of the conversation by script: a test answers recorded calls, emits
 * events and moves the clock, then checks the store, the calls still unanswered and the announced
 * losses. The helpers build on each other, from a started plugin through a running scan to a
 * connected headset. The status numbers compared here are 1 for not connected, 2 for connecting, 3
 * for connected and 4 for failed.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { dialogs, hideToast, toast } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { answer, calls, lost, names, useScriptedPlugin, wait } from "../testing";
import { ruvDesmaqDeviceStore } from ".";
import { normalizeRuvDesmaqGains } from "./eq";

useScriptedPlugin();
beforeEach(() => {
  vi.spyOn(console, "info").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
});

/**
 * The callback that the store gave to `initBluetooth`; it is set by `starting`, so nothing can be
 * emitted before that.
 */
let listener: (text: string) => void;
const emit = (type: string, data?: object, message?: string) => listener(JSON.stringify({ success: true, type, data, message }));
const zeros = Array(10).fill(0);

/** `outcome` is what the attempt resolves with, or the reason of its failure. */
function starting() {
  // The rejection is caught at once and turned into its message, so a test can await both endings
  // alike.
  const store = ruvDesmaqDeviceStore();
  const outcome = store.connectDevice().catch(({ message }) => message);
  listener = answer("initBluetooth", { success: true, type: "initSuccess" }).callback;
  return { store, outcome };
}

async function scanning() {
  const attempt = starting();
  answer("checkBluetoothPermissions");
  // Lets the promises of the permission check settle, as the scan is requested only after them.
  await wait(0);
  answer("startScan");
  return attempt;
}

async function connected() {
  const { store } = await scanning();
  emit("mtuReady", { address: "A" });
  // Drops the reads that follow a connection, so that a test sees just the calls it causes.
  calls.length = 0;
  return store;
}

/** Accepts every command, also those that follow on an answer, and returns their payloads. */
function acceptAll() {
  const payloads = [];
  // Looks at the first call anew each time, because an answer may make the store send the next
  // command of a chain.
  while (calls[0]) payloads.push(answer(calls[0].name).payload);
  return payloads;
}

// Covers halves on both sides of zero, both limits, text that isn't a number, and a list that is
// too short.
test("gains become ten whole numbers within the limits", () => {
  expect(normalizeRuvDesmaqGains([1.5, -1.5, 4.5, -7, "x", -0.5])).toEqual([2, -1, 4, -4, 0, 0, 0, 0, 0, 0]);
});

describe("connecting", () => {
  test("the strongest headset is connected 1.5 s after the last find, the earlier one of two equals", async () => {
    const { store, outcome } = await scanning();
    for (const found of [{ address: "A" }, { address: "B", rssi: -60 }, { address: "C", rssi: -45 }, { address: "D", rssi: -45 }]) {
      emit("deviceFound", { ...found, name: `Headset ${found.address}` });
      // Shorter than the quiet time of 1500 ms, so each find must restart the timer. The four
      // waits add up to 5600 ms, more than the 5 s after which an empty scan ends.
      await wait(1400);
    }
    emit("deviceFound", { address: "B", rssi: -50 });
    // B moves from -60 to -50 and still ranks behind C and D at -45. A has no signal strength and
    // stays last, and no connection has been requested yet.
    expect([store.deviceList.map(({ address }) => address).join(""), names()]).toEqual(["CDBA", []]);
    await wait(1500);
    expect(answer("connectDevice", { success: true, type: "connectSuccess" }).payload).toEqual({ address: "C" });
    expect([await outcome, store.connectStatus, store.deviceInfo.deviceName, store.lastConnectedAddress]).toEqual([
      true,
      3,
      "Headset C",
      "C",
    ]);
  });

  // In the time-out row a headset is found and its connect call is never answered, so the limit of
  // the whole attempt ends it.
  test.each<[string, () => unknown]>([
    ["no device", () => wait(5000)],
    ["connect timeout", () => (emit("deviceFound", { address: "A" }), wait(15_000))],
    ["connectFailed", () => emit("connectFailed")],
    ["cancelled", () => ruvDesmaqDeviceStore().cancelConnect()],
  ])("an attempt ends with '%s' and leaves no timer", async (reason, cause) => {
    const { store, outcome } = await scanning();
    await cause();
    // A failed attempt leaves `lost` empty: the event is for connections and commands that fail,
    // not for a search.
    expect([await outcome, store.connectStatus, vi.getTimerCount(), lost]).toEqual([reason, 4, 0, []]);
    expect(names()).toContain("stopScan");
  });

  test.each([
    [1, 2, ["startScan"]],
    [0, 4, ["stopScan"]],
  ])("nothing is scanned while the user is asked; the answer %i gives the status %i", async (permission, status, sent) => {
    permissions.install({ request: () => new Promise((done) => setTimeout(done, 6000, permission)), openSettings() {} });
    const { store } = starting();
    answer("checkBluetoothPermissions", { success: false, type: "permissionDenied" });
    // Each request is answered after 6 s, and the outcome is due at 30 s. That is twice the limit
    // of an attempt, so the asking can't be part of it. The plugin has already reported its start,
    // which must not scan either.
    await wait(29_000);
    expect([store.connectStatus, names()]).toEqual([2, []]);
    await wait(1000);
    expect([store.connectStatus, names(), dialogs]).toEqual([status, sent, []]);
  });

  test("a handshake that succeeds after a cancel is disconnected, and the next attempt connects", async () => {
    const { store } = await scanning();
    store.cancelConnect();
    calls.length = 0;
    emit("connectSuccess", { address: "A" });
    expect([store.connectStatus, names()]).toEqual([4, ["disconnectDevice"]]);
    const next = store.connectDevice();
    // Carries no address or name and comes before the permission check is answered; the attempt
    // resolves all the same.
    emit("mtuReady");
    expect(await next).toBe(true);
  });

  test("the late failure of a cancelled handshake doesn't end the next attempt", async () => {
    const { store } = await scanning();
    emit("deviceFound", { address: "A" });
    await wait(1500);
    store.cancelConnect();
    void store.connectDevice().catch(() => undefined);
    // Answers the connect call of the first attempt while the second is running, so the status
    // must stay at connecting.
    answer("connectDevice", { success: false });
    expect(store.connectStatus).toBe(2);
  });

  test("a dropped link resets the connection and ends the battery poll; a handshake's notice doesn't", async () => {
    const store = await connected();
    emit("connectionStateChanged", { connected: false }, "连接中");
    // The first battery read was cleared by `connected`, so the call answered next comes from the
    // poll.
    await wait(60_000);
    answer("getBatteryLevel", { success: true, data: { right: 50 } });
    expect([store.connectStatus, store.deviceInfo.battery]).toEqual([3, 50]);
    emit("connectionStateChanged", { connected: false });
    // Hides the toast about the lost device first, so that the timer count is about the store
    // alone.
    hideToast();
    expect([store.connectStatus, store.deviceInfo.battery, lost, vi.getTimerCount()]).toEqual([1, -1, [6], 0]);
  });
});

// The battery rows show the order of right, left and case, with 0 as a valid level. The EQ rows
// match a name whatever its case, ignore a custom mode without gains, and accept the mode as text
// with a gain of 9 clamped to 4.
test.each([
  ["battery", { left: 80, right: 70 }, { deviceInfo: { battery: 70 } }],
  ["battery", { left: 80, items: [{ label: "右耳", percent: 0 }] }, { deviceInfo: { battery: 0 } }],
  ["battery", { case: 50 }, { deviceInfo: { battery: 50 } }],
  ["eq", { modeName: "NORMAL" }, { eqPreset: "balanced", eqGains: zeros }],
  ["eq", { mode: 32 }, { eqPreset: "pop" }],
  ["eq", { mode: "32", gains: [9] }, { eqPreset: "custom", eqGains: zeros.with(0, 4), customEqGains: zeros.with(0, 4) }],
])("the event %s with %j", async (type, data, state) => {
  const store = await connected();
  emit(type, data);
  expect(store).toMatchObject(state);
});

describe("commands", () => {
  type Store = Awaited<ReturnType<typeof connected>>;
  const curve = (gain: number) => ({ mode: 32, bandCount: 10, gains: zeros.with(0, gain) });
  const [flat, balanced, pop] = [curve(0), { mode: 0, bandCount: 10 }, { mode: 1, bandCount: 10 }];

  // Payloads are listed in the order of sending, which shows where a chain was cut. In the row
  // with two work modes, mode 2 leaves before the flat curve is answered, and pop follows on that
  // answer without mode 1.
  test.each<[string, (store: Store) => unknown, object[]]>([
    ["a preset follows a flat curve", (store) => store.applyEqPreset("balanced"), [flat, balanced]],
    ["only the last quick edit is sent", (store) => [1, 2.5].map((gain) => store.updateEqGains([gain])), [curve(3)]],
    ["a preset drops a waiting edit", (store) => [store.updateEqGains([1]), store.applyEqPreset("pop")], [flat, pop]],
    [
      "a newer choice drops a preset's second command",
      (store) => ["pop", "custom"].map((key) => store.applyEqPreset(key)),
      [flat, curve(2)],
    ],
    ["so does an edit", (store) => [store.applyEqPreset("pop"), store.updateEqGains([1])], [flat, curve(1)]],
    ["the game mode leaves the custom curve for pop", (store) => store.setWorkMode(1), [flat, pop, { mode: 1 }]],
    ["the newer work mode stays", (store) => [1, 2].map((mode) => store.setWorkMode(mode)), [flat, { mode: 2 }, pop]],
    ["the music mode keeps the curve", (store) => store.setWorkMode(0), [{ mode: 0 }]],
  ])("%s", async (_, act, payloads) => {
    const store = await connected();
    // Every row starts from a custom curve with 2 in its first band, which is why choosing
    // "custom" sends `curve(2)`.
    emit("eq", { mode: 32, gains: [2] });
    act(store);
    // Lets the debounce run out before anything is answered, so a delayed edit is already sent
    // when the chains go on.
    await wait(200);
    expect(acceptAll()).toEqual(payloads);
  });

  test("a refusal ends the chain and the connection, and the choice stays", async () => {
    const store = await connected();
    store.applyEqPreset("balanced");
    answer("setEq", { success: false });
    expect([store.connectStatus, store.eqPreset, lost, names()]).toEqual([4, "balanced", [6], ["stopScan"]]);
    // The refusal has ended the connection, so the reset is skipped with a toast and announces the
    // loss a second time.
    store.reFactoryReset();
    expect([toast.value?.text, lost]).toEqual(["No Device Connected", [6, 6]]);
    expect(names()).not.toContain("restoreFactoryReset");
  });

  test.each([
    [true, "Factory reset successful", "pop", zeros],
    [false, "factoryReset failed", "custom", zeros.with(0, 2)],
  ])("a factory reset that is answered with %s", async (success, text, eqPreset, customEqGains) => {
    const store = await connected();
    // Leaves an edit waiting in the debounce. Both outcomes end the connection and clear that
    // timer, so no `setEq` may follow, although only the success flattens the curve.
    store.updateEqGains([2]);
    store.reFactoryReset();
    answer("restoreFactoryReset", { success });
    await wait(200);
    expect(store).toMatchObject({ connectStatus: 4, isResetting: false, eqPreset, customEqGains });
    expect([toast.value?.text, lost, names().includes("setEq")]).toEqual([text, [6], false]);
  });
});
