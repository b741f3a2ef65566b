/*
 * Converts the player's curve to the form that the system takes, stores it and then emits it to
 * the player. Presets and edited curves go the same way, since the player gets only gains and no
 * mode.
 */
import { clamp } from "es-toolkit";
import { androidGainSteps } from "@/kit/playerAdapters";
import { isAndroid } from "@/kit/system";
import { emitPlayerEq } from "@/services/player/controls";
import type { GainLimits } from "@/services/eq/spec";
import { storage } from "@/storage";
import type { EqDeviceAdapter } from "./adapter";

const PLAYER_EQ_SPEC: GainLimits = { minGain: -12, maxGain: 12, step: 0.5, bandCount: 10 };

function sendGains(gains: number[]) {
  // On Android a gain of 1 becomes 125 steps; elsewhere the unit stays and -13 becomes -12.
  const list = gains.map((gain) => (isAndroid() ? gain * androidGainSteps : clamp(gain, PLAYER_EQ_SPEC.minGain, PLAYER_EQ_SPEC.maxGain)));
  storage.set("eqList", list);
  emitPlayerEq(list);
}

export const playerAdapter: EqDeviceAdapter = {
  defaultShowDb: true,
  defaultEqSpec: PLAYER_EQ_SPEC,
  syncToDevice: (_preset, gains) => sendGains(gains),
  syncCustomGains: sendGains,
};
