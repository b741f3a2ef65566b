/*
 * Holds the lists of songs and videos against the media files next to them, one test per entry, so
 * a file that was made again without its list, or the reverse, shows up.
 */
import { statSync } from "node:fs";
import { join } from "node:path";
import { expect, it } from "vitest";
import { tracks } from "./songs";
import { videos } from "./videos";

const size = (folder: string, file: string) => statSync(join(import.meta.dirname, folder, file)).size;

it.each(tracks)("$slug is as long as its list entry says, and its words are sung in order within it", ({ file, seconds, lyrics }) => {
  // The songs have a constant bit rate of 64 kbit/s, so size gives length: 1,440,000 bytes are 180
  // seconds.
  const bytesPerSecond = 8000;
  expect(Math.abs(size("songs", file) / bytesPerSecond - seconds)).toBeLessThan(0.5);
  const moments = lyrics.map(({ time }) => time);
  expect(moments).toEqual(moments.toSorted((a, b) => a - b));
  for (const { time, endTime } of lyrics) expect(time < endTime && endTime <= seconds).toBe(true);
});

it.each(videos)("$slug is there, and so is its song", ({ file, song }) => {
  // statSync throws for a missing file, which fails the test too.
  expect(size("videos", file)).toBeGreaterThan(10_000);
  expect(tracks.map(({ slug }) => slug)).toContain(song);
});
