/*
 * Renders the pieces to MP3 files and keeps a JSON list of them. Slugs given as arguments limit
 * the run to those pieces; with none, all are rendered. The list is read first and written last,
 * so pieces left out of this run keep their earlier entries.
 */
import { execFileSync } from "node:child_process";
import { existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { pieces } from "./pieces";
import { render } from "./render";
import { Song } from "./song";
import { rate, type Stereo } from "./sound";

const folder = join(import.meta.dirname, "../../server/media/songs");
const list = join(import.meta.dirname, "../../server/media/songs.json");

/**
 * Interleaves the channels as left, right, left, right, the order ffmpeg expects of raw stereo,
 * and pipes them in without a temporary file.
 */
function encode({ left, right }: Stereo, file: string) {
  const frames = new Float32Array(left.length * 2);
  for (let i = 0; i < left.length; i++) {
    frames[i * 2] = left[i]!;
    frames[i * 2 + 1] = right[i]!;
  }
  const input = ["-f", "f32le", "-ar", String(rate), "-ac", "2", "-i", "pipe:0"];
  // At this size, 32 kHz leaves the encoder more bits for what can be heard.
  const output = ["-ar", "32000", "-c:a", "libmp3lame", "-b:a", "64k", "-map_metadata", "-1", "-fflags", "+bitexact"];
  execFileSync("ffmpeg", ["-v", "error", "-y", ...input, ...output, file], { input: Buffer.from(frames.buffer) });
}

const asked = process.argv.slice(2);
const known = new Map<string, object>();
if (existsSync(list)) for (const entry of JSON.parse(readFileSync(list, "utf8"))) known.set(entry.slug, entry);

mkdirSync(folder, { recursive: true });
for (const piece of pieces) {
  const { slug, titleEn, titleZh, style, mood } = piece;
  if (asked.length && !asked.includes(slug)) continue;
  const song = new Song(piece);
  const file = `${slug}.mp3`;
  const sound = render(song);
  encode(sound, join(folder, file));
  const seconds = Math.round((sound.left.length / rate) * 100) / 100;
  known.set(slug, { slug, file, seconds, titleEn, titleZh, style, mood, instrumental: !song.lyrics.length, lyrics: song.lyrics });
  console.info(`${file}: ${seconds} s, ${song.lyrics.length} lines`);
}

// Follows the order of `pieces`, drops entries whose slug is no longer there, and skips pieces
// never rendered. A failed render throws before this line and leaves the old list in place.
writeFileSync(list, `${JSON.stringify(pieces.map(({ slug }) => known.get(slug)).filter(Boolean), null, 2)}\n`);
