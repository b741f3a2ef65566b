/*
 * Sends commands to a speaker and reads what it reports. Loose setting fields pass through a body
 * builder of `./speakerBodies` and go out with the shared `command` options, while an echo waits
 * longer. Replies with presets or a module's state come in several shapes, which `pickPresets` and
 * `pickModuleData` reduce to one. Unbinding a device and adding or deleting a preset also pass a
 * `findOut`, which reads the lists back when the answer was lost.
 */
import type { Id } from "@api/operation";
import {
  type CustomPresetBody,
  type DesktopBackgroundBody,
  type FloatingLyricsBody,
  type ForSpeaker,
  type MediaControlBody,
  type SongOperation,
  type WhiteNoiseSwitchBody,
  type WifiBody,
  speakerApi,
} from "@api/speaker";
import type { ModuleEntry, ModuleType, Modules, PresetLists, PresetType, Presets, WallpaperPreset } from "@api/speakerModules";
import { callsOf, look } from "./calls";
import * as bodies from "./speakerBodies";

const calls = callsOf(speakerApi);

/** The server answers a command or an echo only once the speaker has. Neither is ever repeated. */
const command = { timeout: 35_000, MAX_RETRIES: 0 };
const echo = { timeout: 60_000, MAX_RETRIES: 0 };

export const {
  bindDevice,
  changeDevicePassword,
  getDeviceBindings,
  postAlbumBackground,
  postDeviceWeather,
  requestDeviceState,
  uploadAudio,
} = calls;
/**
 * If the answer is lost, the bindings are read again and searched for this device.
 */
export const unbindDevice = (deviceId: string, userId: Id) =>
  calls.unbindDevice(
    { deviceId, userId },
    { findOut: async () => !(await getDeviceBindings({}, look)).data?.some((binding) => binding.deviceId === deviceId) },
  );
export const getDeviceInfo = (deviceId: string) => calls.getDeviceInfo({ deviceId });
export const getBluetoothStatus = (deviceId: string) => calls.getBluetoothStatus({ deviceId });
export const switchDeviceSong = (body: ForSpeaker & { operation: SongOperation }) => calls.switchDeviceSong(body);

export const getDevicePresets = (deviceId: string, type?: PresetType, options?: typeof look) =>
  calls.getDevicePresets({ deviceId, type }, options);
/**
 * An empty name or cover address is left out of the body instead of being sent as blank text.
 */
export const addCustomPreset = ({ name, coverUrl, ...body }: CustomPresetBody) =>
  calls.addCustomPreset(
    { ...body, ...(name && { name }), ...(coverUrl && { coverUrl }) },
    {
      ...command,
      async findOut() {
        const presets = pickPresets(await getDevicePresets(body.deviceId, body.resourceType, look), body.resourceType);
        // Each upload has an address of its own.
        return presets.some(({ url }) => url === body.url);
      },
    },
  );
export const deleteCustomPreset = (type: PresetType, resourceId: Id, deviceId: string) =>
  calls.deleteCustomPreset(
    { type, resourceId, deviceId },
    {
      ...command,
      async findOut() {
        const presets: WallpaperPreset[] = pickPresets(await getDevicePresets(deviceId, type, look), type);
        // Ids are compared as text, so 7 and "7" match. An entry with the same id that bears none
        // of the three custom marks doesn't count as the deleted preset.
        const isSame = ({ id, custom, isCustom, source }: WallpaperPreset) =>
          String(id) === String(resourceId) && (custom || isCustom || source === "custom");
        return !presets.some(isSame);
      },
    },
  );

export const requestModuleEcho = (body: ForSpeaker & { type: ModuleType }) => calls.requestModuleEcho(body, echo);
export const postSystemSetting = (fields: bodies.SystemSettingFields) => calls.postSystemSetting(bodies.systemSettingBody(fields), command);
export const postLyricSetting = (fields: bodies.LyricFields) => calls.postLyric(bodies.lyricBody(fields), command);
/**
 * Uses the same operation as `postLyricSetting`, but skips `lyricBody`, which would drop the
 * fields that it doesn't list.
 */
