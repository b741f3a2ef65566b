import { events } from "@/events";
import { moveApp } from "@/kit/appLife";
import { switchTab, systemBack } from "@/kit/pages";
import { openAddress } from "./openAddress";
import { copyToPhone, phone } from "./phone";
import { loadDevices } from "./plugins";
import { logInAs, setControls } from "./server";

/** "phone" in the browser's console, for end-to-end tests and for the benchmark. */
export const handle = {
  state: phone,
  openPage: openAddress,
  switchTab,
  systemBack,
  moveApp,
  logInAs,
  setControls,
  copy: copyToPhone,
  devices: loadDevices,
  listeners: events.listeners,
};

export type PhoneHandle = typeof handle;
