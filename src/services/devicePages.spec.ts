/*
 * Checks where a device page's model id comes from: the address, the server's model or the id
 * remembered for the family. Navigation is mocked, so the tests read the address handed to `jump`.
 * Each test starts with a fresh Pinia and no stored mossane id.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import type { DeviceModel } from "@api/devices";
import { toast } from "@/kit/dialogs";
import { storage } from "@/storage";
import { mossaneDeviceStore } from "@/store/device/headsets";
import { connectDevice, openDeviceModelPage, syncRouteModelId, withEqModelId } from "./devicePages";
import { jump } from "./navigation";

vi.mock("./navigation", () => ({ jump: vi.fn(), ensureLoggedIn: () => true }));

const control = "/pages/vornel/bluetooth-headset/mossane/control";
/**
 * A new Pinia empties the stores but not the storage, as when the app starts again.
 */
const restart = () => setActivePinia(createPinia());

beforeEach(() => {
  vi.clearAllMocks();
  storage.remove("device_model_id_mossane");
  restart();
});

// An id already in the address wins, so 5 stays although 12 is passed. An invalid id adds nothing,
// and an empty path never reaches `jump`.
test.each([
  [control, 12, `${control}?modelId=12`],
  [`${control}?a=1`, "12", `${control}?a=1&modelId=12`],
  [`${control}?modelId=5`, 12, `${control}?modelId=5`],
  [control, "x", control],
  ["/pages/vornel/dac/qv5/adjust", 1, "/pages/vornel/dac/qv5/adjust?modelId=1"],
  ["", 12, undefined],
])("the page %j of model %j opens as %j", (path, id, opened) => {
  openDeviceModelPage(path, id);
  expect(vi.mocked(jump).mock.lastCall?.[0]).toBe(opened);
});

test("a family keeps its model id through queries without a valid one, and through a restart", () => {
  // Only the first query is valid; the others must not overwrite 17.
  for (const query of [{ modelId: "17" }, { modelId: "0" }, { modelId: "x" }, undefined]) syncRouteModelId(query, control);
  restart();
  // The new store starts empty; the next sync brings the id back.
  expect(mossaneDeviceStore().modelId).toBeNull();
  syncRouteModelId({}, control);
  expect(mossaneDeviceStore().modelId).toBe(17);
});

test("only the EQ page of the family gets its model id", () => {
  syncRouteModelId({ modelId: "17" }, control);
  const urls = ["/pages/adjust-page/adjust-device", "/pages/adjust-page/tiravo-eq-adjust", control];
  expect(urls.map((url) => withEqModelId(url))).toEqual([`${urls[0]}?modelId=17`, urls[1], control]);
});

test.each([
  ["usb", "/pages/vornel/dac/qv5/adjust", true],
  ["bluetooth", "", false],
  ["infrared", control, false],
])("a tap on a %s model with the page %j opens it: %j", async (connection, deviceModelPath, opens) => {
  // `beforeEach` leaves the toast alone, so one from an earlier row would count here.
  toast.value = null;
  await connectDevice({ modelId: 1, connection, deviceModelPath } as DeviceModel);
  expect(jump).toHaveBeenCalledTimes(opens ? 1 : 0);
  expect(Boolean(toast.value)).toBe(!opens);
});
