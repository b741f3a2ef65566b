import { definePort } from "./port";

/** Android's USB manager. Devices go by their names. */
interface UsbManager {
  attachedDevices(): string[];
  hasPermission(device: string): boolean;
  /** The system asks the user; there is no time-out. */
  requestPermission(device: string): Promise<boolean>;
}

/** Loaded on demand: only one page needs it. */
export const usbManager = definePort<{ open(): Promise<UsbManager> }>("USB manager");
