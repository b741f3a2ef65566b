import { definePort } from "./port";

interface SystemBluetooth {
  isEnabled(): Promise<boolean>;
  /** Opens the Bluetooth page of the system's settings. */
  openSettings(): void;
}

export const systemBluetooth = definePort<SystemBluetooth>("Bluetooth");
