import { definePort } from "./port";

/** The codes with which iOS refuses to open its adapter: the app isn't allowed to, or Bluetooth is off. */
export const ADAPTER_NOT_INITIALISED = 10000;
export const ADAPTER_NOT_AVAILABLE = 10001;

interface SystemBluetooth {
  /** iOS, which asks for the permission at the first call. Rejects with `{ code }`. */
  openAdapter(): Promise<void>;
  isEnabled(): Promise<boolean>;
  /** Opens the Bluetooth page of the system's settings. */
  openSettings(): void;
}

export const systemBluetooth = definePort<SystemBluetooth>("Bluetooth");
