/** What each command does to a speaker. It returns the changes, and refuses the whole command over one bad value. */
import { SongOperation, type speakerApi } from "@api/speaker";
import type { CallOf } from "../core/implement";
import { type Call, address, refuse, text } from "../core/operation";
import { hashPassword } from "../users/records";
import { animations, findChoice, fonts, languages, soundEffects, timezones } from "./choices";
import { clockStyles } from "./presets/clockStyles";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";
import { shownWallpaper, wallpapersOf, whiteNoiseOf } from "./records";
import type { Choice, Speaker, SpeakerState } from "./types";

/**
 * A command gets the speaker and the call and returns just the fields to change. It stores nothing
 * itself; relay() in operations.ts does that with the result, so a command that refuses leaves the
 * speaker as it was.
 */
type Command<Name extends keyof typeof speakerApi> = (speaker: Speaker, call: CallOf<(typeof speakerApi)[Name]>) => Partial<SpeakerState>;

const unsupported = (call: Pick<Call, "locale">) => refuse("The speaker doesn't support this setting", "设备不支持该设置", call);

/** Checks of a body's values. A field that the body lacks gives undefined. */
function checksOf(call: Pick<Call, "locale">) {
  // Two kinds of undefined are kept apart here: a missing value passes through so that the caller
  // can keep the old setting, while a present value that read() can't accept is refused. Using ??
  // rather than || lets false and 0 through as valid results.
  const check = <Value>(value: unknown, read: () => Value | undefined) => (value === undefined ? undefined : (read() ?? unsupported(call)));
  return {
    key: (value: unknown, offered: Choice[]) => check(value, () => findChoice(offered, value)?.key),
    flag: (value: unknown) => check(value, () => (typeof value === "boolean" ? value : undefined)),
    // Both bounds are included, and numeric text is converted: "40" gives 40. Text that isn't a
    // number becomes NaN, which fails the comparisons and is refused.
    number: (value: unknown, least: number, most: number) =>
      check(value, () => (Number(value) >= least && Number(value) <= most ? Number(value) : undefined)),
    // Takes # and three to eight hex digits in either case, so "#fff" passes and "red" is refused.
    colour: (value: unknown) => check(value, () => /^#[\da-f]{3,8}$/i.exec(text(value))?.[0]),
  };
}

export const systemSetting: Command<"postSystemSetting"> = (speaker, call) => {
  const { selectedSoundEffect, soundFieldAdapt, volume, brightness, selectedLangKey, timezoneList } = call.body;
  const { key, flag, number } = checksOf(call);
  // Sound effect "0" is let through by hand because soundEffects has no such key. The time zone
  // may come as one value or as a list, of which the first counts: ["Asia/Tokyo", "Europe/Berlin"]
  // gives "Asia/Tokyo", and an empty list keeps the current zone.
  return {
    soundEffect: selectedSoundEffect === "0" ? "0" : (key(selectedSoundEffect, soundEffects) ?? speaker.soundEffect),
    soundFieldAdapt: text(soundFieldAdapt, 10) || speaker.soundFieldAdapt,
    volume: number(volume, 0, 100) ?? speaker.volume,
    brightness: number(brightness, 1, 100) ?? speaker.brightness,
    language: key(selectedLangKey, languages) ?? speaker.language,
    timezone: key([timezoneList].flat()[0], timezones) ?? speaker.timezone,
    autoTimezone: flag(call.body.autoConfirmTimezoneNet) ?? speaker.autoTimezone,
    autoCalibrateTime: flag(call.body.autoCalibrateTime) ?? speaker.autoCalibrateTime,
  };
};

export const lyric: Command<"postLyric"> = ({ lyric }, call) => {
  const { activeThemeKey, font, color, open, special, fontSize, originalUrl } = call.body;
  // A picture address takes precedence: the rest of the body is neither read nor checked, and the
  // lyric settings stay as they are.
  if (address(originalUrl)) return { screen: "desktop", desktopUrl: address(originalUrl) };
  const { key, flag, number, colour } = checksOf(call);
  const theme = key(activeThemeKey, lyricBackgrounds);
  // Choosing a theme has to clear albumValue, because the panel prefers albumValue to key and
  // would go on showing the album background. Without a theme both stay. The effect is checked as
  // a number but stored as text, so 3 becomes "3".
  return {
    screen: "lyric",
    lyric: {
      key: theme ?? lyric.key,
      albumValue: theme ? "" : lyric.albumValue,
      font: key(font, fonts) ?? lyric.font,
      color: colour(color) ?? lyric.color,
      floats: flag(open) ?? lyric.floats,
      effect: String(number(special, 1, 6) ?? lyric.effect),
      fontSize: number(fontSize, 10, 110) ?? lyric.fontSize,
    },
  };
};

/**
 * Only albumValue changes. The theme in lyric.key stays behind it, and the panel falls back to
 * that theme once albumValue is empty.
 */
export const albumBackground: Command<"postAlbumBackground"> = ({ lyric }, call) => ({
  screen: "lyric",
  lyric: { ...lyric, albumValue: text(String(call.body.albumValue ?? "")) || unsupported(call) },
});

/**
 * The theme, the switch and the timer may come together or alone, and whatever is missing keeps
 * its value.
 */
export const whiteNoise: Command<"postWhiteNoise"> = (speaker, call) => {
  const { key, flag, number } = checksOf(call);
  // The timer fields are assigned below, so this works on a copy and leaves the object from
  // whiteNoiseOf untouched.
  const noise = { ...whiteNoiseOf(speaker) };
  const theme = key(call.body.activeThemeKey, whiteNoises);
  const switched = flag(call.body.open);
  // Switching off overrides any timer in the body with -1, so that no end time is left behind.
  const timer = switched === false ? -1 : call.body.sleepTimer;
  if (timer !== undefined) {
    // An empty text and -1 skip the range check, as both stand for no end time. Anything else must
    // be 1 to 1440 minutes. The ! holds because timer can't be undefined here.
    const minutes = timer === "" || timer === -1 ? timer : number(timer, 1, 24 * 60)!;
    noise.sleepTimer = minutes;
    // A timer of 30 ends 1,800,000 ms from now; an empty text or -1 gives 0.
    noise.endsAt = minutes !== "" && minutes > 0 ? Date.now() + minutes * 60_000 : 0;
  }
  // The switch decides if it is given; otherwise choosing a theme starts the noise. A timer on its
  // own therefore changes neither the screen nor whether the noise is on.
  const starts = switched ?? Boolean(theme);
  // Switching off leaves screen alone, even at "whiteNoise"; the panel then shows the image
  // instead.
  return {
    screen: starts ? "whiteNoise" : speaker.screen,
    whiteNoise: { ...noise, key: theme ?? noise.key, open: switched ?? (starts || noise.open) },
  };
};

/**
 * Without a theme key the clock still comes to the screen, in the style it had.
 */
export const clockStyle: Command<"postClockStyle"> = (speaker, call) => ({
  screen: "clock",
  clockKey: checksOf(call).key(call.body.activeThemeKey, clockStyles) ?? speaker.clockKey,
});

export const media: Command<"postMediaControl"> = (speaker, call) => {
  const { type, activeKey, activeAnimation, carouselInterval } = call.body;
  // The type is used as a key of carousels below, so anything but these two must stop here.
  if (type !== "image" && type !== "video") return unsupported(call);
  const { key, number } = checksOf(call);
  const before = speaker.carousels[type];
  // With no key given, the carousel starts again from the wallpaper shown now and not from the
  // stored activeKey, because since is reset in the same step.
  const carousel = {
    activeKey: key(activeKey, wallpapersOf(speaker, type)) ?? shownWallpaper(speaker, type).key,
    since: Date.now(),
    animation: key(activeAnimation, animations) ?? before.animation,
    interval: number(carouselInterval, 1, 24 * 3600) ?? before.interval,
  };
  // The other type's carousel is copied along, so changing the videos keeps the images' settings.
  return { screen: type, carousels: { ...speaker.carousels, [type]: carousel } };
};

/**
 * Disconnecting takes the text "true", not a boolean, and then any name in the body is ignored.
 * Otherwise a name is required, and one made of spaces is refused.
 */
export const bluetooth: Command<"postBluetoothSetting"> = (_speaker, call) =>
  call.body.deleteDevice === "true" ? { connectedName: "" } : { bluetoothName: text(call.body.name, 32).trim() || unsupported(call) };

/** The password only passes through. */
export const wifi: Command<"postWifiNetwork"> = (_speaker, call) => {
  const network = text(call.body.ssid, 32);
  return network && text(call.body.password)
    ? { network }
    : refuse("A network and its password are required", "请提供WiFi名称和密码", call);
};

/**
 * Skipping in either direction also starts playback. playOrPause flips the stored state, so
 * sending it twice ends where it began.
 */
export const switchSong: Command<"switchDeviceSong"> = ({ playing, track }, call) => {
  const { operation } = call.body;
  if (operation === SongOperation.playOrPause) return { playing: !playing };
  if (operation === SongOperation.previous) return { playing: true, track: track - 1 };
  return operation === SongOperation.next ? { playing: true, track: track + 1 } : unsupported(call);
};

/**
 * The body isn't read, and no command here sets the flag back to false.
 */
export const weather: Command<"postDeviceWeather"> = () => ({ showsWeather: true });

/**
 * Refusing an empty password before hashing matters, because even an empty text could give a
 * non-empty hash, which the panel would report as a password that is set.
 */
export const password: Command<"changeDevicePassword"> = (_speaker, call) => ({
  passwordHash: hashPassword(text(call.body.newPassword) || refuse("Enter a password", "请输入密码", call)),
});
