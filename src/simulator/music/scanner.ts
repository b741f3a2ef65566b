/*
 * Answers a scan for local music with the files added to the phone, followed by the seeded ones.
 * Both sources are read side by side into one common form, which then gets its platform's fields
 * and is filtered by length. The result goes to a callback, also after a failure, when the answer
 * has no list.
 */
import { delay, memoize } from "es-toolkit";
import { fileAt } from "@/kit/files";
import type { LocalMusicPlugin, ScannedSong } from "@/kit/localMusicPlugin";
import { phone } from "../phone";
import { addedPaths } from "./addedFiles";
import { fetchSong, seededFiles } from "./seededFiles";

type Found = Omit<ScannedSong, "format" | "album_id">;

/** In ms. */
const leastScanTime = 900;
/** The server's songs have a constant 64 kbit/s. */
const bytesPerMs = 8;

function scanSeededFiles(): Promise<Found[]> {
  const sizeOf = memoize(async (song: string) => (await fetchSong(song)).size);
  return Promise.all(
    seededFiles().map(async ({ path, uri, name, artist, song, bytes, oddity }) => {
      // A shortened song has its size given, so nothing is fetched for it. 320,000 bytes / 8 make
      // 40,000 ms.
      const size = bytes ?? (await sizeOf(song));
      return { path, uri, name, artist, size, duration: oddity === "protected" ? undefined : Math.round(size / bytesPerMs) };
    }),
  );
}

/** A file whose tags can't be read is listed without a length, as protected audio is. */
async function scanAddedFile(path: string): Promise<Found[]> {
  const [file, { parseBlob }] = await Promise.all([fileAt(path), import("music-metadata")]);
  if (!file) return [];
  const tags = await parseBlob(file, { duration: true, skipCovers: true }).catch(() => undefined);
  const seconds = tags?.format.duration;
  return [
    { path, name: file.name, size: file.size, artist: tags?.common.artist, duration: seconds ? Math.round(seconds * 1000) : undefined },
  ];
}

/** iOS reports file URLs, and the artist as `author`. */
function report({ path, artist = "<unknown>", ...song }: Found, index: number): ScannedSong {
  // The id is the place in the joined list before the length filter, so the ids that remain can
  // have gaps. "01.mp3" gives "MP3", a name without an extension gives "".
  const common = { ...song, format: /\.(\w+)$/.exec(song.name)?.[1]!.toUpperCase() ?? "", album_id: index + 1 };
  return phone.platform === "android" ? { ...common, path, artist } : { ...common, path: `file://${encodeURI(path)}`, author: artist };
}

async function scan(minDuration: number): Promise<ScannedSong[]> {
  const added = Promise.all((await addedPaths()).map(scanAddedFile));
  // The delay runs beside the work: it stretches a quick scan to 900 ms and adds nothing to a
  // slower one.
  const [real, seeded] = await Promise.all([added, scanSeededFiles(), delay(leastScanTime)]);
  // minDuration is in seconds. A file without a length counts as infinitely long, so it stays in
  // the list.
  return [...real.flat(), ...seeded].map(report).filter(({ duration = Infinity }) => duration >= minDuration * 1000);
}

export const scanLocalMusic: LocalMusicPlugin["scanLocalMusic"] = ({ minDuration }, answer) =>
  void scan(minDuration).then(
    (list) => answer({ list }),
    (error: unknown) => {
      console.warn("[scanner] the scan failed", error);
      answer({});
    },
  );
