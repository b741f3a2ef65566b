import { cloneDeep, mapValues } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { hideToast } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { plugins } from "@/kit/plugins";
import { setLocale } from "@/locale";
import { devices } from "@/simulator/devices";
import { createDesmaqSession } from "@/simulator/devices/desmaq";
import type { SimulatedDevice } from "@/simulator/devices/device";
import { earbudPlugin } from "@/simulator/devices/earbuds";
import { createHeadsetSession } from "@/simulator/devices/headsetPlugin";
import { zantuPlugin } from "@/simulator/devices/zantu";
import { phone } from "@/simulator/phone";
import { type HeadsetStore, mossaneDeviceStore, pendrelFulmixDeviceStore, tiravoDeviceStore } from "./headsets";
import { olbrinDeviceStore } from "./olbrin";
import { ruvDesmaqDeviceStore } from "./ruvDesmaq";
import { zantuDeviceStore } from "./zantu";

vi.mock("@/request/devices", () => ({ addConnectHistory: vi.fn(async () => ({})) }));

const sessions: Record<string, () => object> = {
  ostrel_mosd: createHeadsetSession,
  ostrel_olb: () => earbudPlugin,
  ostrel_vmk: createDesmaqSession,
  ostrel_zntu: () => zantuPlugin,
};
const factorySettings = mapValues(devices, ({ settings }) => cloneDeep(settings));
const wait = (ms = 5000) => vi.advanceTimersByTimeAsync(ms);
const curve = [2, 0, 0, 0, 0, 0, 0, 0, 0, -1];

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "info").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
  setActivePinia(createPinia());
  setLocale("en");
  plugins.install({ load: (id) => sessions[id]!() });
  permissions.install({ request: async () => 1, openSettings() {} });
  Object.assign(phone, { platform: "android", bluetoothOn: true });
  phone.permissions["android.permission.BLUETOOTH_CONNECT"] = 1;
  for (const [name, device] of Object.entries(devices)) {
    Object.assign(device.settings, cloneDeep(factorySettings[name as keyof typeof devices]));
    loseLink(device);
  }
});
afterEach(() => {
  hideToast();
  vi.useRealTimers();
});

interface Family {
  device: SimulatedDevice;
  connect(): unknown;
  /** Changes every setting as the pages do. */
  change(): void;
  /** Each setting as the screen shows it, and as the device holds it. */
  settings(): [shown: unknown, held: unknown][];
}

function headset(device: (typeof devices)["mossane"], useStore: () => HeadsetStore, switchesKeyMode = true): () => Family {
  return () => {
    const store = useStore();
    return {
      device,
      async connect() {
        store.initPlugin();
        await wait();
        await store.connectDevice().catch(() => undefined);
      },
      change() {
        Object.assign(store.deviceInfo, { dualModeCode: 1, transparencyModeCode: 1, languageCode: 1 });
        store.dualDevice();
        store.changeMode();
        store.changeLanguagePack();
        store.setEQMS(8);
        store.setEQ(curve);
        if (!switchesKeyMode) return;
        store.keyModeCurrent = 1;
        store.setGestureMode(2);
      },
      settings: () => [
        [store.deviceInfo.dualModeCode, device.settings.dualMode],
        [store.deviceInfo.transparencyModeCode, device.settings.transparency],
        [store.deviceInfo.languageCode, device.settings.language],
        [store.keyModeList[store.keyModeCurrent]?.value, device.settings.keyMode],
        [
          [8, ...curve],
          [device.settings.eqMode, ...device.settings.gains],
        ],
      ],
    };
  };
}

const families: Record<string, () => Family> = {
  Mossane: headset(devices.mossane, mossaneDeviceStore),
  Tiravo: headset(devices.tiravo, tiravoDeviceStore, false),
  "Pendrel-Fulmix": headset(devices.pendrelFulmix, pendrelFulmixDeviceStore),
  Olbrin() {
    const store = olbrinDeviceStore();
    const info = store.olbDeviceInfo;
    const { settings } = devices.olbrin;
    return {
      device: devices.olbrin,
      async connect() {
        store.olbInitPlugin();
        await wait();
        store.connectDevice();
      },
      change() {
        Object.assign(info, { dualModeCode: 1, flashLightCode: 1, eqMode: 11, gains: curve });
        store.findDeviceCode = 1;
        store.setDualMode();
        store.setFlashlight();
        store.setFindDevice();
        store.setEqMode(11, curve);
      },
      settings: () => [
        [info.dualModeCode, settings.dualMode],
        [info.flashLightCode, settings.light],
        [
          [info.eqMode, info.gains],
          [settings.eqMode, settings.gains],
        ],
        [store.findDeviceCode, settings.ringing],
      ],
    };
  },
  "R.U.V Desmaq"() {
    const store = ruvDesmaqDeviceStore();
    const { settings } = devices.desmaq;
    return {
      device: devices.desmaq,
      connect: () => void store.connectDevice().catch(() => undefined),
      change() {
        store.applyEqPreset("balanced");
        store.setWorkMode(1);
      },
      settings: () => [
        [store.deviceInfo.workModeCode, settings.workMode],
        [{ balanced: 0, pop: 1, custom: 32 }[store.eqPreset], settings.eqMode],
      ],
    };
  },
  Zantu() {
    const store = zantuDeviceStore();
    const info = store.zantuDeviceInfo;
    const { settings } = devices.zantu;
    return {
      device: devices.zantu,
      connect() {
        devices.zantu.permission = "granted";
        store.zantuInitPlugin();
        store.connectDevice();
      },
      change() {
        Object.assign(info, { soundMode: 4, gains: curve, MICVolume: 3, noiseReduction: 1 });
        store.setSoundMode();
        store.setEQ();
        store.setMicVolume();
        store.setNoise();
      },
      settings: () => [
        [info.soundMode, settings.soundMode],
        [info.gains, settings.gains],
        [info.MICVolume, settings.micVolume],
        [info.noiseReduction, settings.noiseReduction],
      ],
    };
  },
};

function loseLink(device: SimulatedDevice) {
  device.inReach = false;
  device.inReach = true;
}

async function connected(open: () => Family) {
  const family = open();
  await family.connect();
  await wait();
  expect(family.device.linked).toBe(true);
  return family;
}

function expectAgreement({ settings }: Family) {
  expect(settings().map(([shown]) => shown)).toEqual(settings().map(([, held]) => held));
}

describe.each(Object.entries(families))("%s", (_, open) => {
  test("after a new connection screen and device agree on what was changed without one, and a restarted app changes nothing", async () => {
    const family = await connected(open);
    const { device, connect, change } = family;
    loseLink(device);
    change();
    await wait();
    await connect();
    await wait();
    expectAgreement(family);

    change();
    await wait();
    expectAgreement(family);
    const held = cloneDeep(device.settings);
    setActivePinia(createPinia());
    await connected(open);
    expect(device.settings).toEqual(held);
  });

  test("what is changed before a slow device has told its settings stays changed", async () => {
    const family = open();
    const { device } = family;
    device.answers = "late";
    onTestFinished(() => void (device.answers = "promptly"));
    await family.connect();
    while (!device.linked) await wait(100);
    family.change();
    await wait(60_000);
    expectAgreement(family);
  });
});
