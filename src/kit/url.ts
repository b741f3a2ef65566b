export type Query = Record<string, string>;
export type QueryValue = string | number | boolean | null | undefined | object;

/** Escapes one value for a query or a path; records travel as JSON text. */
export function escapeValue(value: QueryValue): string {
  return encodeURIComponent(value !== null && typeof value === "object" ? JSON.stringify(value) : String(value));
}

/** Adds a query to an address. Every value is escaped here, so callers never escape themselves. */
export function buildUrl(path: string, query: Record<string, QueryValue> = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${escapeValue(value)}`);
  if (pairs.length === 0) return path;
  return path + (path.includes("?") ? "&" : "?") + pairs.join("&");
}

/** Decodes a value, or keeps it as it is when it was never escaped ("100% mine"). */
export function decodeValue(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Splits a page address: "?" starts the query, "#" and "+" mean nothing. */
export function parseUrl(url: string): { route: string; query: Query } {
  const mark = url.indexOf("?");
  const path = mark < 0 ? url : url.slice(0, mark);
  const query: Query = {};
  for (const pair of mark < 0 ? [] : url.slice(mark + 1).split("&")) {
    const equals = pair.indexOf("=");
    const name = decodeValue(equals < 0 ? pair : pair.slice(0, equals));
    if (name) query[name] = equals < 0 ? "" : decodeValue(pair.slice(equals + 1));
  }
  return { route: path.replace(/^\/+/, ""), query };
}
