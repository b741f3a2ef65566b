/*
 * Runs `useWifiList` against a fake Wi-Fi module that answers the first scan with a mixed list and
 * rejects the second.
 */
import { expect, test } from "vitest";
import { inPage } from "@/composables/testing";
import { toast } from "@/kit/dialogs";
import { wifi } from "@/kit/wifi";
import { translate } from "@/locale";
import { useWifiList } from "./useWifiList";

test("lists the first entry of each name, strongest first, and keeps the list when a later scan fails", async () => {
  // "Silent" has no strength and counts as 0. "Twice" keeps its first 40, not the later 70, and
  // stays ahead of "Tie" because sorting is stable.
  const scanned = [["Silent"], ["Twice", 40], ["", 99], ["Twice", 70], ["Tie", 40], ["Near", 50]] as const;
  wifi.install({ scan: async () => scanned.map(([SSID, signalStrength]) => ({ SSID, signalStrength, secure: true })) });
  const { wifiList, loading, refreshWifiList } = await inPage({}, useWifiList);
  await refreshWifiList();

  wifi.install({ scan: () => Promise.reject(new Error("scan:fail")) });
  await refreshWifiList();
  expect(wifiList.value.map(({ SSID }) => SSID)).toEqual(["Near", "Twice", "Tie", "Silent"]);
  expect([loading.value, toast.value?.text]).toEqual([false, translate("other.noWifiFound")]);
});
