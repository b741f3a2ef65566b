/*
 * Makes speakers in their factory state and the records that the collections start from.
 * `factoryState` draws its defaults from the first entry of each preset list, `newSpeaker` adds an
 * identity without an owner, and `seedSpeakers` overrides that for the bound ones.
 */
import { exampleUser, people } from "../users/seed";
import { animations, fonts } from "./choices";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { wallpapers } from "./presets/wallpapers";
import { whiteNoises } from "./presets/whiteNoises";
import type { Carousel, CustomWallpaper, MediaType, Speaker, SpeakerState } from "./types";

const SPEAKER_IDS = { example: "Q8-1001", unbound: "Q8-2002", foreign: "Q8-3003" };

/**
 * Starts at the first wallpaper of its type, so the list needs at least one of each. With `since`
 * at the present, that item stays for the first 60 seconds.
 */
const carousel = (type: MediaType): Carousel => ({
  activeKey: wallpapers.find(({ mediaType }) => mediaType === type)!.key,
  since: Date.now(),
  animation: animations[0]!.key,
  interval: 60,
});

/**
 * A function, because each speaker needs carousels, lyric settings and a file list of its own to
 * change.
 */
export const factoryState = (): SpeakerState => ({
  screen: "image",
  volume: 40,
  brightness: 80,
  soundEffect: "1",
  soundFieldAdapt: "false",
  language: "zh-Hans",
  timezone: "Asia/Shanghai",
  autoTimezone: false,
  autoCalibrateTime: true,
  bluetoothName: "Tessary Q8",
  connectedName: "",
  network: "Home",
  passwordHash: "",
  whiteNoise: { open: false, key: whiteNoises[0]!.key, sleepTimer: -1, endsAt: 0 },
  lyric: { key: lyricBackgrounds[0]!.key, albumValue: "", font: fonts[0]!.key, color: "#ffffff", floats: false, effect: "1", fontSize: 20 },
  clockKey: clockStyles[0]!.key,
  carousels: { image: carousel("image"), video: carousel("video") },
  desktopUrl: "",
  showsWeather: false,
  playing: false,
  track: 0,
  audioFiles: [],
});

/**
 * `boundAt: 0` keeps it out of `speakersOf` for any user.
 */
export const newSpeaker = (deviceId: string): Speaker => ({ ...factoryState(), deviceId, deviceName: "Tessary Q8", userId: 0, boundAt: 0 });

/**
 * A `boundAt` of 1 counts as bound and sorts before speakers bound at a real time.
 */
export const seedSpeakers = (): Speaker[] => [
  { ...newSpeaker(SPEAKER_IDS.example), deviceName: "Living Room", userId: exampleUser.userId, boundAt: 1, connectedName: "Robin's phone" },
  newSpeaker(SPEAKER_IDS.unbound),
  { ...newSpeaker(SPEAKER_IDS.foreign), deviceName: "Mira's Studio", userId: people[1]!.userId, boundAt: 1 },
];

export const seedCustomWallpapers = (): CustomWallpaper[] =>
  [1001, 1002].map((id) => {
    const url = `/media/photos/${id}.jpg`;
    return { id, deviceId: SPEAKER_IDS.example, mediaType: "image", name: `艺术壁纸_${id}`, url, coverUrl: url };
  });
