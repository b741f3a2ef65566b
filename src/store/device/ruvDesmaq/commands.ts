/*
 * Turns the user's choices of equalizer, work mode and factory reset into plugin calls. A choice
 * is put into the shared state, sent with the session's logging callback, and a refusal is handed
 * to the link, which ends the connection. Some choices need several commands in a row, each sent
 * when the one before is accepted. Two counters and the debounce timer keep an older chain or a
 * waiting edit from overwriting a newer choice.
 */
import type { DesmaqEq, DesmaqPlugin } from "@/kit/desmaqPlugin";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { ConnectStatus } from "../status";
import {
  RUV_DESMAQ_EQ_BALANCED,
  RUV_DESMAQ_EQ_CUSTOM,
  RUV_DESMAQ_EQ_POP,
  RUV_DESMAQ_EQ_SPEC,
  RUV_DESMAQ_FLAT_GAINS,
  normalizeRuvDesmaqGains,
} from "./eq";
import type { Link } from "./link";
import type { Session } from "./session";
import { type DesmaqState, WorkMode } from "./state";

/** The debounce of the custom curve, in ms. */
const eqWriteDelay = 200;

const presetModes = { pop: RUV_DESMAQ_EQ_POP, balanced: RUV_DESMAQ_EQ_BALANCED };

