import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { isPlainObject } from "es-toolkit";
import { type Changes, Collection } from "./collection";

/**
 * The server's data: collections of records, each filled from its seed. Only what has changed
 * since then goes into the state file, so that a new seed reaches an old state.
 */

const collections = new Map<string, Collection<object>>();
let saved: Record<string, Changes> = {};
let file: string | undefined;
let saving: ReturnType<typeof setTimeout> | undefined;

/** Declares a collection: its name in the state file, the key of its records' ids, and what it starts with. */
export function collection<T extends object>(name: string, idKey: keyof T & string, seed: () => T[] = () => []): Collection<T> {
  if (collections.has(name)) throw new Error(`Two collections are named "${name}"`);
  const made = new Collection<T>(idKey, seed, save);
  made.load(saved[name]);
  collections.set(name, made as unknown as Collection<object>);
  return made;
}

const isRecordOf = (value: unknown, isEntry: (entry: unknown) => boolean) => isPlainObject(value) && Object.values(value).every(isEntry);

const isChanges = (value: unknown) =>
  isPlainObject(value) &&
  isRecordOf(value.records, isPlainObject) &&
  isRecordOf(value.unset ?? {}, Array.isArray) &&
  Array.isArray(value.removed) &&
  Number.isFinite(value.lastId);

/** An unreadable file is moved aside, so that the next save doesn't overwrite what may be recovered from it. */
function readState(path: string): Record<string, Changes> {
  try {
    const state: unknown = JSON.parse(readFileSync(path, "utf8"));
    if (!isRecordOf(state, isChanges)) throw new Error("Not a state file");
    return state as Record<string, Changes>;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === "ENOENT") return {};
    const aside = `${path}.unreadable-${Date.now()}`;
    renameSync(path, aside);
    console.warn(`[records] ${path} can't be read; moved it to ${aside} and started from the seeds`);
    return {};
  }
}

const notes = new Set<Map<unknown, unknown>>();

/** A map beside the records that is never saved, and is emptied when others are opened. */
export function unsavedNotes<Key, Value>() {
  const made = new Map<Key, Value>();
  notes.add(made);
  return made;
}

/** Starts from a state file, or from the seeds alone when there is none. */
export function openRecords(path?: string) {
  for (const made of notes) made.clear();
  saved = path ? readState(path) : {};
  file = path;
  for (const [name, made] of collections) made.load(saved[name]);
}

/** Changes made by timers are saved in batches; those of a request before its reply, by `saveChanges`. */
function save() {
  if (!file || saving) return;
  saving = setTimeout(saveNow, 300);
}

export function saveChanges() {
  if (saving) saveNow();
}

export function saveNow() {
  clearTimeout(saving);
  saving = undefined;
  if (!file) return;
  mkdirSync(dirname(file), { recursive: true });
  // Collections that this version doesn't declare stay in the file: another version may own them.
  const state = { ...saved, ...Object.fromEntries([...collections].map(([name, made]) => [name, made.changes()])) };
  // An atomic write: a crash halfway must not corrupt the state file.
  writeFileSync(`${file}.new`, JSON.stringify(state));
  renameSync(`${file}.new`, file);
}
