import type { SleepTimer } from "@api/speaker";
import type { ScreenMode } from "@api/standInSpeaker";
import type { Wording } from "../core/operation";

/** Something that a speaker offers: a font, a language, a sound effect. */
export interface Choice {
  key: string;
  name: Wording;
}

export interface Preset extends Choice {
  url: string;
  coverUrl?: string;
}

export interface WhiteNoise extends Preset {
  artist?: Wording;
  badge?: string;
}

export type MediaType = "image" | "video";

export interface Wallpaper extends Preset {
  mediaType: MediaType;
}

/** A picture or film that a speaker's owner has added to its photo frame. */
export interface CustomWallpaper {
  id: number;
  deviceId: string;
  mediaType: MediaType;
  name: string;
  url: string;
  coverUrl: string;
}

export interface Carousel {
  /** The item that it showed at the time `since`, in ms since 1970. It has turned on from there. */
  activeKey: string;
  since: number;
  animation: string;
  /** Seconds. */
  interval: number;
}

export interface SpeakerState {
  /** What was last sent to the screen. */
  screen: ScreenMode;
  /** Percentages. */
  volume: number;
  brightness: number;
  /** "0" while effects are off. */
  soundEffect: string;
  soundFieldAdapt: string;
  language: string;
  timezone: string;
  autoTimezone: boolean;
  autoCalibrateTime: boolean;
  bluetoothName: string;
  /** The phone that is connected over Bluetooth; empty for none. */
  connectedName: string;
  /** The name of its Wi-Fi network. */
  network: string;
  passwordHash: string;
  /** `endsAt` is in ms since 1970, 0 without a running timer. */
  whiteNoise: { open: boolean; key: string; sleepTimer: SleepTimer; endsAt: number };
  /** An `albumValue` takes the place of the theme's picture until the next theme is chosen. */
  lyric: { key: string; albumValue: string; font: string; color: string; floats: boolean; effect: string; fontSize: number };
  clockKey: string;
  carousels: Record<MediaType, Carousel>;
  desktopUrl: string;
  showsWeather: boolean;
  playing: boolean;
  /** Counts up and down with each skip. */
  track: number;
  /** The addresses of the audio files that it was sent. */
  audioFiles: string[];
}

export interface Speaker extends SpeakerState {
  deviceId: string;
  deviceName: string;
  /** Its owner, or its last one. */
  userId: number;
  /** In ms since 1970; 0 while it is unbound. */
  boundAt: number;
}
