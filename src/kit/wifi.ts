import { definePort } from "./port";

export interface WifiNetwork {
  /** Empty for a hidden network. Several access points may share one. */
  SSID: string;
  /** From 0 to 100. */
  signalStrength?: number;
  secure: boolean;
}

interface SystemWifi {
  /** The access points in reach, in no order. Rejects when Wi-Fi can't be started or the scan is refused. */
  scan(): Promise<WifiNetwork[]>;
}

export const wifi = definePort<SystemWifi>("Wi-Fi");
