/*
 * Holds the simulated headsets of three families, with their settings, the report that describes
 * them and the effect of each command. `commands` writes to the settings and `deviceInfoOf` reads
 * them back in the plugin's format. Neither checks the link or waits, so the caller has to do both
 * first.
 */
import type { HeadsetCommands, HeadsetDeviceInfo } from "@/kit/headsetPlugin";
import { createDevice } from "./device";

/** The function ids of the five kinds of tap, for each earbud. */
type Keys = { left: number[]; right: number[] };

const simpleKeys: Keys = { left: [1, 6, 0, 0, 0], right: [1, 5, 0, 0, 0] };
const standardKeys: Keys = { left: [1, 6, 3, 8, 7], right: [1, 5, 2, 8, 4] };

/**
 * `customKeys` starts as a deep copy because `setGestureAction` writes into its arrays; sharing
 * them would change the standard keys of every headset.
 */
function createHeadset(name: string, version: string, leftBattery: number, rightBattery: number) {
  return createDevice(name, {
    version,
    leftBattery,
    rightBattery,
    dualMode: 0,
    transparency: 0,
    language: 0,
    /** 0 simple, 1 custom, 2 standard. */
    keyMode: 0,
    customKeys: structuredClone(standardKeys),
    eqMode: 0,
    gains: Array<number>(10).fill(0),
    codecs: 0,
    timesRung: 0,
  });
}

export const headsets = {
  mossane: createHeadset("Mossane TWS", "1.4.2", 86, 82),
  tiravo: createHeadset("Vornel Tiravo", "2.0.7", 64, 71),
  pendrelFulmix: createHeadset("Péndrel Fulmix", "1.1.0", 93, 28),
};

export type Headset = ReturnType<typeof createHeadset>;
type Settings = Headset["settings"];

/**
 * Picks by position, so the order must match the codes of `keyMode`. An unknown code falls back to
 * the simple keys.
 */
export const activeKeys = ({ keyMode, customKeys }: Settings) => [simpleKeys, customKeys, standardKeys][keyMode] ?? simpleKeys;

/**
 * Puts left and right in turn for each tap and adds 16 to the right ids. The simple keys become
 * [1, 17, 6, 21, 0, 16, 0, 16, 0, 16]. Both lists must be equally long.
 */
const interleave = ({ left, right }: Keys) => left.flatMap((id, tap) => [id, right[tap]! + 16]);

/**
 * The three key sets are reported whichever is active, and `gestureModeCode` tells which one that
 * is. Gains appear for the Tiravo alone and the codec value for the Péndrel Fulmix alone; for
 * others the field is absent, not undefined.
 */
export function deviceInfoOf(headset: Headset): HeadsetDeviceInfo {
  const { name, settings } = headset;
  return {
    deviceName: name,
    leftDeviceBattery: settings.leftBattery,
    rightDeviceBattery: settings.rightBattery,
    dualModeCode: settings.dualMode,
    transparencyModeCode: settings.transparency,
    languageCode: settings.language,
    gestureModeCode: settings.keyMode,
    simpleGestureConfig: interleave(simpleKeys),
    customGestureConfig: interleave(settings.customKeys),
    standardGestureConfig: interleave(standardKeys),
    version: settings.version,
    ...(headset === headsets.tiravo && { gains: [...settings.gains] }),
    ...(headset === headsets.pendrelFulmix && { codecUserConfigValue: settings.codecs }),
  };
}

/** What each command does to a headset. */
export const commands: { [Name in keyof HeadsetCommands]: (settings: Settings, payload: HeadsetCommands[Name]) => unknown } = {
  setDualMode: (settings, { enabled }) => (settings.dualMode = Number(enabled)),
  setTransparencyMode: (settings, { enabled }) => (settings.transparency = enabled),
  setLanguage: (settings, { language }) => (settings.language = language),
  setEqMode: (settings, { mode }) => (settings.eqMode = mode),
  // The range includes both ends: [3, 5] replaces three gains from index 3. `eqValues` has to hold
  // as many values, or the list changes its length.
  setCustomEq: (settings, { range: [first, last], eqValues }) => settings.gains.splice(first, last - first + 1, ...eqValues),
  setGestureMode: (settings, { mode }) => (settings.keyMode = mode),
  // Actions below 10 belong to the left earbud, the others to the right, and the last digit is the
  // tap's index: 3 sets `left[3]`, 12 sets `right[2]`.
  setGestureAction: ({ customKeys }, { action, function: id }) => (customKeys[action < 10 ? "left" : "right"][action % 10] = id),
  setFindDevice: (settings) => (settings.timesRung += 1),
  setCodecConfig: (settings, { value }) => (settings.codecs = value),
};
