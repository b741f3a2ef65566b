/** What a speaker reports. */
import type { DeviceDetail, DeviceState } from "@api/speaker";
import type { ModuleType, Modules } from "@api/speakerModules";
import { type Call, localized } from "../core/operation";
import { animations, fonts, languages, soundEffects, timezones } from "./choices";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";
import { shownWallpaper, wallpapersOf, whiteNoiseOf } from "./records";
import type { Choice, MediaType, Speaker } from "./types";

type Reader = Pick<Call, "locale">;

/**
 * Copies only the key and the name in the caller's language, so a preset's url and other fields
 * stay out of the echo.
 */
const options = (offered: Choice[], call: Reader) => offered.map(({ key, name }) => ({ key, name: localized(...name, call) }));

/** As a percentage, 1 would be read as a full volume. */
const volumeFraction = ({ volume }: Speaker) => volume / 100;

/**
 * Called once per media type, it returns the reader for that type. The active key comes from
 * shownWallpaper and not from the stored activeKey, since the stored one may no longer exist, for
 * example after a custom film was deleted.
 */
const carouselEcho = (type: MediaType) => (speaker: Speaker, call: Reader) => ({
  listKey: wallpapersOf(speaker, type).map(({ key }) => key),
  animationList: options(animations, call),
  activeAnimation: speaker.carousels[type].animation,
  carouselInterval: speaker.carousels[type].interval,
  activeKey: shownWallpaper(speaker, type).key,
});

/**
 * The mapped type demands a reader for each module type, so a type without one fails to compile.
 * requestModuleEcho also checks the requested type against these keys.
 */
export const echoes: { [Type in ModuleType]: (speaker: Speaker, call: Reader) => Modules[Type] } = {
  // Volume and brightness use different scales here: a stored 40 is sent as 0.4 for the volume and
  // as 40 for the brightness.
  SystemSetting: (speaker, call) => ({
    soundEffectList: options(soundEffects, call),
    selectedSoundEffect: speaker.soundEffect,
    soundFieldAdapt: speaker.soundFieldAdapt,
    volume: volumeFraction(speaker),
    brightness: speaker.brightness,
    langList: options(languages, call),
    selectedLangKey: speaker.language,
    timezoneList: options(timezones, call),
    selectedTimeZoneKey: speaker.timezone,
    autoCalibrateTime: speaker.autoCalibrateTime,
    autoConfirmTimezoneNet: speaker.autoTimezone,
  }),
  Bluetooth: (speaker) => ({ name: speaker.bluetoothName, activeDeviceName: speaker.connectedName }),
  white_noise: (speaker, call) => {
    // Read through whiteNoiseOf, as in stateOf and the panel, so that all three agree on the
    // noise.
    const { key, sleepTimer } = whiteNoiseOf(speaker);
    return { ThemeList: options(whiteNoises, call), activeThemeKey: key, sleepTimer };
  },
  // The active theme is always lyric.key, even while an album background covers it on the screen.
  lyric: ({ lyric }, call) => ({
    ThemeList: options(lyricBackgrounds, call),
    activeThemeKey: lyric.key,
    fontList: options(fonts, call),
    activefont: lyric.font,
    color: lyric.color,
  }),
  clock: (speaker, call) => ({ ThemeList: options(clockStyles, call), activeThemeKey: speaker.clockKey }),
  wallpaper_image: carouselEcho("image"),
  wallpaper_video: carouselEcho("video"),
};

/**
 * The storage figures are fixed texts, the same for every speaker.
 */
export const detailOf = ({ deviceId, deviceName }: Speaker): DeviceDetail => ({
  deviceId,
  deviceName,
  deviceStorage: "64GB",
  freeStorage: "41.5GB",
});

/**
 * Builds the reply from the same stored speaker as the echoes, but in another format, where
 * switches and sizes are text.
 */
export function stateOf(speaker: Speaker): DeviceState {
  const { floats, color, font, effect, fontSize } = speaker.lyric;
  const noise = whiteNoiseOf(speaker);
  // The noise type is "0" unless the noise is on and has a key. The backlight runs backwards from
  // 0 to 255: brightness 100 gives 0, and 20 gives 255 × 0.8 = 204.
  const content = {
    lyric: { open: String(floats), fontColor: color, fontSelect: font, textEffects: effect, textSize: String(fontSize) },
    whiteNoise: { open: String(noise.open), type: noise.open && noise.key ? noise.key : "0" },
    volume: { value: volumeFraction(speaker) },
    backlight: { value: Math.round(255 * (1 - speaker.brightness / 100)) },
    EQ: { current: speaker.soundEffect },
  };
  return { ...detailOf(speaker), ControlInfo: { content } };
}
