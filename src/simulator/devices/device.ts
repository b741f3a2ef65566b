import { reactive, watch } from "vue";
import { phoneStore } from "@/kit/storage";
import { phone } from "../phone";

/** What every simulated device has, beside the settings of its kind. */
export interface SimulatedDevice<Settings extends object = object> {
  name: string;
  bus: "bluetooth" | "usb";
  /** For a USB device: attached. */
  inReach: boolean;
  /** Connected to the phone. Nothing tells the app when this ends: its next command finds out. */
  linked: boolean;
  refusesNextCommand: boolean;
  answers: keyof typeof answerTimes;
  settings: Settings;
}

/** In ms. */
const answerTimes = { promptly: 60, late: 3000, never: undefined };

/** Like a real device, it keeps its settings when the app restarts. */
export function createDevice<Settings extends object>(name: string, factorySettings: Settings, bus: SimulatedDevice["bus"] = "bluetooth") {
  const key = `device:${name}`;
  const settings = { ...factorySettings, ...JSON.parse(phoneStore.getItem(key) ?? "{}") };
  const device: SimulatedDevice<Settings> = reactive({
    name,
    bus,
    inReach: true,
    linked: false,
    refusesNextCommand: false,
    answers: "promptly",
    settings,
  });
  watch(device.settings, () => phoneStore.setItem(key, JSON.stringify(device.settings)));
  watch(
    () => isReachable(device),
    () => (device.linked = false),
    { flush: "sync" },
  );
  return device;
}

export const isReachable = (device: SimulatedDevice) => device.inReach && (device.bus === "usb" || phone.bluetoothOn);

/** Runs `respond` after the device's delay, or never when it is set to keep silent. Without a device the phone itself answers. */
export function whenAnswering(device: SimulatedDevice | undefined, respond: () => void) {
  const time = answerTimes[device?.answers ?? "promptly"];
  if (time) setTimeout(respond, time);
}

/** Whether the device carries out a command now. A refusal that the panel has asked for is used up. */
export function acceptsCommand(device: SimulatedDevice): boolean {
  if (!device.linked) return false;
  const refuses = device.refusesNextCommand;
  device.refusesNextCommand = false;
  return !refuses;
}

/** How long a handshake takes, and how long a plugin waits for a device that keeps silent, in ms. */
const handshakeTime = 500;
const connectTimeout = 5000;

/** Links the device to the phone, if it is there and still in reach when it answers. */
export function shakeHands(device: SimulatedDevice | undefined, done: (success: boolean) => void) {
  if (device?.answers === "never") return void setTimeout(() => done(false), connectTimeout);
  function finish() {
    const success = device !== undefined && isReachable(device);
    if (success) device.linked = true;
    done(success);
  }
  setTimeout(() => whenAnswering(device, finish), handshakeTime);
}
