/** What the panel sees of the simulated speakers. Names are in English. */
import type { SleepTimer } from "./speaker";

/** GET lists the speakers; POST adds an unbound one. */
export const speakersPath = "/stand-in/speakers";

/** How long a slow echo takes, in ms. */
export const slowEchoDelay = 5000;

export type ScreenMode = "image" | "video" | "clock" | "whiteNoise" | "lyric" | "desktop";

interface Shown {
  key: string;
  name: string;
  url: string;
}

interface ShownCarousel extends Shown {
  animation: string;
  /** Seconds. */
  interval: number;
}

export interface SpeakerView {
  deviceId: string;
  deviceName: string;
  /** 0 while it is unbound. */
  ownerId: number;
  /** Names the field that fills the screen. */
  screen: ScreenMode;
  image: ShownCarousel;
  video: ShownCarousel;
  clock: Shown;
  /** `endsAt` is in ms since 1970, 0 without a running timer. */
  whiteNoise: Shown & { open: boolean; sleepTimer: SleepTimer; endsAt: number };
  lyric: Shown & { albumValue: string; font: string; color: string; floats: boolean; effect: string; fontSize: number };
  desktop: Shown;
  soundEffect: string;
  /** Percentages. */
  volume: number;
  brightness: number;
  language: string;
  timezone: string;
  bluetoothName: string;
  network: string;
  hasPassword: boolean;
  audioFiles: string[];
  playing: boolean;
  track: number;
  showsWeather: boolean;
}
