import type { LyricLine } from "@api/songs";

/** The lines of a timeline text; none when it can't be read. */
export function parseLyrics(timeline: unknown): LyricLine[] {
  if (Array.isArray(timeline)) return timeline;
  try {
    const lines: unknown = JSON.parse(String(timeline));
    return Array.isArray(lines) ? lines : [];
  } catch {
    return [];
  }
}

/** The timeline text itself when it holds a list, else the text of an empty one. */
export function normalizeLyricsJson(timeline: string | undefined): string {
  try {
    if (timeline && Array.isArray(JSON.parse(timeline))) return timeline;
  } catch {
    // Not a timeline: the song is shown without lyrics.
  }
  return "[]";
}
