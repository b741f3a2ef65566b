import type { LyricLine } from "@api/songs";
import { parseLyrics } from "@/utils/lyrics";

let lastTimeline = "";
let lines: LyricLine[] = [];

/** The line that is being sung at a position in ms, or the empty text. */
export function getCurrentLyric(timeline: string, position: number): string {
  // Cached: called several times a second, mostly for the same song.
  if (timeline !== lastTimeline) {
    lastTimeline = timeline;
    lines = parseLyrics(timeline);
  }
  const seconds = position / 1000;
  return lines.find(({ time, endTime }) => Number(time) <= seconds && seconds <= Number(endTime))?.lineLyric ?? "";
}
