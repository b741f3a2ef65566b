import { queryPairs } from "../launchRoute";

/** What started the app, as one text. Some phones hand over a record, or its JSON. */
export function normalizeLaunchArgs(value: unknown): string {
  if (typeof value === "object" && value) {
    const { path, url, query, name } = value as Record<string, unknown>;
    const [place, search, title] = [path || url, query, name].map((part) => String(part ?? "").trim());
    return [place, search].filter(Boolean).join("?") || title!;
  }
  const text = String(value ?? "").trim();
  if (!text.startsWith("{")) return text;
  try {
    return normalizeLaunchArgs(JSON.parse(text));
  } catch {
    return text;
  }
}

/** The query of a share link, names in lower case. Throws on a malformed escape: a partial code is useless. */
export function shareLinkQuery(link: string): [name: string, value: string][] {
  const query = /\?([^#]*)/.exec(link)?.[1] ?? "";
  return queryPairs(query, decodeURIComponent).map(([name, value]) => [name.toLowerCase(), value]);
}
