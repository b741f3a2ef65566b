/*
 * Builds titles, descriptions and lyrics from fixed sentences and the user's own words. Input is
 * first split into clauses at line ends and punctuation, Western or Chinese, and those clauses
 * fill the forms. Writing and polishing both end in the same sheet layout, with a bracketed
 * heading above each part.
 */
import { upperFirst } from "es-toolkit";
import { tagName } from "../../songs/tags";
import { isChinese, tagsOf } from "./tags";

/** What the stand-in AI services write. They fill forms with the user's own words. */

const clausesOf = (text: string) =>
  text
    .split(/[\n,.;!?，。；！？]+/)
    .map((clause) => upperFirst(clause.trim()))
    .filter(Boolean);

/** The idea's first clause, cut at a word's end when it is long. */
export function writeTitle(idea: string): string {
  const [clause = "Untitled"] = clausesOf(idea);
  // The greedy match takes up to 44 characters that end before a space or the clause's end. A
  // first word longer than that matches nothing, so it is cut hard at 44.
  return isChinese(clause) ? clause.slice(0, 16) : (/^.{1,44}(?=\s|$)/.exec(clause)?.[0] ?? clause.slice(0, 44));
}

export function writeDescription(idea: string, locale: "en" | "zh-Hans"): string {
  const tags = tagsOf(idea);
  const [style, mood] = [tagName(tags.style, locale), tagName(tags.mood, locale)];
  const theme = idea.trim().slice(0, 600);
  return locale === "en"
    ? `A song about “${theme}”. It opens quietly, with one voice close to the ear, gathers warmth verse by verse and lifts into a chorus that is easy to hum. Its style is ${style}, and its mood is ${mood.toLowerCase()}.`
    : `一首关于“${theme}”的歌。开头很轻，人声贴近耳边，随着段落推进渐渐温暖起来，最后汇成一段朗朗上口的副歌。整体是${style}风格，带着${mood}的情绪。`;
}

const forms = {
  // The default second line steps in when the idea has a single clause.
  en: (title: string, [first, second = "I keep it like a picture in my coat"]: string[]) => ({
    verse: [first, second, "The hours slow down to let me listen", "And every little light becomes a note"],
    chorus: [title, "Sing it till the morning finds us here", title, "Far away has never felt so near"],
    bridge: ["And if the road should turn tomorrow", "I will know the way by heart", first, "That is where the songs all start"],
  }),
  zh: (title: string, [first, second = "我把它像照片一样收藏"]: string[]) => ({
    verse: [first, second, "时间慢下来听我诉说", "每一点微光都在轻轻唱"],
    chorus: [title, "一直唱到天色慢慢变亮", title, "再远的地方也像在身旁"],
    bridge: ["就算明天的路会转弯", "我也记得来时的方向", first, "那是所有歌开始的地方"],
  }),
};

const sheet = (parts: [heading: string, lines: (string | undefined)[]][]) =>
  parts.map(([heading, lines]) => [`[${heading}]`, ...lines].join("\n")).join("\n\n");

/** Lyrics in the language of the idea. */
export function writeLyrics(title: string, idea: string): string {
  const clauses = clausesOf(idea);
  const { verse, chorus, bridge } = forms[isChinese(idea) ? "zh" : "en"](title, clauses.length > 0 ? clauses : [title]);
  return sheet([
    ["Verse", verse],
    ["Chorus", chorus],
    ["Bridge", bridge],
    ["Chorus", chorus],
  ]);
}

/** Tidies the lines and arranges them as verses and a chorus. It adds no words, so it works in any language. */
export function polish(lyrics: string): string {
  // Headings go first, or a sheet that was polished before would have "[Chorus]" sung as a line.
  const lines = clausesOf(lyrics.replace(/\[[^\]]*\]/g, ""));
  // Wraps round when lines run out: three lines from 0 give 0, 1, 2, 0.
  const four = (start: number) => [0, 1, 2, 3].map((offset) => lines[(start + offset) % lines.length]);
  const chorus = four(Math.max(lines.length - 4, 0));
  const verses = Array.from({ length: Math.max(Math.ceil(lines.length / 4) - 1, 2) }, (_, index) => four(index * 4));
  return sheet(
    verses.flatMap((verse, index): [string, typeof verse][] => [
      [`Verse ${index + 1}`, verse],
      ["Chorus", chorus],
    ]),
  );
}
