/*
 * Checks what each device's adapter turns a curve or a preset into: the commands or payloads that
 * go out and, for the headsets and the player, the list left in storage. Store methods are
 * replaced by functions that append to a list, so the commands and their order can be compared
 * without a device. Tests that use a store start with a fresh Pinia, which keeps the replaced
 * methods out of the next case.
 */
import { createPinia, setActivePinia } from "pinia";
import { expect, onTestFinished, test, vi } from "vitest";
import { headsetProducts } from "@/components/device-connection/headsetProducts";
import { events } from "@/events";
import { isAndroid } from "@/kit/system";
import { toUiPresets } from "@/services/eq/presets";
import { storage } from "@/storage";
import { zantuDeviceStore } from "@/store/device/zantu";
import { createHeadsetAdapter } from "./headsetAdapter";
import { createOlbrinAdapter } from "./olbrinAdapter";
import { playerAdapter } from "./playerAdapter";
import { createZantuAdapter } from "./zantuAdapter";

// With `spy`, the module's real functions still run until a test overrides one, as the player's
// test does with `isAndroid`.
vi.mock("@/kit/system", { spy: true });

const rest = Array<number>(7).fill(0);

// 2.46 and -7 lie outside the limits of -6 to 2 and become 2 and -6, while 1.25 is rounded to 1.3.
// The tiravo has no limits, so its gains go out unchanged.
test.each([
  ["mossane", "eqDeviceList", [2, -6, 1.3]],
  ["pendrel-fulmix", "pendrelFulmixEqDeviceList", [2, -6, 1.3]],
  ["tiravo", "tiravoEqList", [2.46, -7, 1.25]],
] as const)("a %s gets its custom mode and then the gains, which are stored under %s", (family, key, start) => {
  setActivePinia(createPinia());
  const sent: unknown[] = [];
  const note = (command: unknown) => sent.push(command);
  // Both commands append to one list, so the comparison also fails if the gains go out before the
  // mode.
  Object.assign(headsetProducts[family].useStore(), { setEQMS: note, setEQ: note });
  createHeadsetAdapter(family).syncCustomGains([2.46, -7, 1.25, ...rest]);
  expect(sent).toEqual([8, [...start, ...rest]]);
  expect(storage.get(key)).toEqual(sent[1]);
});

// Mode 11 must find "mine" although the override "changed" comes earlier in the list. Mode 4 is a
// built-in mode that neither official preset has.
test.each([
  [1, "second"],
  [4, undefined],
  [11, "mine"],
])("the Olbrin's mode %i stands for the preset %s", (mode, title) => {
  setActivePinia(createPinia());
  const presets = toUiPresets([
    { id: 1, name: "first", type: "official" },
    { id: 2, name: "second", type: "official" },
    { id: 3, name: "changed", type: "override" },
    { id: 4, name: "mine", type: "custom" },
  ]);
  expect(createOlbrinAdapter().findPresetByDeviceMode?.(presets, mode)?.title).toBe(title);
});

// An official preset without gains goes out as its sound mode, except in mode 11, which sends
// nothing. A custom preset goes out as gains even if it has a device mode.
test.each([
  [{ type: "official", deviceMode: 6 }, [{ soundMode: 6 }]],
  [{ type: "official", deviceMode: 11 }, []],
  [{ type: "custom", deviceMode: 6 }, [{ gains: [2, -1] }]],
] as const)("the Zantu gets the preset %j as %j", (fields, commands) => {
  setActivePinia(createPinia());
  const store = zantuDeviceStore();
  const sent: unknown[] = [];
  // The replacements read the store at the moment of the call, so a field that is set after its
  // command would show up as a wrong value.
  Object.assign(store, {
    setEQ: () => sent.push({ gains: store.zantuDeviceInfo.gains }),
    setSoundMode: () => sent.push({ soundMode: store.zantuDeviceInfo.soundMode }),
  });
  createZantuAdapter().syncToDevice(toUiPresets([{ id: 1, name: "preset", ...fields }])[0]!, [2, -1]);
  expect(sent).toEqual(commands);
});

// Android gets one list in steps, where 1 becomes 125. iOS gets one event per band, with -13
// clamped to -12.
test.each([
  ["Android", [125, -1625], [[125, -1625]]],
  [
    "iOS",
    [1, -12],
    [
      { value: 1, index: 0 },
      { value: -12, index: 1 },
    ],
  ],
])("the player on %s gets a curve in its own form", (system, stored, payloads) => {
  vi.mocked(isAndroid).mockReturnValue(system === "Android");
  const heard: unknown[] = [];
  onTestFinished(events.on("progressChanged", (gains) => heard.push(gains)));
  playerAdapter.syncCustomGains([1, -13]);
  expect([storage.get("eqList"), heard]).toEqual([stored, payloads]);
});
