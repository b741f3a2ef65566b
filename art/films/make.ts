/*
 * Renders the chosen scenes to videos with a poster each, then writes a list of all scenes as
 * JSON. For every scene the loudness of its music is measured first; the frames are then drawn one
 * by one and piped as raw pixels into an ffmpeg process that adds the same stretch of the song.
 * Scenes are filmed one after another. It needs ffmpeg on the path and the songs in the media
 * folder.
 */
import { execFileSync, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { randomFrom } from "../pictures/random";
import { clamp, Frame, height, width } from "./frame";
import { scenes, type Scene } from "./scenes";

const media = join(import.meta.dirname, "../../server/media");
const rate = 25;

/** The smoothed loudness of the music at each frame, from 0 to 1. */
function pulse({ song, from, seconds }: Scene): number[] {
  const heard = 8000;
  // The same start and length as for the film's sound, so that the light keeps time with what is
  // heard.
  const cut = ["-ss", String(from), "-t", String(seconds), "-i", join(media, "songs", `${song}.mp3`)];
  const sound = execFileSync("ffmpeg", ["-v", "error", ...cut, "-ac", "1", "-ar", String(heard), "-f", "s16le", "-"], {
    maxBuffer: 2 ** 26,
  });
  // 8000 / 25 gives 320 samples for a frame. The result must be a whole number, because the loop
  // below turns it into byte positions.
  const step = heard / rate;
  const levels = Array.from({ length: Math.round(seconds * rate) }, (_, i) => {
    let sum = 0;
    // Samples take two bytes each. If the sound ends early, the missing samples count as silence.
    for (let s = i * step; s < (i + 1) * step && s * 2 + 1 < sound.length; s++) sum += sound.readInt16LE(s * 2) ** 2;
    return Math.sqrt(sum / step);
  });
  const most = Math.max(...levels);
  let now = levels[0]! / most;
  // The light rises faster than it falls. From 0.2 towards 1 one frame moves it by 0.3 of the gap,
  // to 0.44; from 1 towards 0 only by 0.1, to 0.9.
  return levels.map((level) => (now += (level / most - now) * (level / most > now ? 0.3 : 0.1)));
}

async function film(scene: Scene) {
  const { slug, song, from, seconds } = scene;
  const file = join(media, "videos", `${slug}.mp4`);
  // Raw pixels carry no description of themselves, so size, format and rate have to match what
  // `Frame.print` returns and how often it is called.
  const pictures = ["-f", "rawvideo", "-pix_fmt", "rgb24", "-s", `${width}x${height}`, "-r", String(rate), "-i", "pipe:0"];
  const music = ["-ss", String(from), "-t", String(seconds), "-i", join(media, "songs", `${song}.mp3`)];
  const colours = [
    "-vf",
    "scale=out_color_matrix=bt709:out_range=tv",
    "-colorspace",
    "bt709",
    "-color_primaries",
    "bt709",
    "-color_trc",
    "bt709",
  ];
  const video = ["-c:v", "libx264", "-pix_fmt", "yuv420p", "-preset", "veryslow", "-crf", "27", "-aq-mode", "3", ...colours];
  const audio = ["-c:a", "aac", "-b:a", "64k", "-af", `afade=d=0.3,afade=t=out:st=${seconds - 1.2}:d=1.2`];
  const tidy = ["-map_metadata", "-1", "-fflags", "+bitexact", "-movflags", "+faststart"];
  const ffmpeg = spawn("ffmpeg", ["-v", "error", "-y", ...pictures, ...music, ...video, ...audio, ...tidy, file], {
    stdio: ["pipe", "inherit", "inherit"],
  });

  const random = randomFrom(slug);
  // One grain for all frames: it stays still instead of flickering, and identical areas remain
  // identical for the encoder.
  const grain = Float32Array.from({ length: width * height * 3 }, () => random());
  const loud = pulse(scene);
  for (const [i, level] of loud.entries()) {
    const frame = new Frame();
    scene.draw(frame, { t: i / rate, loud: clamp(level), done: i / loud.length });
    // When the pipe is full, waiting for it to drain keeps the frames from piling up in memory.
    if (!ffmpeg.stdin.write(frame.print(grain))) await once(ffmpeg.stdin, "drain");
  }
  ffmpeg.stdin.end();
  // ffmpeg completes the file only after its input has ended, so the poster must wait until the
  // process has closed.
  await once(ffmpeg, "close");
  // The poster: the video's first frame.
  execFileSync("ffmpeg", ["-v", "error", "-y", "-i", file, "-frames:v", "1", "-q:v", "5", file.replace(/mp4$/, "jpg")]);
  console.info(`${slug}.mp4: ${seconds} s`);
}

/**
 * Slugs given on the command line limit the filming; with none, every scene is filmed.
 */
const asked = process.argv.slice(2);
mkdirSync(join(media, "videos"), { recursive: true });
for (const scene of scenes) {
  if (!asked.length || asked.includes(scene.slug)) await film(scene);
}

/**
 * Covers all scenes, even when only some were filmed in this run.
 */
const list = scenes.map(({ slug, titleEn, titleZh, song, seconds }) => ({ slug, file: `${slug}.mp4`, seconds, titleEn, titleZh, song }));
writeFileSync(join(media, "videos.json"), `${JSON.stringify(list, null, 2)}\n`);
