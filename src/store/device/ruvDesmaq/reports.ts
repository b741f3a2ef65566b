/*
 * Writes what the headset reports into the shared state. The same functions serve pushed events
 * and the answers to reads, which `onData` unwraps first. After a connection everything is read
 * once, and the battery is then polled.
 */
import type { DesmaqBattery, DesmaqCallback, DesmaqEqStatus } from "@/kit/desmaqPlugin";
import { pollBattery } from "../batteryPoll";
import { RUV_DESMAQ_EQ_BALANCED, RUV_DESMAQ_EQ_CUSTOM, RUV_DESMAQ_EQ_POP, normalizeRuvDesmaqGains } from "./eq";
import { parseRes } from "./session";
import type { DesmaqState } from "./state";

/**
 * Drops an answer that has no data or isn't marked as a success, so the state keeps its old value.
 */
const onData =
  <Data>(take: (data: Data) => void): DesmaqCallback<Data> =>
  (answer) => {
    const { success, data } = parseRes(answer);
    if (success && data) take(data);
  };

/** Takes what the headset tells of itself, in the answer to a read or in an event. */
export function createReports({ vmkBluetoothPlugin, isInited, deviceInfo, eqGains, customEqGains, showEqPreset }: DesmaqState) {
  // The right side comes first, then the left, then the case. The type check lets 0 count as a
  // level: a left of 80 with a listed right of 0 gives 0. Without a number the old level stays.
  function applyBattery(record: DesmaqBattery) {
    const listedRight = record.items?.find(({ label }) => label?.includes("右"))?.percent;
    const level = [record.right, listedRight, record.left, record.case].find((percent) => typeof percent === "number");
    deviceInfo.value.battery = level ?? deviceInfo.value.battery;
  }

  function applyName({ name }: { name?: string }) {
    if (name) deviceInfo.value.deviceName = name;
  }

  function applyWorkMode({ mode }: { mode?: number }) {
    if (typeof mode === "number") deviceInfo.value.workModeCode = mode;
  }

  function applyEqStatus({ mode, modeName, gains }: DesmaqEqStatus) {
    // `Number(null)` would be 0, the code of the balanced mode, so a missing mode becomes `NaN`. A
    // code sent as text, such as "32", still matches.
    const code = Number(mode ?? Number.NaN);
    const name = modeName?.toLowerCase();
    // Either the code or the name is enough for a preset. The custom mode without gains changes
    // nothing, as there is no curve to show.
    if (code === RUV_DESMAQ_EQ_POP || name === "pop") showEqPreset("pop");
    else if (code === RUV_DESMAQ_EQ_BALANCED || name === "normal") showEqPreset("balanced");
    else if (code === RUV_DESMAQ_EQ_CUSTOM && Array.isArray(gains)) {
      customEqGains.value = normalizeRuvDesmaqGains(gains);
      showEqPreset("custom");
    }
  }

  const battery = pollBattery(
    () => isInited.value,
    () => vmkBluetoothPlugin.value?.getBatteryLevel(onData(applyBattery)),
  );

  function syncAllDeviceInfo() {
    const plugin = vmkBluetoothPlugin.value;
    // What the user has chosen since the question is newer than the answer.
    const { workModeCode } = deviceInfo.value;
    // Compared by reference when the answer arrives: a replaced array means a newer curve, and the
    // answer is dropped.
    const gains = eqGains.value;
    try {
      battery.getBatteryLevel();
      plugin?.getDeviceBluetoothName(onData(applyName));
      plugin?.getWorkMode(
        onData((data) => {
          if (deviceInfo.value.workModeCode === workModeCode) applyWorkMode(data);
        }),
      );
      plugin?.getCurrentEqStatus(
        onData((data) => {
          if (eqGains.value === gains) applyEqStatus(data);
        }),
      );
    } catch (error) {
      console.warn("syncAllDeviceInfo failed:", error);
    }
  }

  return { ...battery, applyBattery, applyName, applyWorkMode, applyEqStatus, syncAllDeviceInfo };
}

export type Reports = ReturnType<typeof createReports>;
