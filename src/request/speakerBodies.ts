/** The bodies of the speaker's commands. Each takes loose values, and keeps only the fields that the speaker knows. */
import { clamp, isNil, omitBy } from "es-toolkit";
import type { Id } from "@api/operation";
import type { BluetoothBody, ForSpeaker, LyricBody, SleepTimer, SystemSettingBody, WhiteNoiseBody } from "@api/speaker";
import { isBlank, keyText } from "@/utils/speakerValues";

/**
 * The loose input of a body: the speaker's `deviceId` and the named fields, each of which may be
 * missing or null.
 */
type Fields<Name extends string, Value = Id> = ForSpeaker & { [Field in Name]?: Value | null };

/**
 * Only null and undefined are dropped; "", 0 and false stay. An empty `sleepTimer` reaches the
 * speaker that way.
 */
const withoutAbsent = <Body extends ForSpeaker>(body: Body) => omitBy(body, isNil) as Body;

/** The first of the values that isn't blank, as text. */
const text = (...values: unknown[]) => values.find((value) => !isBlank(value))?.toString();
/**
 * Keeps "not given" apart from false: 0 becomes false and is sent, while null becomes undefined
 * and is left out.
 */
const flag = (value: unknown) => (isNil(value) ? undefined : Boolean(value));

/**
 * Rounds first and clamps after, so "73.5" gives 74 and 130 gives 100. `least` is the lower bound.
 */
function percent(value: unknown, least: number) {
  // The blank check has to come first, since `Number("")` is 0 and would be sent as a real value.
  return isBlank(value) || !Number.isFinite(Number(value)) ? undefined : clamp(Math.round(Number(value)), least, 100);
}

export type SystemSettingFields = Fields<"selectedSoundEffect" | "volume" | "brightness" | "selectedLangKey" | "selectedTimeZoneKey"> &
  Fields<"soundFieldAdapt" | "autoConfirmTimezoneNet" | "autoCalibrateTime", Id | boolean> &
  Fields<"timezoneList", (Id | null)[]>;

export function systemSettingBody(fields: SystemSettingFields): SystemSettingBody {
  const chosenZone = isBlank(fields.selectedTimeZoneKey) ? undefined : [fields.selectedTimeZoneKey];
  // A list of zones wins over the single chosen key, and an empty list counts as none. With
  // neither, the field is left out, but `[null]` is still sent, as an empty list.
  const zones = fields.timezoneList?.length ? fields.timezoneList : chosenZone;
  return withoutAbsent({
    deviceId: fields.deviceId,
    selectedSoundEffect: text(fields.selectedSoundEffect),
    soundFieldAdapt: fields.soundFieldAdapt?.toString(),
    volume: percent(fields.volume, 0),
    brightness: percent(fields.brightness, 1),
    selectedLangKey: text(fields.selectedLangKey),
    autoConfirmTimezoneNet: flag(fields.autoConfirmTimezoneNet),
    timezoneList: zones?.map(keyText).filter(Boolean),
    autoCalibrateTime: flag(fields.autoCalibrateTime),
  });
}

const numberedKeys = ["key1", "key2", "key3", "key4", "key5"] as const;

export type LyricFields = Fields<"font" | "fontId" | "color" | "activeThemeKey" | "presetKey" | (typeof numberedKeys)[number]>;

/**
 * A blank `font` gives way to `fontId`, and a blank `activeThemeKey` to `presetKey`. Zero isn't
 * blank, so a `key2` of 0 is sent as "0".
 */
export function lyricBody(fields: LyricFields): LyricBody {
  return withoutAbsent({
    deviceId: fields.deviceId,
    font: text(fields.font, fields.fontId),
    color: text(fields.color),
    activeThemeKey: text(fields.activeThemeKey, fields.presetKey),
    ...Object.fromEntries(numberedKeys.map((name) => [name, text(fields[name])])),
  });
}

export type WhiteNoiseFields = Fields<"activeThemeKey" | "presetKey" | "noiseId" | "type" | "sleepTimer" | "sleepMinutes"> &
  Fields<"open", boolean>;

function sleepTimerOf({ sleepTimer, sleepMinutes, open }: WhiteNoiseFields): SleepTimer | undefined {
  // `??` passes over null and undefined only, so an empty `sleepTimer` still wins over
  // `sleepMinutes`. Switching off, with neither given, ends the timer with -1.
  const value = sleepTimer ?? text(sleepMinutes) ?? (open === false ? -1 : undefined);
  // Must come before the conversion, which would make 0 of the empty text and so lose it.
  if (value === "") return "";
  const minutes = Number(value);
  // Passes -1 and positive numbers, cut to whole minutes: "25.7" gives 25. Zero, other negatives
  // and text that is no number leave the field out.
  return minutes === -1 || (Number.isFinite(minutes) && minutes > 0) ? Math.trunc(minutes) : undefined;
}

/**
 * The fallbacks of the key are joined with `??`, so an empty `presetKey` hides `noiseId`, and the
 * body then has no key.
 */
export function whiteNoiseBody(fields: WhiteNoiseFields): WhiteNoiseBody {
  return withoutAbsent({
    deviceId: fields.deviceId,
    activeThemeKey: text(fields.activeThemeKey, fields.presetKey ?? fields.noiseId ?? fields.type),
    sleepTimer: sleepTimerOf(fields),
  });
}

export type BluetoothFields = Fields<"name" | "activeDeviceName"> & Fields<"deleteDevice", boolean | string>;

/**
 * Nothing is left out here, unlike in the other bodies: a missing name is sent as "" and
 * `deleteDevice` as the text "true" or "false".
 */
export function bluetoothBody({ deviceId, name, activeDeviceName, deleteDevice }: BluetoothFields): BluetoothBody {
  const deletes = deleteDevice === true || deleteDevice === "true";
  return { deviceId, name: keyText(name), activeDeviceName: keyText(activeDeviceName), deleteDevice: deletes ? "true" : "false" };
}

export type ClockStyleFields = Fields<"activeThemeKey" | "presetKey">;

/**
 * With `activeThemeKey` empty and a `presetKey` of 4, the body holds "4".
 */
export function clockStyleBody({ deviceId, activeThemeKey, presetKey }: ClockStyleFields) {
  return withoutAbsent({ deviceId, activeThemeKey: text(activeThemeKey, presetKey) });
}
