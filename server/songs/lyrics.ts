import type { LyricLine } from "@api/songs";
import type { AlignedWord } from "@api/songService";

const heading = /\[[^\]]*\]/g;

/** False for blank lines and for headings such as "[Chorus]". */
export const isSungLine = (line: string) => !/^\s*(\[.*\])?\s*$/.test(line);

/** Joins timed words to timed lines; headings such as "[Chorus]" aren't sung. */
export function linesOf(words: unknown): LyricLine[] {
  const lines: LyricLine[] = [];
  let open: LyricLine | undefined;
  for (const { word, start_s, end_s } of Array.isArray(words) ? (words.filter(Boolean) as AlignedWord[]) : []) {
    if (typeof word !== "string" || !Number.isFinite(start_s) || !Number.isFinite(end_s)) continue;
    for (const [index, part] of word.replace(heading, "").split("\n").entries()) {
      if (index > 0) open = undefined;
      if (!part.trim()) continue;
      if (!open) lines.push((open = { time: start_s, endTime: end_s, lineLyric: "" }));
      open.lineLyric += part;
      open.endTime = end_s;
    }
  }
  return lines.map((line) => ({ ...line, lineLyric: line.lineLyric.trim() }));
}

/** The lines as a lyrics file. */
export function toLrc(lines: LyricLine[]): string {
  const two = (count: number) => String(Math.floor(count)).padStart(2, "0");
  const stamp = (seconds: number) => {
    const hundredths = Math.round(seconds * 100);
    return `${two(hundredths / 6000)}:${two((hundredths / 100) % 60)}.${two(hundredths % 100)}`;
  };
  return lines.map(({ time, lineLyric }) => `[${stamp(time)}]${lineLyric}\n`).join("");
}
