import { decodeValue } from "@/kit/url";

/** Name and value of every named piece of a query, in order. */
export function queryPairs(query: string, decode: (text: string) => string = decodeValue): [name: string, value: string][] {
  return query
    .split("&")
    .map((piece): [string, string] => {
      const [name = "", ...value] = piece.split("=");
      return [name, decode(value.join("="))];
    })
    .filter(([name]) => name);
}

/** The query of a launch link; nothing when it has none. */
export function getParamsFromUrl(text: string): Record<string, string> | undefined {
  const mark = text.indexOf("?");
  const query = mark < 0 ? "" : text.slice(mark + 1);
  return query ? Object.fromEntries(queryPairs(query)) : undefined;
}
