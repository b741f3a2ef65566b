/*
 * Asks the earbuds for their state and copies the answers into the store's refs. `olbGetInfo`
 * starts the whole round without waiting, so the answers may arrive in any order and each is
 * merged by itself. The battery is also read by a poll, whose condition looks at the status that
 * `getConnectionState` writes.
 */
import { isNil, pickBy } from "es-toolkit";
import type { EarbudReadCalls, EarbudReads } from "@/kit/earbudPlugin";
import { isAndroid } from "@/kit/system";
import { CUSTOM_EQ_MODE, LAST_BUILT_IN_MODE } from "@/utils/eqBands";
import { pollBattery } from "../batteryPoll";
import { ConnectStatus } from "../status";
import { echoMappingToTarget } from "./keys";
import type { OlbrinState } from "./state";

type Info = OlbrinState["olbDeviceInfo"]["value"];

/** Each read writes only what its answer carries. A failed one changes nothing. */
export function createReads(state: OlbrinState) {
  const { olbBluetoothPlugin, olbIsInited, olbConnectStatus, olbDeviceInfo, olbGestures } = state;

  function read<Name extends keyof EarbudReads>(name: Name, take: (data: EarbudReads[Name]) => void) {
    const calls: EarbudReadCalls | null = olbBluetoothPlugin.value;
    calls?.[name](({ success, data }) => {
      if (success && data) take(data);
    });
  }

  /** What the user has changed since the question is newer than the answer. */
  function readInfo<Name extends keyof EarbudReads>(name: Name, fieldsOf: (data: EarbudReads[Name]) => Partial<Info>) {
    const info = olbDeviceInfo.value;
    // A copy, because `info` itself changes while the question is open. If the user sets a field
    // from 0 to 1 meanwhile, an answer of 0 is dropped for that field and the others are still
    // taken.
    const before = { ...info };
    const isUnchanged = (field: keyof Info) => info[field] === before[field];
    read(name, (data) =>
      Object.assign(
        info,
        pickBy(fieldsOf(data), (value, field) => !isNil(value) && isUnchanged(field)),
      ),
    );
  }

  function readEqStatus() {
    const before = olbDeviceInfo.value.gains;
    read("getCurrentEqStatus", ({ gains, eqMode }) => {
      const info = olbDeviceInfo.value;
      // Compares the array itself, not its numbers: a page that has put a new array there makes
      // the whole answer outdated, mode included.
      if (info.gains !== before) return;
      if (gains?.length) info.gains = gains;
      if (isNil(eqMode)) return;
      // With 5 as the last built-in mode, 5 stays 5 and 6 becomes the custom mode 11. The report
      // below keeps the 6.
      info.eqMode = eqMode > LAST_BUILT_IN_MODE ? CUSTOM_EQ_MODE : eqMode;
      state.olbEqReport.value = { eqMode };
    });
  }

  const battery = pollBattery(
    () => olbIsInited.value && olbConnectStatus.value === ConnectStatus.connected,
    () => readInfo("getBatteryLevel", (data) => ({ leftDeviceBattery: data.leftBattery, rightDeviceBattery: data.rightBattery })),
  );

  function olbGetInfo() {
    readInfo("getPromptSoundLanguage", ({ language }) => ({ languageCode: language }));
    battery.getBatteryLevel();
    // The bytes come lowest part first: [2, 0, 1] gives "1.0.2". An empty list gives "", which is
    // turned into undefined so that `readInfo` leaves the field alone.
    readInfo("getFirmwareVersion", ({ versionBytes }) => ({ version: versionBytes?.toReversed().join(".") || undefined }));
    readInfo("getDeviceBluetoothName", ({ name }) => ({ deviceName: name || undefined }));
    readEqStatus();
    readInfo("getWorkMode", ({ mode }) => ({ workModeCode: mode }));
    read("getKeyMappingStatus", ({ mappings }) => (olbGestures.value = echoMappingToTarget(mappings ?? {}, olbGestures.value)));
    readInfo("getFlashlightStatus", (data) => ({ flashLightCode: isAndroid() ? data.switch : data.status }));
  }

  function getConnectionState() {
    if (!olbIsInited.value) return;
    read("getConnectionState", ({ connected }) => {
      // A command may have failed meanwhile, and no later check would correct this answer.
      if (olbIsInited.value) olbConnectStatus.value = connected ? ConnectStatus.connected : ConnectStatus.notConnected;
    });
  }

  return { ...battery, olbGetInfo, getConnectionState };
}

export type OlbrinReads = ReturnType<typeof createReads>;
