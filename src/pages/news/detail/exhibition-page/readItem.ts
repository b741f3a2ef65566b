import { isPlainObject, pickBy } from "es-toolkit";
import type { NewsItem } from "@api/news";
import { parseJson } from "@/utils/parseJson";

const textFields = ["title", "description", "content", "createdTime", "coverImg"];

/** Reads the row from the page's address, which anybody can write. Returns nothing when it is no record. */
export function readItem(json: string): NewsItem | undefined {
  const row = parseJson(json);
  if (!isPlainObject(row)) return undefined;
  return pickBy(row, (value, name) => typeof value === "string" || (typeof value === "number" && !textFields.includes(String(name))));
}
