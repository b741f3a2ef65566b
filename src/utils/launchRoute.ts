import { decodeValue } from "@/kit/url";

/** The query of a launch link; nothing when it has none. */
export function getParamsFromUrl(text: string): Record<string, string> | undefined {
  const mark = text.indexOf("?");
  const query = mark < 0 ? "" : text.slice(mark + 1);
  if (!query) return undefined;
  const pairs = query.split("&").map((pair) => {
    const equals = pair.indexOf("=");
    return equals < 0 ? [pair, ""] : [pair.slice(0, equals), decodeValue(pair.slice(equals + 1))];
  });
  return Object.fromEntries(pairs.filter(([name]) => name));
}
