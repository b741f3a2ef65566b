import { isNil, omitBy } from "es-toolkit";
import type { EarbudReadCalls, EarbudReads } from "@/kit/earbudPlugin";
import { isAndroid } from "@/kit/system";
import { CUSTOM_EQ_MODE, LAST_BUILT_IN_MODE } from "@/utils/eqBands";
import { pollBattery } from "../batteryPoll";
import { ConnectStatus } from "../status";
import { echoMappingToTarget } from "./keys";
import type { OlbrinState } from "./state";

/** Each read writes only what its answer carries. A failed one changes nothing. */
export function createReads({ olbBluetoothPlugin, olbIsInited, olbConnectStatus, olbDeviceInfo, olbGestures }: OlbrinState) {
  function read<Name extends keyof EarbudReads>(name: Name, take: (data: EarbudReads[Name]) => void) {
    const calls: EarbudReadCalls | null = olbBluetoothPlugin.value;
    calls?.[name](({ success, data }) => {
      if (success && data) take(data);
    });
  }

  function update(fields: Partial<typeof olbDeviceInfo.value>) {
    Object.assign(olbDeviceInfo.value, omitBy(fields, isNil));
  }

  const battery = pollBattery(
    () => olbIsInited.value && olbConnectStatus.value === ConnectStatus.connected,
    () => read("getBatteryLevel", (data) => update({ leftDeviceBattery: data.leftBattery, rightDeviceBattery: data.rightBattery })),
  );

  function olbGetInfo() {
    read("getPromptSoundLanguage", ({ language }) => update({ languageCode: language }));
    battery.getBatteryLevel();
    read("getFirmwareVersion", ({ versionBytes }) => update({ version: versionBytes?.toReversed().join(".") || undefined }));
    read("getDeviceBluetoothName", ({ name }) => update({ deviceName: name || undefined }));
    read("getCurrentEqStatus", ({ gains, eqMode }) =>
      update({ gains: gains?.length ? gains : undefined, eqMode: Number(eqMode) > LAST_BUILT_IN_MODE ? CUSTOM_EQ_MODE : eqMode }),
    );
    read("getWorkMode", ({ mode }) => update({ workModeCode: mode }));
    read("getKeyMappingStatus", ({ mappings }) => (olbGestures.value = echoMappingToTarget(mappings ?? {}, olbGestures.value)));
    read("getFlashlightStatus", (data) => update({ flashLightCode: isAndroid() ? data.switch : data.status }));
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
