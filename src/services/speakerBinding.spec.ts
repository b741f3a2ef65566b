/*
 * Plays binding, opening and unbinding against mocked pages, scanner and requests, but with the
 * real audio store and real toasts. `beforeEach` sets up a user who has speaker A bound and stays
 * on one page; a test overrides the answers it needs. Much depends on `getDeviceBindings`: it
 * decides whether a tap leads to a scan, and after a refused request it decides whether the change
 * took effect anyway.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { hideToast, loading, toast } from "@/kit/dialogs";
import { type Page, guardTopPage, openPage, topPage } from "@/kit/pages";
import { scanCode } from "@/kit/scanner";
import { translate } from "@/locale";
import { bindDevice, getDeviceBindings, getDeviceInfo, unbindDevice } from "@/request/speaker";
import { audioStore } from "@/store/audio";
import { bindSpeakerByScan, openOrBindSpeaker, unbindSpeaker } from "./speakerBinding";

vi.mock("@/kit/pages");
vi.mock("@/kit/scanner");
vi.mock("@/request/speaker");
vi.mock("@/locale/modals", () => ({ askToConfirm: async () => true }));

const detail = { deviceId: "A", deviceName: "Kitchen" };

beforeEach(() => {
  // The reset comes first because it would wipe the answers set below. `scanCode` gets none, so by
  // default it yields undefined, just like a cancelled scan.
  vi.resetAllMocks();
  setActivePinia(createPinia());
  hideToast();
  vi.mocked(topPage).mockReturnValue({} as Page);
  // Mirrors the guard's contract: it remembers the page at the time of the call and runs the
  // action later only if that same object is still on top.
  vi.mocked(guardTopPage).mockImplementation(() => {
    const page = topPage();
    return (open) => (topPage() === page ? open() : undefined);
  });
  vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data: [detail] });
  vi.mocked(getDeviceInfo).mockResolvedValue({ code: 200, data: detail });
  vi.mocked(bindDevice).mockResolvedValue({ code: 200 });
});

// These fail at different points: the address isn't JSON, 1234 and null parse but have no fields,
// and the last three lack an id that is a non-empty string.
test.each(["https://example.com", "1234", "null", "{}", '{"deviceId":""}', '{"deviceId":{}}'])("%s is no speaker's code", async (text) => {
  vi.mocked(scanCode).mockResolvedValue(text);
  await bindSpeakerByScan();
  expect(toast.value?.text).toBe(translate("other.noDeviceDetected"));
  expect(bindDevice).not.toHaveBeenCalled();
});

test("a cancelled scan says nothing, and a failed binding leaves no mask", async () => {
  expect(await bindSpeakerByScan()).toBeUndefined();
  vi.mocked(scanCode).mockResolvedValue('{"deviceId":"A","model":"Q8"}');
  vi.mocked(bindDevice).mockRejectedValue({ code: 500 });
  // With no binding listed, the refusal stands and is thrown again. No toast is expected, since
  // the failure message belongs to the request layer, which is mocked here.
  vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data: [] });
  expect(await bindSpeakerByScan()).toBeUndefined();
  // Only the id is sent on; the model from the scanned text is left out.
  expect(bindDevice).toHaveBeenCalledExactlyOnceWith({ deviceId: "A" });
  expect([toast.value, loading.value]).toEqual([null, null]);
});

test("a bound speaker opens without a scan, once for a double tap, and not for a user who has left the page", async () => {
  // The second call finds its page already in `asker` and returns at once.
  await Promise.all([openOrBindSpeaker(), openOrBindSpeaker()]);
  const late = openOrBindSpeaker();
  // A new object means another page. It replaces the old one while `late` still awaits the
  // bindings, so the guard refuses to open.
  vi.mocked(topPage).mockReturnValue({} as Page);
  await late;
  expect(openPage).toHaveBeenCalledExactlyOnceWith("/pages/acoustic/acoustic");
  expect(scanCode).not.toHaveBeenCalled();
});

// The store starts with B although no binding exists, so a stale speaker must not prevent the
// scan. When the detail can't be read, `openOrBindSpeaker` itself stores the bare id A.
test.each([
  ["with its detail", () => Promise.resolve({ code: 200, data: detail }), detail],
  ["whose detail can't be read", () => Promise.reject({ code: 500 }), { deviceId: "A" }],
])("a newly bound speaker %s reaches the main page through the store", async (_, readDetail, stored) => {
  audioStore().setDeviceInfo({ deviceId: "B", deviceName: "Unbound elsewhere" });
  vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data: [] });
  vi.mocked(getDeviceInfo).mockImplementation(readDetail);
  vi.mocked(scanCode).mockResolvedValue('{"deviceId":"A"}');
  await openOrBindSpeaker();
  expect(audioStore().deviceInfo).toEqual(stored);
  expect(openPage).toHaveBeenCalledExactlyOnceWith("/pages/acoustic/acoustic");
});

// The list fetched after the refusal decides. If it is empty, the error is swallowed and the store
// is emptied; if it still holds A, the error is rethrown before the store changes.
test.each([
  ["a speaker that another phone has unbound goes", [], ""],
  ["a speaker that stays bound stays", [detail], "A"],
])("after a refused unbinding, %s", async (_, data, deviceId) => {
  audioStore().setDeviceInfo(detail);
  vi.mocked(unbindDevice).mockRejectedValue({ code: 500 });
  vi.mocked(getDeviceBindings).mockResolvedValue({ code: 200, data });
  await unbindSpeaker();
  expect(audioStore().deviceInfo.deviceId).toBe(deviceId);
});

test("a speaker that a lost attempt has bound is bound, although the repeat was refused", async () => {
  vi.mocked(scanCode).mockResolvedValue('{"deviceId":"A"}');
  // The list from `beforeEach` still contains A, which outweighs this refusal.
  vi.mocked(bindDevice).mockRejectedValue({ code: 500 });
  expect(await bindSpeakerByScan()).toBe("A");
});
