/** The smart speaker has no link to the phone: the app server relays every command and reports its state. */
import { type Data, type Id, del, get, post } from "./operation";
import type { ModuleEcho, ModuleType, PresetLists, PresetType, SpeakerPreset } from "./speakerModules";

/** The JSON text of the QR code that a speaker shows. */
export interface DeviceBindQr {
  deviceId: string;
}

export interface DeviceBinding {
  deviceId: string;
  deviceName: string;
  /** The model's picture for "zh-Hans", and for every other language. */
  modelIcon?: string;
  modelIconEn?: string;
  modelName?: string;
}

export interface DeviceDetail {
  deviceId: string;
  deviceName: string;
  /** Texts that hold a number of gigabytes: "64GB". */
  deviceStorage?: string;
  freeStorage?: string;
}

/** One record for each function of the screen. `open` is "true" or "false", in any letter case. */
export interface ControlInfo {
  content?: {
    lyric?: { open?: string; fontColor?: string; fontSelect?: string; textEffects?: string; textSize?: string | number };
    whiteNoise?: { open?: string; type?: string };
    /** A fraction, a percentage or a byte. */
    volume?: { value?: string | number };
    /** From 0, the brightest, to 255. */
    backlight?: { value?: string | number };
    EQ?: { current?: string };
  };
}

export interface DeviceState extends DeviceDetail {
  ControlInfo?: ControlInfo;
}

export interface ForSpeaker {
  deviceId: string;
}

export interface SystemSettingBody extends ForSpeaker {
  /** "0" switches the effects off. */
  selectedSoundEffect?: string;
  soundFieldAdapt?: string;
  /** From 0 to 100. */
  volume?: number;
  /** From 1 to 100. */
  brightness?: number;
  selectedLangKey?: string;
  autoConfirmTimezoneNet?: boolean;
  /** The chosen time zone. In the echo, the field of this name holds the options. */
  timezoneList?: string[];
  autoCalibrateTime?: boolean;
}

export interface LyricBody extends ForSpeaker, Partial<Record<`key${1 | 2 | 3 | 4 | 5}`, string>> {
  font?: string;
  color?: string;
  activeThemeKey?: string;
}

export interface FloatingLyricsBody extends ForSpeaker {
  open?: boolean;
  /** The text effect, from 1 to 6. */
  special?: Id;
  fontSize?: number;
}

export interface DesktopBackgroundBody extends ForSpeaker {
  originalUrl: string;
}

/** Minutes; -1 for no timer; the empty text for a timer without a time. */
export type SleepTimer = number | "";

export interface WhiteNoiseBody extends ForSpeaker {
  activeThemeKey?: string;
  sleepTimer?: SleepTimer;
}

export interface WhiteNoiseSwitchBody extends ForSpeaker {
  open: boolean;
}

export interface BluetoothBody extends ForSpeaker {
  name: string;
  activeDeviceName: string;
  /** "true" disconnects the device `activeDeviceName`. */
  deleteDevice: "true" | "false";
}

export interface WifiBody extends ForSpeaker {
  ssid: string;
  password: string;
}

export interface MediaControlBody extends ForSpeaker {
  type: "image" | "video";
  activeKey?: string;
  activeAnimation?: string;
  /** Seconds. */
  carouselInterval?: number;
}

export const BackType = { picture: 0, video: 1 } as const;

export interface CustomPresetBody extends ForSpeaker {
  resourceType: "wallpaper";
  url: string;
  backType: (typeof BackType)[keyof typeof BackType];
  name?: string;
  coverUrl?: string;
}

export const SongOperation = { playOrPause: 1, previous: 2, next: 3 } as const;
export type SongOperation = (typeof SongOperation)[keyof typeof SongOperation];

export const speakerApi = {
  getDeviceBindings: get("/device/bindings", "reads").answers<Data<DeviceBinding[]>>(),
  bindDevice: post("/device/bind", "repeatable").takes<ForSpeaker>(),
  unbindDevice: get("/device/unbind/:deviceId/:userId", "remembered"),
  getDeviceInfo: get("/device/info/:deviceId", "reads").answers<Data<DeviceDetail>>(),
  requestDeviceState: post("/device/request", "reads").takes<ForSpeaker>().answers<Data<DeviceState>>(),
  changeDevicePassword: post("/device/changePassword", "repeatable").takes<ForSpeaker & { newPassword: string }>(),

  getDevicePresets: get("/device/presets/:deviceId", "reads").takes<{ type?: PresetType }>().answers<Data<PresetLists | SpeakerPreset[]>>(),
  addCustomPreset: post("/device/preset/custom", "once").takes<CustomPresetBody>(),
  deleteCustomPreset: del("/device/preset/custom/:type/:resourceId", "remembered").takes<ForSpeaker>("query"),

  requestModuleEcho: post("/device/module/request", "reads").takes<ForSpeaker & { type: ModuleType }>().answers<Data<ModuleEcho>>(),
  postSystemSetting: post("/device/systemSetting", "repeatable").takes<SystemSettingBody>(),
  postLyric: post("/device/lyric", "repeatable").takes<LyricBody & FloatingLyricsBody & Partial<DesktopBackgroundBody>>(),
  postWhiteNoise: post("/device/whiteNoise", "repeatable").takes<WhiteNoiseBody & Partial<WhiteNoiseSwitchBody>>(),
  postBluetoothSetting: post("/device/bluetooth", "repeatable").takes<BluetoothBody>(),
  postWifiNetwork: post("/device/wifi", "repeatable").takes<WifiBody>(),
  postMediaControl: post("/device/media", "repeatable").takes<MediaControlBody>(),
  postClockStyle: post("/device/clock/style", "repeatable").takes<ForSpeaker & { activeThemeKey?: string }>(),

  switchDeviceSong: post("/device/switchSong", "once").takes<ForSpeaker & { operation: SongOperation }>(),
  /** `updated` is false while the speaker is offline. */
  getBluetoothStatus: get("/device/bluetooth/:deviceId/status", "reads").answers<Data<{ updated: boolean; playing: boolean }>>(),
  postDeviceWeather: post("/device/weather", "repeatable").takes<ForSpeaker>(),
  postAlbumBackground: post("/device/album/background", "repeatable").takes<ForSpeaker & { albumValue: Id }>(),
  /** Goes to the user's first speaker. */
  uploadAudio: post("/device/sendCosUrl", "repeatable").takes<{ cosUrl: string }>(),
};