/** Each command changes the state first, and the change stays when the headset refuses it. */
export function createCommands(state: DesmaqState, { logControl, logged, eqWriteTimer }: Session, link: Link) {
  const { vmkBluetoothPlugin, isInited, deviceInfo, eqPreset, customEqGains, showEqPreset } = state;
  /** They count the user's choices, so that the rest of a chain of commands can't undo a newer one. */
  let eqChoice = 0;
  let workModeChoice = 0;

  // Gives the plugin only while connected. Otherwise the skipped command counts as a failed one:
  // the loss is announced, and a connection attempt that is still running is rejected.
  function pluginFor(action: string, params: object): DesmaqPlugin | undefined {
    if (isInited.value && vmkBluetoothPlugin.value) return vmkBluetoothPlugin.value;
    logControl(`${action}.skip`, { ...params, reason: isInited.value ? "no plugin" : "not connected" });
    link.handleControlFailed(`${action}.skip`);
    return undefined;
  }

  // Sends one EQ command and runs `then` once it is accepted. After a refusal `then` is not run,
  // so the rest of the chain is dropped.
  function writeEq(kind: "preset" | "zeroCustom" | "custom", eq: Omit<DesmaqEq, "bandCount">, then?: () => void) {
    const action = `setEq.${kind}`;
    const payload = { ...eq, bandCount: RUV_DESMAQ_EQ_SPEC.bandCount };
    pluginFor(action, payload)?.setEq(
      payload,
      logged(action, payload, (reply) => {
        // Only an explicit `false` is a refusal; a reply without the field counts as accepted.
        if (reply.success !== false) return then?.();
        console.warn(`[ruvDesmaq] setEq ${kind} failed:`, reply);
        link.handleControlFailed(action);
      }),
    );
  }

  function writeEqCustom(gains: number[]) {
    writeEq("custom", { mode: RUV_DESMAQ_EQ_CUSTOM, gains: [...gains] });
  }

  /** A preset takes two commands: a flat custom curve, then its mode. */
  function choosePreset(key: keyof typeof presetModes, then?: () => void) {
    // Remembers which choice this is, to compare when the answer to the flat curve arrives. If a
    // newer choice has been made by then, the mode isn't sent, but `then` still runs, because a
    // work mode may be waiting for it.
    const choice = (eqChoice += 1);
    eqWriteTimer.clear();
    showEqPreset(key);
    writeEq("zeroCustom", { mode: RUV_DESMAQ_EQ_CUSTOM, gains: [...RUV_DESMAQ_FLAT_GAINS] }, () => {
      if (choice === eqChoice) writeEq("preset", { mode: presetModes[key] }, then);
      else then?.();
    });
  }

  // Makes the curve the current choice and returns it normalized, without sending it. Clearing the
  // timer drops an earlier edit that still waits.
  function chooseCustom(curve: readonly unknown[]): number[] {
    eqChoice += 1;
    eqWriteTimer.clear();
    customEqGains.value = normalizeRuvDesmaqGains(curve);
    showEqPreset("custom");
    return customEqGains.value;
  }

  // A key other than the two presets selects the stored custom curve and sends it at once, without
  // the debounce.
  function applyEqPreset(key: string) {
    logControl("applyEqPreset", { preset: key });
    if (key === "pop" || key === "balanced") choosePreset(key);
    else writeEqCustom(chooseCustom(customEqGains.value));
  }

  // The state follows each edit at once, while the headset gets the last one: edits of 1 and 2.5
  // within 200 ms send a single curve, with 3.
  function updateEqGains(list: readonly unknown[]) {
    const gains = chooseCustom(list);
    logControl("updateEqGains.schedule", { gains });
    eqWriteTimer.start(eqWriteDelay, () => {
      // The headset may have reported a preset meanwhile.
      if (eqPreset.value === "custom") writeEqCustom(gains);
      else logControl("updateEqGains.drop", { reason: `eqPreset=${eqPreset.value}` });
    });
  }

  function resetCustomEq() {
    logControl("resetCustomEq");
    writeEqCustom(chooseCustom(RUV_DESMAQ_FLAT_GAINS));
  }

  function doSetWorkMode(mode: number) {
    deviceInfo.value.workModeCode = mode;
    vmkBluetoothPlugin.value?.setWorkMode(
      { mode },
      logged("setWorkMode", { mode }, ({ success, message }) => {
        if (success !== false) return;
        link.handleControlFailed("setWorkMode");
        if (message) showToast(message);
      }),
    );
  }

  // Text such as "1" is accepted, and a value that isn't a number is ignored without ending the
  // connection. With the custom curve on, modes 1 and then 2 send the flat curve, mode 2, then
  // pop: the first call has already switched the state to pop, so the second needn't wait, and the
  // counter then drops mode 1.
  function setWorkMode(value: number | string) {
    const mode = Number(value);
    if (Number.isNaN(mode) || !pluginFor("setWorkMode", { mode })) return;
    const choice = (workModeChoice += 1);
    // The custom curve belongs to the music mode.
    if (mode !== WorkMode.music && eqPreset.value === "custom") {
      choosePreset("pop", () => {
        if (choice === workModeChoice) doSetWorkMode(mode);
      });
    } else doSetWorkMode(mode);
  }

  // Writes the state after a reset directly instead of reading it back, since the connection is
  // closed here as well.
  function takeFactoryState() {
    deviceInfo.value.workModeCode = WorkMode.music;
    customEqGains.value = [...RUV_DESMAQ_FLAT_GAINS];
    showEqPreset("pop");
    link.disconnect(ConnectStatus.failed);
    showToast(translate("other.factoryResetSuccessful"));
  }

  function reFactoryReset() {
    if (!isInited.value) {
      showToast(translate("other.noDeviceConnected"));
      return link.handleControlFailed("restoreFactoryReset.skip");
    }
    // Both counters move on, so that a chain still waiting for an answer sends neither its preset
    // nor its work mode into the reset.
    eqChoice += 1;
    workModeChoice += 1;
    state.isResetting.value = true;
    vmkBluetoothPlugin.value?.restoreFactoryReset(
      logged("restoreFactoryReset", null, ({ success, message }) => {
        state.isResetting.value = false;
        if (success !== false) return takeFactoryState();
        showToast(message || "factoryReset failed");
        link.handleControlFailed("restoreFactoryReset");
      }),
    );
  }

  return { applyEqPreset, updateEqGains, resetCustomEq, setWorkMode, reFactoryReset };
}
