import { isPlainObject, pickBy } from "es-toolkit";
import type { NewsItem } from "@api/news";

const textFields = ["title", "description", "content", "createdTime", "coverImg"];

/** Reads the row from the page's address, which anybody can write. Returns nothing when it is no record. */
export function readItem(json: string): NewsItem | undefined {
  try {
    const row: unknown = JSON.parse(json);
    if (!isPlainObject(row)) return undefined;
    return pickBy(row, (value, name) => typeof value === "string" || (typeof value === "number" && !textFields.includes(String(name))));
  } catch {
    return undefined;
  }
}