export const postFloatingLyrics = (body: FloatingLyricsBody) => calls.postLyric(body, command);
export const postDesktopBackground = (body: DesktopBackgroundBody) => calls.postLyric(body, command);
export const postWhiteNoiseSetting = (fields: bodies.WhiteNoiseFields) => calls.postWhiteNoise(bodies.whiteNoiseBody(fields), command);
/** Starts or stops the noise itself, with `open`. A `sleepTimer` of -1 only ends its timer. */
export const postWhiteNoiseSwitch = (body: WhiteNoiseSwitchBody) =>
  calls.postWhiteNoise({ ...bodies.whiteNoiseBody(body), ...body }, command);
export const postBluetoothSetting = (fields: bodies.BluetoothFields) => calls.postBluetoothSetting(bodies.bluetoothBody(fields), command);
export const postWifiNetwork = (body: WifiBody) => calls.postWifiNetwork(body, command);
export const postMediaControl = (body: MediaControlBody) => calls.postMediaControl(body, command);
export const postClockStyle = (fields: bodies.ClockStyleFields) => calls.postClockStyle(bodies.clockStyleBody(fields), command);

type Reply = { data?: unknown } | null | undefined;

/**
 * The names are tried in this order and the first that holds an array wins, so a null
 * `whiteNoises` gives way to `whiteNoiseList`.
 */
const presetFields: Record<PresetType, (keyof PresetLists)[]> = {
  white_noise: ["whiteNoises", "whiteNoiseList"],
  lyric_background: ["lyricBackgrounds"],
  wallpaper: ["wallpapers"],
  clock: ["clockStyles"],
};

/** The list in a reply of `getDevicePresets`, which holds it bare or under a name. */
export function pickPresets<Type extends PresetType>(reply: Reply, type: Type): Presets[Type][] {
  const data = reply?.data as PresetLists | undefined;
  // `data` itself comes last, for a reply that is the bare list. A null reply makes every
  // candidate undefined and ends as an empty list.
  const list = [...presetFields[type].map((field) => data?.[field]), data].find((candidate) => Array.isArray(candidate));
  // Drops null entries, so that callers can read the fields of each preset without a check.
  return (list ?? []).filter(Boolean) as Presets[Type][];
}

/** One module's state from a reply of `requestModuleEcho`, or null when the reply doesn't hold it. */
export function pickModuleData<Type extends ModuleType>(reply: Reply, type: Type): Modules[Type] | null {
  return (unwrapModule(reply?.data, type) ?? null) as Modules[Type] | null;
}

/**
 * Tells the shapes of an echo apart by elimination, so the order of the checks matters: a list,
 * then no object at all, then a bare state, then an entry with a name, and last a wrapper without
 * one.
 */
function unwrapModule(echoed: unknown, type: ModuleType) {
  const isAsked = (entry: ModuleEntry | null) => entry?.model === type || entry?.type === type;
  // When no entry fits, this gives undefined, which `pickModuleData` turns into null.
  if (Array.isArray(echoed)) return (echoed as ModuleEntry[]).find(isAsked)?.data;
  if (typeof echoed !== "object" || echoed === null) return null;
  const entry = echoed as ModuleEntry;
  // Without `data` the object is taken for the state itself: `{ activeKey: "1" }` comes back
  // whole.
  if (entry.data === undefined || entry.data === null) return entry;
  if (isAsked(entry)) return entry.data;
  // The entry is named after another module, so its state must not pass for the one asked for.
  if (entry.model || entry.type) return null;
  // In a nameless wrapper, `data` is the state only if it is a plain object. In `{ data: [1] }`
  // the array is a field of the state, so the outer object is returned.
  return typeof entry.data === "object" && !Array.isArray(entry.data) ? entry.data : entry;
}
