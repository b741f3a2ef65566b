import type { LyricLine } from "@api/songs";
import { parseJson } from "./parseJson";

/** The lines of a timeline text; none when it can't be read. */
export function parseLyrics(timeline: unknown): LyricLine[] {
  if (Array.isArray(timeline)) return timeline;
  const lines = parseJson(String(timeline));
  return Array.isArray(lines) ? lines : [];
}

/** The timeline text itself when it holds a list, else the text of an empty one. */
export function normalizeLyricsJson(timeline: string | undefined): string {
  return timeline && Array.isArray(parseJson(timeline)) ? timeline : "[]";
}
