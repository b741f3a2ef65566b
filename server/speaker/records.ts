import { sortBy } from "es-toolkit";
import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { controls } from "../standIn/controls";
import { wallpapers } from "./presets/wallpapers";
import { seedCustomWallpapers, seedSpeakers } from "./seed";
import type { CustomWallpaper, MediaType, Speaker, Wallpaper } from "./types";

export const speakers = collection<Speaker>("speakers", "deviceId", seedSpeakers);

export const customWallpapers = collection<CustomWallpaper>("customWallpapers", "id", seedCustomWallpapers);

type Caller = Pick<Call, "locale" | "requireUser">;

/** In the order of their binding. */
export function speakersOf(userId: number) {
  const bound = speakers.filter((speaker) => speaker.boundAt > 0 && speaker.userId === userId);
  return sortBy(bound, ["boundAt"]);
}

/** The caller's speaker of this id. Somebody else's is refused like an unknown one. */
export function ownSpeaker(call: Caller, deviceId: unknown): Speaker {
  const speaker = speakersOf(call.requireUser().userId).find((own) => own.deviceId === deviceId);
  return speaker ?? refuse("This speaker isn't bound to your account", "设备未绑定到当前账号", call);
}

/** The same, for what the speaker itself has to do or answer. */
export function onlineSpeaker(call: Caller, deviceId: unknown): Speaker {
  const speaker = ownSpeaker(call, deviceId);
  return controls.speakerOffline ? refuse("The speaker is offline", "设备已离线", call) : speaker;
}

/** What a speaker's photo frame holds: the official items, then its owner's, which have a `customId`. */
export function wallpapersOf({ deviceId }: Speaker, type?: MediaType): (Wallpaper & { customId?: number })[] {
  const own = customWallpapers
    .filter((custom) => custom.deviceId === deviceId)
    .map(({ id, name, url, coverUrl, mediaType }): Wallpaper & { customId: number } => {
      return { key: `custom-${id}`, customId: id, name: [name, name], url, coverUrl, mediaType };
    });
  return [...wallpapers, ...own].filter(({ mediaType }) => !type || mediaType === type);
}

/** The item that a carousel shows now. Without the one that it started from, it starts from the first. */
export function shownWallpaper(speaker: Speaker, type: MediaType) {
  const items = wallpapersOf(speaker, type);
  const { activeKey, since, interval } = speaker.carousels[type];
  const start = items.findIndex(({ key }) => key === activeKey);
  // A speaker in an older state file has no `since`, and stands still until its next command.
  const turns = Math.floor((Date.now() - since) / (interval * 1000)) || 0;
  return items[(Math.max(start, 0) + turns) % items.length]!;
}

/** The white noise as it is now: a sleep timer that has run out has stopped it. */
export function whiteNoiseOf({ whiteNoise }: Speaker): Speaker["whiteNoise"] {
  const hasRunOut = whiteNoise.endsAt > 0 && whiteNoise.endsAt <= Date.now();
  return hasRunOut ? { ...whiteNoise, open: false, sleepTimer: -1, endsAt: 0 } : whiteNoise;
}
