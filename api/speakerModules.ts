/** What a speaker reports of its modules, and the presets that the server offers for them. Firmwares spell some fields differently. */
import type { Id } from "./operation";

export type PresetType = "white_noise" | "lyric_background" | "wallpaper" | "clock";

export interface SpeakerPreset {
  id?: Id;
  /** What commands and echoes call it. */
  presetKey?: Id;
  name?: string;
  url?: string;
  coverUrl?: string;
}

export interface WhiteNoisePreset extends SpeakerPreset {
  noiseTitle?: string;
  title?: string;
  artist?: string;
  musician?: string;
  author?: string;
  noiseCover?: string;
  noiseCoverChecked?: string;
  image?: string;
  /** "NEW", "PLUS" or any other word. */
  badge?: string;
}

export interface WallpaperPreset extends SpeakerPreset {
  /** "image" or "video", in any letter case. Without it, the address tells. */
  mediaType?: string;
  /** Each of these three marks a user's own item; `source` by "custom". */
  custom?: boolean;
  isCustom?: boolean;
  source?: string;
  resourceId?: Id;
}

export interface Presets {
  white_noise: WhiteNoisePreset;
  lyric_background: SpeakerPreset;
  wallpaper: WallpaperPreset;
  clock: SpeakerPreset;
}

export interface PresetLists {
  whiteNoises?: WhiteNoisePreset[];
  whiteNoiseList?: WhiteNoisePreset[];
  lyricBackgrounds?: SpeakerPreset[];
  wallpapers?: WallpaperPreset[];
  clockStyles?: SpeakerPreset[];
}

export interface EchoOption {
  key?: Id;
  name?: string;
}

/** An entry of a speaker's theme list: a bare key, or a key with a name. */
export type ThemeEntry = Id | EchoOption;

export interface ThemeEcho {
  ThemeList?: ThemeEntry[];
  themeList?: ThemeEntry[];
  activeThemeKey?: Id;
  activeKey?: Id;
}

export interface WhiteNoiseEcho extends ThemeEcho {
  /** Minutes; -1 for no timer; the empty text for a timer without a time. */
  sleepTimer?: number | string;
}

export interface LyricEcho extends ThemeEcho {
  fontList?: EchoOption[];
  activefont?: Id;
  activeFont?: Id;
  font?: Id;
  color?: string;
}

export interface ClockEcho extends ThemeEcho {
  listKey?: ThemeEntry[];
}

export interface CarouselEcho {
  listKey?: ThemeEntry[];
  animationList?: (EchoOption & { value?: Id; label?: string })[];
  activeAnimation?: Id;
  /** Seconds. */
  carouselInterval?: number | string;
  activeKey?: Id;
}

export interface SystemSettingEcho {
  soundEffectList?: (EchoOption & { value?: Id; label?: string; image?: string; coverUrl?: string; activeImage?: string })[];
  /** "0": the effects are off. */
  selectedSoundEffect?: Id;
  soundFieldAdapt?: string;
  /** A fraction, a percentage or a byte. */
  volume?: number | string;
  /** A percentage. */
  brightness?: number | string;
  langList?: EchoOption[];
  selectedLangKey?: Id;
  timezoneList?: (string | EchoOption)[];
  timezoneLists?: (string | EchoOption)[];
  selectedTimeZoneKey?: Id;
  autoCalibrateTime?: boolean;
  autoConfirmTimezoneNet?: boolean;
}

export interface BluetoothEcho {
  /** The name that phones see. */
  name?: string;
  bluetoothName?: string;
  deviceName?: string;
  /** The device that is connected to the speaker; the empty text for none. */
  activeDeviceName?: string;
  connectedName?: string;
  connectedDeviceName?: string;
}

export interface Modules {
  SystemSetting: SystemSettingEcho;
  Bluetooth: BluetoothEcho;
  white_noise: WhiteNoiseEcho;
  lyric: LyricEcho;
  clock: ClockEcho;
  wallpaper_image: CarouselEcho;
  wallpaper_video: CarouselEcho;
}

export type ModuleType = keyof Modules;

/** A module's state in a wrapper, which may name the module in either field. */
export interface ModuleEntry {
  model?: string;
  type?: string;
  data?: Modules[ModuleType];
}

export type ModuleEcho = ModuleEntry[] | ModuleEntry | Modules[ModuleType];
