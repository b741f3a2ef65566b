/*
 * Finds a file id in data of varying shape by trying known names, first on the data itself, then
 * on the first entry of a list in it.
 */
import { isPlainObject } from "es-toolkit";

const idNames = ["fileId", "file_id", "id", "musicId", "music_id"];
const listNames = ["items", "list", "rows", "results", "successList", "successItems", "fileIds", "file_ids"];

/**
 * Zero passes as an id, an empty string doesn't.
 */
const isId = (value: unknown) => typeof value === "number" || (typeof value === "string" && value !== "");

function idIn(value: unknown): string | undefined {
  const id: unknown = isPlainObject(value) ? idNames.map((name) => value[name]).find(isId) : value;
  return isId(id) ? String(id) : undefined;
}

/** The id of the new file, wherever the server has put it in the confirmation's `data`. */
export function extractConfirmFileId({ data }: { data?: unknown }): string | null {
  const candidates: unknown[] = isPlainObject(data) ? listNames.map((name) => data[name]) : [data];
  // Empty lists are passed over: with items [] and list [{ music_id: 7 }] the id is "7".
  const list = candidates.filter(Array.isArray).find(({ length }) => length > 0);
  return idIn(data) ?? idIn(list?.[0]) ?? null;
}
