import { parseJson } from "./parseJson";

function parseArray(text: string): unknown[] | undefined {
  const value = parseJson(text);
  return Array.isArray(value) ? value : undefined;
}

/** From the first "[" to the "]" that closes it; brackets in strings don't count. */
function firstBalanced(text: string): string {
  let start = -1;
  let depth = 0;
  let isInString = false;
  for (let index = 0; index < text.length; index += 1) {
    const character = text[index];
    if (character === "\\") index += 1;
    else if (character === '"') isInString = !isInString;
    else if (isInString) continue;
    else if (character === "[" && depth++ === 0) start = index;
    else if (character === "]" && start >= 0 && --depth === 0) return text.slice(start, index + 1);
  }
  return "";
}

/** The likely places, the likeliest first. */
function* candidates(text: string) {
  for (const fence of [/```json(.*?)```/gis, /```(.*?)```/gs]) for (const match of text.matchAll(fence)) yield match[1]!;
  yield firstBalanced(text);
  for (const key of ["mvId", "name", "desc"]) yield* text.match(new RegExp(`\\[\\s*\\{.*?"${key}".*?\\}\\s*\\]`, "gs")) ?? [];
}

/** Tries every pair of brackets. */
function longestArray(text: string) {
  const positionsOf = (bracket: RegExp) => [...text.matchAll(bracket)].map((match) => match.index);
  const ends = positionsOf(/]/g);
  const spans = positionsOf(/\[/g).flatMap((start) => ends.map((end) => text.slice(start, end + 1)));
  const longest = spans.sort((a, b) => b.length - a.length).find((span) => parseArray(span)?.length);
  return longest ? parseArray(longest) : undefined;
}

/** Finds the JSON array in a language model's answer, which may be wrapped in prose or code fences. */
export function extractJsonArray(text: string): unknown[] | undefined {
  for (const candidate of candidates(text)) {
    const array = parseArray(candidate);
    if (array) return array;
  }
  return longestArray(text);
}
