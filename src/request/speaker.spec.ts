/*
 * Checks what the speaker calls send and how replies are unpacked. `apiRequest` is mocked, so the
 * tests call the functions of `./speaker` and then read the options that reached the mock. The
 * tables pair loose fields with the exact body expected, and echoed data with the state picked
 * from it.
 */
import { expect, test, vi } from "vitest";
import { apiRequest } from ".";
import * as speaker from "./speaker";

vi.mock(".", () => ({ apiRequest: vi.fn() }));

const lastRequest = () => vi.mocked(apiRequest).mock.lastCall![0];
const deviceId = "Q8";

// In the first row 130 is clamped to 100, a brightness of 0 is raised to 1 and `other` is dropped.
// In the second, "loud" is no number and vanishes, while "73.5" rounds to 74.
test.each([
  ["postSystemSetting", { volume: 130, brightness: 0, other: 1 }, { volume: 100, brightness: 1 }],
  ["postSystemSetting", { volume: "loud", brightness: "73.5", selectedSoundEffect: 0 }, { selectedSoundEffect: "0", brightness: 74 }],
  ["postSystemSetting", { selectedTimeZoneKey: "Asia/Shanghai", timezoneList: [] }, { timezoneList: ["Asia/Shanghai"] }],
  ["postSystemSetting", { timezoneList: [null], soundFieldAdapt: false }, { soundFieldAdapt: "false", timezoneList: [] }],
  ["postSystemSetting", { autoCalibrateTime: 0, autoConfirmTimezoneNet: null }, { autoCalibrateTime: false }],
  ["postLyricSetting", { font: "", fontId: 2, presetKey: 7, key2: 0, open: true }, { font: "2", activeThemeKey: "7", key2: "0" }],
  ["postWhiteNoiseSetting", { open: false }, { sleepTimer: -1 }],
  ["postWhiteNoiseSetting", { noiseId: 3, open: true, sleepTimer: 0 }, { activeThemeKey: "3" }],
  ["postWhiteNoiseSetting", { presetKey: "", noiseId: 3, sleepMinutes: "25.7" }, { sleepTimer: 25 }],
  ["postWhiteNoiseSetting", { sleepTimer: "", sleepMinutes: 5 }, { sleepTimer: "" }],
  ["postBluetoothSetting", {}, { name: "", activeDeviceName: "", deleteDevice: "false" }],
  ["postBluetoothSetting", { name: "A", deleteDevice: "true" }, { name: "A", activeDeviceName: "", deleteDevice: "true" }],
  ["postClockStyle", { activeThemeKey: "", presetKey: 4 }, { activeThemeKey: "4" }],
] as const)("%s turns %j into %j and sends it once", (name, fields, body) => {
  // The result isn't awaited: the request has to reach the mock synchronously for the next line to
  // see it.
  void { ...speaker }[name]({ deviceId, ...(fields as object) });
  expect(lastRequest()).toMatchObject({ timeout: 35_000, MAX_RETRIES: 0 });
  // Strict equality also fails on a key that is present but undefined, so absent fields really
  // have to be left out.
  expect(lastRequest().data).toStrictEqual({ deviceId, ...body });
});

test("a scanned id can't change the path, and a skip is never repeated", () => {
  void speaker.unbindDevice("../bindings?a=", 7);
  // The slash becomes %2F, and ? and = become %3F and %3D, so the id stays one segment of the
  // path.
  expect(lastRequest().url).toBe("/device/unbind/..%2Fbindings%3Fa%3D/7");
  void speaker.switchDeviceSong({ deviceId, operation: 3 });
  expect(lastRequest().repeat).toBe("once");
});

const state = { activeKey: "1" };

// A list is searched for the module; a single object counts when its name fits or when it has
// none.
test.each([
  [[null, { model: "lyric", data: {} }, { type: "clock", data: state }], state],
  [[{ model: "lyric", data: state }], null],
  [{ model: "clock", data: state }, state],
  [{ model: "lyric", data: state }, null],
  [{ data: state }, state],
  [{ data: [1] }, { data: [1] }],
  [state, state],
  ["clock", null],
  [null, null],
])("the clock module of the echo %j is %j", (data, picked) => {
  expect(speaker.pickModuleData({ data }, "clock")).toEqual(picked);
});

test.each([
  [{ whiteNoises: null, whiteNoiseList: [{ id: 1 }] }, [{ id: 1 }]],
  [[{ id: 1 }, null], [{ id: 1 }]],
  [{ clockStyles: [{ id: 1 }] }, []],
  [null, []],
])("the white noises in %j are %j", (data, presets) => {
  expect(speaker.pickPresets({ data }, "white_noise")).toEqual(presets);
});
