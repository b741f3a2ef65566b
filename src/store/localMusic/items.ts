import type { ScannedSong } from "@/kit/localMusicPlugin";
import { decodeValue } from "@/kit/url";
import { normalizeArtist } from "@/locale/artist";

export interface LocalMusicItem extends ScannedSong {
  /** Its file has gone, and the user has kept the row. */
  unavailable?: boolean;
}

/** System and vendor storage, the makers' folders under "/data/" included. */
const SYSTEM_AUDIO_PATH_PREFIXES = [
  ...["data", "system", "vendor", "product", "odm", "oem", "root", "proc", "sys", "cache", "dev"],
  ...["my_product", "my_stock", "my_carrier", "my_region", "my_manifest", "my_company", "my_preload", "my_engineering", "my_custom"],
].map((folder) => `/${folder}/`);

/** The folders of ringtones, alarms, notifications and interface sounds, wherever they lie. */
const SYSTEM_AUDIO_PATH_PARTS = [
  "/holoaudio/",
  "/media/audio/alarms/",
  "/media/audio/notifications/",
  "/media/audio/ringtones/",
  "/media/audio/ui/",
  "/media/audio/dynamic/",
  "/dynamic/notifications/",
  "/dynamic/ringtones/",
  "/dynamic/alarms/",
];

const SYSTEM_AUDIO_URI_PREFIXES = ["content://media/internal/"];

// One pattern each, since thousands of songs are tested while a page opens.
const systemPath = new RegExp(`^(${SYSTEM_AUDIO_PATH_PREFIXES.join("|")})|${SYSTEM_AUDIO_PATH_PARTS.join("|")}`, "i");
const systemUri = new RegExp(`^(${SYSTEM_AUDIO_URI_PREFIXES.join("|")})`, "i");

const leastBytes = 102_400;
const leastMilliseconds = 3000;

function isSystemAudioPath(path: string): boolean {
  return systemPath.test(path.startsWith("file://") ? decodeValue(path.slice("file://".length)) : path);
}

export const isSystemAudioItem = ({ path, uri }: LocalMusicItem) => isSystemAudioPath(path ?? "") || systemUri.test(uri ?? "");

const isTiny = ({ size, duration }: LocalMusicItem) => (size ?? Infinity) < leastBytes || (duration ?? Infinity) < leastMilliseconds;

/** Copies of the items that are the user's own music, with one cleaned artist in all three fields. */
export function filterLocalMusicList(list?: LocalMusicItem[]): LocalMusicItem[] {
  return (list ?? [])
    .filter((item) => item?.path && !isSystemAudioItem(item) && !isTiny(item))
    .map((item) => {
      const artist = normalizeArtist(item.artist || item.author || item.singer);
      return { ...item, artist, author: artist, singer: artist };
    });
}
