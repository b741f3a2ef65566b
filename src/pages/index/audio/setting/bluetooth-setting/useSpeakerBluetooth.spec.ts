/*
 * Checks how the Bluetooth names pass between the speaker's echo, the page and the storage, and
 * what renaming, refreshing and disconnecting do. All tests but the last run the composable with a
 * simulated speaker, setting its `echo` and `isOffline` and reading its `sent` list. The last one
 * opens the whole settings page, because it is about the popup. Both stored names are removed
 * before each test, since they stand in when the speaker is offline.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { BluetoothEcho } from "@api/speakerModules";
import { loading, toast } from "@/kit/dialogs";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { inPage } from "@/composables/testing";
import { openModulePage, tap } from "@/components/module-page/testing";
import { withSpeaker } from "../testing";
import BluetoothSetting from "./bluetooth-setting.vue";
import { useSpeakerBluetooth } from "./useSpeakerBluetooth";

vi.mock("@/request");

/**
 * "Den" and "Phone" in the expectations below are these starting names.
 */
const open = () => withSpeaker({ name: "Den", activeDeviceName: "Phone" } as BluetoothEcho, useSpeakerBluetooth);
const stored = () => [storage.get("audio_bluetooth_name"), storage.get("audio_bluetooth_connected_name")];

beforeEach(() => storage.remove("audio_bluetooth_name", "audio_bluetooth_connected_name"));

// The names can arrive under several keys. An empty `name` leaves "Den" in place, and
// `bluetoothName` doesn't step in for it. An empty `activeDeviceName` does clear the connected
// name, even with "Tablet" under `connectedName`.
test.each<[BluetoothEcho, string[]]>([
  [{ name: "", bluetoothName: "Other" }, ["Den", "Phone"]],
  [{ deviceName: "Hall", connectedDeviceName: "Tablet" }, ["Hall", "Tablet"]],
  [{ activeDeviceName: "", connectedName: "Tablet" }, ["Den", ""]],
])("after the echo %j the page and the storage hold %j", async (echo, names) => {
  const { bluetoothName, connectedName, speaker, show } = await open();
  speaker.echo = echo;
  await show();
  expect([bluetoothName.value, connectedName.value]).toEqual(names);
  expect(stored()).toEqual(names);
});

test("the stored names stand in for an offline speaker, and a failed refresh reports no success", async () => {
  const { speaker } = await open();
  speaker.isOffline = true;
  // The first opening filled the storage while the speaker answered, so this offline one can get
  // its names only from there.
  const { bluetoothName, connectedName, refreshBluetooth } = await inPage({ id: "Q8" }, useSpeakerBluetooth);
  await refreshBluetooth();
  expect([bluetoothName.value, connectedName.value, toast.value, loading.value]).toEqual(["Den", "Phone", null, null]);
  speaker.isOffline = false;
  await refreshBluetooth();
  expect(toast.value?.text).toBe("Refreshed successfully");
});

// A blank name and one of 11 characters are refused with a message, and the popup stays. " Den "
// without its spaces is the current name, so there is nothing to send and the popup may close.
test.each([
  ["  ", false, "Enter Bluetooth name"],
  ["12345678901", false, "Bluetooth name can be up to 10 characters"],
  [" Den ", true, undefined],
])("the name %j is not sent", async (name, closesPopup, text) => {
  const { rename, speaker } = await open();
  expect([await rename(name), toast.value?.text, speaker.sent]).toEqual([closesPopup, text, []]);
});

test("a failed rename keeps the old name and ends the mask; a double tap on the next try sends once", async () => {
  const { rename, speaker } = await open();
  speaker.isOffline = true;
  expect([await rename("Hall"), toast.value?.text, loading.value, stored()[0]]).toEqual([false, "Offline", null, "Den"]);

  // Emptying `sent` keeps the failed attempt out of the comparison below.
  Object.assign(speaker, { isOffline: false, echo: {}, sent: [] });
  // Both calls start before either is answered, as in a double tap, so the second returns false.
  expect(await Promise.all([rename(" Hall "), rename("Hall")])).toEqual([true, false]);
  // A rename puts the speaker's old name into `activeDeviceName`, whereas disconnecting puts the
  // connected device there.
  expect(speaker.sent).toEqual([{ deviceId: "Q8", name: "Hall", activeDeviceName: "Den", deleteDevice: "false" }]);
  expect([toast.value?.text, stored()[0]]).toEqual(["Bluetooth name updated", "Hall"]);
  expect(vi.mocked(apiRequest).mock.lastCall![0].url).toBe("/device/module/request");
});

test("disconnecting names the connected device and forgets it", async () => {
  const { disconnect, speaker } = await open();
  speaker.echo = {};
  await disconnect();
  expect(speaker.sent).toEqual([{ deviceId: "Q8", name: "", activeDeviceName: "Phone", deleteDevice: "true" }]);
  expect(stored()).toEqual(["Den", ""]);
});

// In the second row the user cancels while "Hall" is unanswered and types "Attic" in a new popup.
// The answer for "Hall" must not close that one.
test.each([
  ["closes the popup", [], undefined],
  ["leaves a popup that was opened anew for another name", ["Attic"], "Attic"],
])("the answer to a new name %s", async (_, typedMeanwhile, left) => {
  const { answer } = await openModulePage(BluetoothSetting, { Bluetooth: { name: "Den" } });
  // A closing popup stays in the document during its leave transition, so it is left out of the
  // search.
  const field = () => document.querySelector<HTMLInputElement>("[role=dialog]:not(.centred-leave-active) input");
  async function type(name: string) {
    await tap("Den");
    field()!.value = name;
    field()!.dispatchEvent(new Event("input"));
  }
  await type("Hall");
  await tap("Confirm");
  for (const name of typedMeanwhile) {
    await tap("Cancel");
    await type(name);
  }
  await answer("accept");
  // Without an open popup there is no field, and `?.` gives the undefined of the first row.
  expect(field()?.value).toBe(left);
});
