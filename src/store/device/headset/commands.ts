import { showLoading, showToast } from "@/kit/dialogs";
import type { HeadsetCommandCalls, HeadsetCommands } from "@/kit/headsetPlugin";
import { closeIfOnTop, topPage } from "@/kit/pages";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { storage } from "@/storage";
import { roundGain } from "@/utils/eqBands";
import { onConnected } from "../status";
import type { HeadsetFamily } from "./families";
import { KEY_MODES } from "./gestures";
import type { Link } from "./link";
import type { HeadsetState } from "./state";

/** The EQ mode in which a headset plays the gains of `setEQ`. */
export const HEADSET_CUSTOM_EQ_MODE = 8;

const findMode = 13;
/** How long a headset is given to reset itself, and how long the success shows before the page closes, in ms. */
const resetTime = 4000;
const resetToastTime = 800;

/** A command's outcome. It is `failed` once the user has been told. */
interface Outcome {
  state: "unanswered" | "done" | "failed";
}

/** Each command is one call of the plugin. None waits for another or retries, and a refusal ends the connection. */
export function createCommands(family: HeadsetFamily, state: HeadsetState, link: Link) {
  const { bluetoothPlugin, deviceInfo, isResetting } = state;
  /** Collects the outcomes of the commands that a factory reset sends. */
  let batch: Outcome[] | undefined;

  function send<Name extends keyof HeadsetCommands>(
    name: Name,
    payload: () => HeadsetCommands[Name],
    { guarded = true, onSuccess }: { guarded?: boolean; onSuccess?: (data?: { value?: number }) => void } = {},
  ) {
    const outcome: Outcome = { state: guarded && !link.ensureInited() ? "failed" : "unanswered" };
    batch?.push(outcome);
    if (outcome.state === "failed") return;
    try {
      const calls: HeadsetCommandCalls = bluetoothPlugin.value!;
      calls[name](payload(), ({ success, data }) => {
        outcome.state = success ? "done" : "failed";
        if (success) onSuccess?.(data);
        else link.resetState();
      });
    } catch (error) {
      outcome.state = "failed";
      console.warn(`[headset] ${name} could not be sent`, error);
      link.resetState();
    }
  }

  const dualDevice = () => send("setDualMode", () => ({ enabled: deviceInfo.value.dualModeCode !== 0 }));

  const changeMode = () => send("setTransparencyMode", () => ({ enabled: deviceInfo.value.transparencyModeCode }));

  const changeLanguagePack = (onSuccess?: () => void) =>
    send("setLanguage", () => ({ language: deviceInfo.value.languageCode }), { onSuccess });

  const setEQMS = (mode: number) => send("setEqMode", () => ({ mode }));

  /** The curve chosen in this run of the app: the only setting that a headset doesn't report. */
  let curve: number[] | undefined;

  /** Ten gains in dB. */
  function setEQ(gains: number[]) {
    curve = gains;
    send("setCustomEq", () => ({ range: [0, 9], eqValues: gains.map(roundGain) }));
  }

  onConnected(state.connectStatus, () => {
    if (!curve) return;
    setEQMS(HEADSET_CUSTOM_EQ_MODE);
    setEQ(curve);
  });

  const setCustomGesture = (action: number, functionId: number, onSuccess?: () => void) =>
    send("setGestureAction", () => ({ action, function: functionId }), { guarded: false, onSuccess });

  const findEarphones = () => send("setFindDevice", () => ({ mode: findMode }), { guarded: false });

  function setGestureMode(mode: number) {
    function readKeys() {
      showLoading(translate("showToast.loading"));
      link.getInfo();
    }
    send("setGestureMode", () => ({ mode }), { onSuccess: readKeys });
  }

  /** Only a Pendrel-Fulmix has a choice of codecs. */
  function setCodecConfig(mask?: number) {
    const value = typeof mask === "number" ? mask : Number(deviceInfo.value.codecUserConfigValue) || 0;
    send("setCodecConfig", () => ({ value }), {
      onSuccess: (data) => (deviceInfo.value.codecUserConfigValue = typeof data?.value === "number" ? data.value : value),
    });
  }

  function sendDefaults(): Outcome[] {
    const outcomes = (batch = []);
    if (family.resetsKeysAndVoice) {
      state.keyModeCurrent.value = 0;
      setGestureMode(KEY_MODES[0].value);
    }
    deviceInfo.value.transparencyModeCode = 0;
    changeMode();
    deviceInfo.value.dualModeCode = 0;
    dualDevice();
    setEQMS(HEADSET_CUSTOM_EQ_MODE);
    const flat = Array<number>(10).fill(0);
    storage.set(family.gainsKey, flat);
    setEQ(flat);
    if (family.resetsKeysAndVoice) {
      deviceInfo.value.languageCode = 0;
      changeLanguagePack();
    }
    batch = undefined;
    return outcomes;
  }

  function factoryReset() {
    const page = topPage();
    showLoading(translate("showToast.loading"));
    isResetting.value = true;
    const outcomes = sendDefaults();
    setTimeout(() => {
      isResetting.value = false;
      if (outcomes.some((outcome) => outcome.state === "failed")) return;
      if (outcomes.some((outcome) => outcome.state === "unanswered")) return link.resetState();
      showToast(translate("other.factoryResetSuccessful"));
      if (page) setTimeout(() => closeIfOnTop(page), resetToastTime);
    }, resetTime);
  }

  function reFactoryReset() {
    if (!link.ensureInited()) return;
    void askToConfirm({ title: translate("music.friendlyReminder"), content: translate("other.resetToFactory") }).then((confirmed) => {
      if (confirmed) factoryReset();
    });
  }

  return {
    dualDevice,
    changeMode,
    changeLanguagePack,
    setEQMS,
    setEQ,
    setGestureMode,
    setCustomGesture,
    findEarphones,
    setCodecConfig,
    reFactoryReset,
  };
}
