/*
 * Tests the adapter's store against a mocked plugin, page kit and USB manager. A test calls a
 * store action, then plays the adapter by passing a text to the callback the plugin received, and
 * checks status, toast and page changes. The setup builds a new store for each test and loads its
 * plugin, without which the commands would send nothing.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { events } from "@/events";
import { hideToast, loading, toast } from "@/kit/dialogs";
import { replacePage, topRoute } from "@/kit/pages";
import { plugins } from "@/kit/plugins";
import { usbManager } from "@/kit/usb";
import { setLocale } from "@/locale";
import { zantuDeviceStore } from ".";

vi.mock("@/kit/pages", () => ({ topRoute: vi.fn(), replacePage: vi.fn(), closeCoveredPages: vi.fn(), pagesInDocument: [] }));

const plugin = { connect: vi.fn(), setEQ: vi.fn() };
/**
 * The plugin takes its callback as the last argument. This throws when the method hasn't been
 * called yet.
 */
const answer = (call: keyof typeof plugin, text: string) => plugin[call].mock.lastCall!.at(-1)(text);
let store: ReturnType<typeof zantuDeviceStore>;

function attach(devices: string[], requestPermission: (device: string) => Promise<boolean>) {
  // `hasPermission` is false, so an attached device always leads to `requestPermission`.
  usbManager.install({ open: async () => ({ attachedDevices: () => devices, hasPermission: () => false, requestPermission }) });
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  setActivePinia(createPinia());
  setLocale("en");
  plugins.install({ load: () => plugin });
  store = zantuDeviceStore();
  store.zantuInitPlugin();
});

afterEach(() => {
  // The toast lives outside Pinia, so a leftover would show up in the next test, and one case
  // expects none.
  hideToast();
  vi.useRealTimers();
});

test("gains go out as one text, in tenths", () => {
  // 1.25 goes out as 1.3 and -3.04 as -3, while -0.01 must become 0 without a sign.
  store.zantuDeviceInfo.gains = [1.25, -3.04, -0.01, 6];
  store.setEQ();
  expect(plugin.setEQ.mock.lastCall![0]).toBe("1.3,-3,0,6");
});

// Unreadable text yields no code, so it takes the same branch of `resetState` as code 5.
test.each([
  ['{"code":-1}', "Device not connected. Reconnect."],
  ['{"code":5}', "No matching USB device found"],
  ["no JSON", "No matching USB device found"],
])("the answer %s to a command ends the connection", (text, message) => {
  const lost = vi.fn();
  onTestFinished(events.on("deviceDisconnected", lost));
  // Entering status 3 resends earlier choices. None exist yet, so the `setEQ` below is the only
  // command.
  store.zantuConnectStatus = 3;
  store.setEQ();
  answer("setEQ", text);
  expect([store.zantuConnectStatus, toast.value?.text, lost.mock.calls]).toEqual([1, message, [[3]]]);
});

// Status 3 is connected and 1 is not connected. Only the first two routes give way to the control
// page, and a failed connection leaves even those in place.
test.each([
  ["pages/vornel/usb/zantu/bluetooth", 0, 3, 1],
  ["pages/adjust-page/zantu-eq-adjust", 0, 3, 1],
  ["pages/vornel/usb/zantu/control", 0, 3, 0],
  ["pages/shop/detail", 0, 3, 0],
  ["pages/vornel/usb/zantu/bluetooth", 5, 1, 0],
])("under %s, the connect code %i gives status %i and replaces %i pages", (route, code, status, replaced) => {
  vi.mocked(topRoute).mockReturnValue(route);
  store.connectDevice();
  answer("connect", JSON.stringify({ code }));
  expect(store.zantuConnectStatus).toBe(status);
  expect(replacePage).toHaveBeenCalledTimes(replaced);
});

// The steps of 1999, 1 and 7000 ms add up to the 9000 ms after which the user agrees. The mask is
// gone from 2000 on, yet the late consent still connects.
test("the permission is asked for the first device; the mask ends after 2 s, and the question goes on", async () => {
  const ask = vi.fn(() => new Promise<boolean>((resolve) => setTimeout(resolve, 9000, true)));
  attach(["first", "second"], ask);
  void store.askAndConnect();
  await vi.advanceTimersByTimeAsync(1999);
  expect(loading.value?.text).toBe("Connecting");
  await vi.advanceTimersByTimeAsync(1);
  expect(loading.value).toBeNull();
  expect(plugin.connect).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(7000);
  expect(ask.mock.calls).toEqual([["first"]]);
  expect(plugin.connect).toHaveBeenCalledOnce();
});

// A missing device resolves to false after a toast, whereas a refusal rejects and `askAndConnect`
// swallows it, hence the undefined message. The mask is down in both cases.
test.each([
  ["no device", [], "No USB device detected"],
  ["a refused permission", ["adapter"], undefined],
])("%s starts no connection", async (_, devices, message) => {
  attach(devices, async () => false);
  await store.askAndConnect();
  expect(plugin.connect).not.toHaveBeenCalled();
  expect([toast.value?.text, loading.value]).toEqual([message, null]);
});
