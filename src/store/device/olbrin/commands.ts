import { showToast } from "@/kit/dialogs";
import type { EarbudCommandCalls, EarbudCommands } from "@/kit/earbudPlugin";
import { closeIfOnTop, topPage } from "@/kit/pages";
import { type MessageKey, translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { DEFAULT_BAND_COUNT, LAST_BUILT_IN_MODE, roundGain } from "@/utils/eqBands";
import { ConnectStatus, onConnected } from "../status";
import type { OlbrinState } from "./state";

/** How long a success shows before its page closes, in ms. */
const successTime = 500;

/** Returns what announces a success and then closes the page that is on top now, unless the user has left it by then. */
function leaveWith(message: MessageKey) {
  const page = topPage();
  return () => {
    showToast(translate(message));
    if (page) setTimeout(() => closeIfOnTop(page), successTime);
  };
}

/** Each command is one call of the plugin, and a refusal ends the connection. */
export function createCommands(state: OlbrinState, resetState: () => void) {
  const { olbBluetoothPlugin, olbDeviceInfo: info } = state;
  /** For what no read tells, of all that the user has set in this run of the app. */
  const resends = new Set<() => void>();
  onConnected(state.olbConnectStatus, () => resends.forEach((resend) => resend()));

  function send<Name extends keyof EarbudCommands>(name: Name, payload: EarbudCommands[Name], onSuccess?: () => void) {
    const calls: EarbudCommandCalls | null = olbBluetoothPlugin.value;
    calls?.[name](payload, ({ success }) => (success ? onSuccess?.() : resetState()));
  }

  function setDeviceNameAction() {
    const name = info.value.deviceName;
    if (name.trim()) send("setDeviceName", { name }, () => showToast(translate("other.operationSuccess")));
    else showToast(translate("other.inputNotEmpty"));
  }

  function setDualMode() {
    resends.add(setDualMode);
    send("setMultiDevice", { switch: info.value.dualModeCode });
  }

  function setFindDevice() {
    resends.add(stopRinging);
    send("setFindDevice", { switch: state.findDeviceCode.value });
  }

  /** After a new connection the earbuds may be in the ears. */
  function stopRinging() {
    state.findDeviceCode.value = 0;
    setFindDevice();
  }

  /** The gains, in dB, count only for a mode that isn't built in. */
  function setEqMode(eqMode: number, gains = Array<number>(DEFAULT_BAND_COUNT).fill(0)) {
    const curve = eqMode > LAST_BUILT_IN_MODE && { gains: gains.map(roundGain) };
    send("setEq", { eqMode, bandCount: DEFAULT_BAND_COUNT, ...curve });
  }

  async function reFactoryReset() {
    const leave = leaveWith("other.factoryResetSuccessful");
    const confirmed = await askToConfirm({ title: translate("music.friendlyReminder"), content: translate("other.resetFactory") });
    if (!confirmed) return;
    olbBluetoothPlugin.value?.restoreFactoryReset(({ success }) => {
      if (!success) return resetState();
      state.olbIsInited.value = false;
      state.olbConnectStatus.value = ConnectStatus.notConnected;
      resends.clear();
      info.value.dualModeCode = 0;
      state.findDeviceCode.value = 0;
      leave();
    });
  }

  return {
    setDeviceLanguage: () => send("setPromptSoundLanguage", { language: info.value.languageCode }, leaveWith("other.setLangSuccess")),
    setDeviceNameAction,
    setDualMode,
    setEqMode,
    setFindDevice,
    setWorkMode: (mode: number) => send("setWorkMode", { switch: mode }, () => (info.value.workModeCode = mode)),
    setFlashlight: () => send("setFlashlight", { switch: info.value.flashLightCode }),
    setGestureAction: (action: number, functionId: number, onSuccess?: () => void) =>
      send("setKeyFunction", { action, function: functionId }, onSuccess),
    reFactoryReset,
  };
}
