import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { isPlainObject, isUndefined, mapValues, pickBy } from "es-toolkit";

/**
 * The server's data: collections of records, each filled from its seed. Only what has changed
 * since then goes into the state file, so that a new seed reaches an old state.
 */

interface Changes {
  records: Record<string, object>;
  /** By id, the fields that were set to `undefined`, which JSON drops. */
  unset?: Record<string, string[]>;
  removed: string[];
  lastId: number;
}

const collections = new Map<string, Collection<object>>();
let saved: Record<string, Changes> = {};
let file: string | undefined;
let saving: ReturnType<typeof setTimeout> | undefined;

/** Far above every seed, so that a seed added later is never hidden by a record that a user made. */
const firstMadeId = 100_001;

class Collection<T extends object> {
  private readonly records = new Map<string, T>();
  private readonly changed = new Set<string>();
  private readonly seeded = new Set<string>();
  /** Seed records only: a removed user-made record leaves no trace. */
  private readonly removed = new Set<string>();
  private lastId = 0;

  constructor(
    private readonly idKey: keyof T & string,
    private readonly seed: () => T[],
  ) {}

  private idOf(record: T) {
    return String(record[this.idKey]);
  }

  private count(record: T) {
    this.lastId = Math.max(this.lastId, Number(record[this.idKey]) || 0);
  }

  load(changes?: Changes) {
    this.records.clear();
    this.changed.clear();
    this.seeded.clear();
    this.removed.clear();
    this.lastId = Math.max(changes?.lastId ?? 0, firstMadeId - 1);
    for (const record of this.seed()) {
      this.records.set(this.idOf(record), { ...record });
      this.seeded.add(this.idOf(record));
      this.count(record);
    }
    for (const [id, record] of Object.entries(changes?.records ?? {})) {
      const unset = Object.fromEntries((changes?.unset?.[id] ?? []).map((name) => [name, undefined]));
      // Merged over the seed record, so that a field added to the seed later still arrives.
      this.records.set(id, { ...this.records.get(id), ...unset, ...record } as T);
      this.changed.add(id);
    }
    for (const id of changes?.removed ?? []) {
      if (this.records.delete(id)) this.removed.add(id);
    }
  }

  changes(): Changes {
    const records = Object.fromEntries([...this.changed].map((id) => [id, this.records.get(id)!]));
    const unset = mapValues(records, (record) => Object.keys(pickBy(record, isUndefined)));
    return {
      records,
      unset: pickBy(unset, (names, id) => names.length > 0 && this.seeded.has(id)) as Changes["unset"],
      removed: [...this.removed],
      lastId: this.lastId,
    };
  }

  all(): T[] {
    return [...this.records.values()];
  }

  get(id: unknown): T | undefined {
    return this.records.get(String(id));
  }

  find(test: (record: T) => boolean): T | undefined {
    for (const record of this.records.values()) if (test(record)) return record;
    return undefined;
  }

  filter(test: (record: T) => boolean): T[] {
    return this.all().filter(test);
  }

  /** Adds a record; without an id it gets the next one. */
  add(record: Omit<T, keyof T & string> & Partial<T>): T {
    const complete = { [this.idKey]: this.lastId + 1, ...record } as T;
    this.count(complete);
    this.put(complete);
    return complete;
  }

  update(id: unknown, change: Partial<T>): T | undefined {
    const record = this.get(id);
    if (!record) return undefined;
    Object.assign(record, change);
    this.put(record);
    return record;
  }

  remove(id: unknown): boolean {
    const key = String(id);
    if (!this.records.delete(key)) return false;
    this.changed.delete(key);
    if (this.seeded.has(key)) this.removed.add(key);
    save();
    return true;
  }

  /** Removes the oldest records when there are more than `most`. */
  keepNewest(most: number) {
    for (const id of [...this.records.keys()].slice(0, -most)) this.remove(id);
  }

  private put(record: T) {
    const id = this.idOf(record);
    this.records.set(id, record);
    this.changed.add(id);
    this.removed.delete(id);
    save();
  }
}

/** Declares a collection: its name in the state file, the key of its records' ids, and what it starts with. */
export function collection<T extends object>(name: string, idKey: keyof T & string, seed: () => T[] = () => []): Collection<T> {
  if (collections.has(name)) throw new Error(`Two collections are named "${name}"`);
  const made = new Collection<T>(idKey, seed);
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

/** Starts from a state file, or from the seeds alone when there is none. */
export function openRecords(path?: string) {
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
