/*
 * Plays the phone's Wi-Fi scan: after a short wait it fails, finds nothing or lists fixed
 * networks, as `phone.wifiScan` says.
 */
import { delay } from "es-toolkit";
import type { WifiNetwork } from "@/kit/wifi";
import { phone } from "./phone";

const accessPoints: WifiNetwork[] = [
  { SSID: "Harbour Café", signalStrength: 41, secure: false },
  { SSID: "Home", signalStrength: 88, secure: true },
  { SSID: "", signalStrength: 79, secure: true },
  { SSID: "Home 5G", signalStrength: 72, secure: true },
  { SSID: "Printer-7F2A", secure: false },
  { SSID: "Home", signalStrength: 54, secure: true },
  { SSID: "隔壁的WiFi", signalStrength: 33, secure: true },
  { SSID: "Studio Upstairs", signalStrength: 60, secure: true },
];

export async function scanWifi(): Promise<WifiNetwork[]> {
  await delay(600);
  if (phone.wifiScan === "fails") throw new Error("scan:fail Wi-Fi is turned off");
  // A deep copy, so that a caller that sorts or edits its result doesn't change the next scan.
  return phone.wifiScan === "empty" ? [] : structuredClone(accessPoints);
}
