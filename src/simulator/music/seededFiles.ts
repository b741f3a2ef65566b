/*
 * Builds the list of audio files that the simulated phone holds, and opens them with sound fetched
 * from the server. Seeds and generated short songs are placed into paths and URIs for the current
 * platform, and that list is kept for each setup. Lookups go through the same list, so an address
 * that a scan reported as a path or URI leads back to its seed.
 */
import { memoize } from "es-toolkit";
import { phone } from "../phone";
import { musicFolder } from "./folders";

/** The audio files that the phone comes with. Their sound is that of the stand-in server's songs. */
interface Seed {
  /** Under the music folder, or a whole path. */
  file: string;
  song: string;
  artist?: string;
  /** Only the song's first bytes. */
  bytes?: number;
  /** "protected": its length can't be read. "gone": deleted, but still indexed. "foreign": another app's, known only by its URI on Android. */
  oddity?: "protected" | "gone" | "foreign";
}

/**
 * The order matters: a file's position gives the number in its Android URI, so a seed inserted in
 * the middle renumbers those after it.
 */
const seeds: Seed[] = [
  { file: "Paper Satellites.mp3", song: "paper-satellites", artist: "Mira Solen" },
  { file: "月亮慢慢走.mp3", song: "slowly-moon", artist: "林间听雨" },
  { file: "Last Bus Blues.mp3", song: "last-bus-blues", artist: "<unknown>" },
  { file: "100% Rooftop Signal.mp3", song: "rooftop-signal", artist: "Mira Solen" },
  { file: "Winter/01.mp3", song: "winter-carousel", artist: "一苇" },
  { file: "Summer/01.mp3", song: "sea-wind-party", artist: "一苇" },
  { file: "Half the Sky (from a chat).mp3", song: "half-the-sky", oddity: "foreign" },
  { file: "Still Water (protected).m4p", song: "still-water", oddity: "protected" },
  { file: "Where the Map Ends (deleted).mp3", song: "where-the-map-ends", oddity: "gone" },
  { file: "Rehearsal take.mp3", song: "loud-as-the-weather", bytes: 320_000 },
  { file: "Doorbell.mp3", song: "second-cup", bytes: 50_000 },
  { file: "/system/media/audio/ringtones/Window Study.mp3", song: "window-study" },
];

/**
 * Twenty sketches share a folder: index 19 is no. 20 in volume 1, index 20 is no. 21 in volume 2.
 */
const shortSong = (index: number): Seed => ({
  file: `Sketchbook, volume ${Math.floor(index / 20) + 1}/Sketch no. ${index + 1} for piano and quiet rooms.mp3`,
  song: "window-study",
  artist: "The Harbour Road Ensemble",
  bytes: 160_000,
});

export interface SeededFile extends Seed {
  path: string;
  name: string;
  uri?: string;
}

function place(seed: Seed, index: number): SeededFile {
  const isSystem = seed.file.startsWith("/");
  const path = isSystem ? seed.file : musicFolder() + seed.file;
  const name = path.split("/").pop()!;
  if (phone.platform === "ios") return { ...seed, path, name };
  const uri = `content://media/${isSystem ? "internal" : "external"}/audio/media/${index + 1}`;
  return { ...seed, path: seed.oddity === "foreign" ? uri : path, name, uri };
}

/**
 * The argument serves only as the cache key. It has to name every phone setting that the list
 * depends on, or a change of that setting would still return the old list.
 */
const filesOf = memoize((_setup: string) =>
  [...seeds, ...Array.from({ length: phone.shortSongs }, (_, index) => shortSong(index))].map(place),
);

export const seededFiles = () => filesOf(`${phone.platform} ${phone.shortSongs}`);

/**
 * A "gone" file is found here as well, since it is still indexed; only opening it fails.
 */
export const findSeededFile = (address: string) => seededFiles().find(({ path, uri }) => address === path || address === uri);

export async function fetchSong(song: string): Promise<Blob> {
  const response = await fetch(`/media/songs/${song}.mp3`);
  if (!response.ok) throw new Error(`The stand-in server has no song "${song}"`);
  return response.blob();
}

export async function openSeededFile(address: string): Promise<File | undefined> {
  const file = findSeededFile(address);
  if (!file || file.oddity === "gone") return undefined;
  // A failed fetch counts as a file that can't be opened, whereas in a scan the same error ends
  // the whole scan.
  const sound = await fetchSong(file.song).catch(() => undefined);
  // Without a byte limit the slice has no end and takes the whole song.
  return sound && new File([sound.slice(0, file.bytes)], file.name, { type: "audio/mpeg" });
}
