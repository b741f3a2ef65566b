import { execFile } from "node:child_process";
import { existsSync, mkdirSync } from "node:fs";
import { join } from "node:path";
import { promisify } from "node:util";
import { tracks } from "./songs";

const running = new Map<string, Promise<unknown>>();

/**
 * The uncompressed recording of a song, as a file in the folder. At twenty megabytes a song it is
 * synthesised on the first request, which takes some seconds.
 */
export async function losslessFile(name: string, folder: string): Promise<string | undefined> {
  const track = tracks.find(({ slug }) => name === `${slug}.wav`);
  if (!track) return undefined;
  const file = join(folder, name);
  if (!existsSync(file)) {
    mkdirSync(folder, { recursive: true });
    const play = () =>
      promisify(execFile)(process.execPath, ["--import", "tsx", join(import.meta.dirname, "../../art/music/wav.ts"), track.slug, file], {
        cwd: import.meta.dirname,
      });
    if (!running.has(file))
      running.set(
        file,
        play().finally(() => running.delete(file)),
      );
    await running.get(file);
  }
  return file;
}
