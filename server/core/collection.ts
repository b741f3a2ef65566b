import { isUndefined, mapValues, pickBy } from "es-toolkit";

export interface Changes {
  records: Record<string, object>;
  /** By id, the fields that were set to `undefined`, which JSON drops. */
  unset?: Record<string, string[]>;
  removed: string[];
  lastId: number;
}

/** Far above every seed, so that a seed added later is never hidden by a record that a user made. */
const firstMadeId = 100_001;

/** Records by id, which know how they differ from their seed. */
export class Collection<T extends object> {
  private readonly records = new Map<string, T>();
  private readonly changed = new Set<string>();
  private readonly seeded = new Set<string>();
  /** Seed records only: a removed user-made record leaves no trace. One that was added again stays here, so that it keeps its new place. */
  private readonly removed = new Set<string>();
  private lastId = 0;

  constructor(
    private readonly idKey: keyof T & string,
    private readonly seed: () => T[],
    private readonly onChange: () => void,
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
    for (const id of changes?.removed ?? []) {
      if (this.records.delete(id)) this.removed.add(id);
    }
    for (const [id, record] of Object.entries(changes?.records ?? {})) {
      const unset = Object.fromEntries((changes?.unset?.[id] ?? []).map((name) => [name, undefined]));
      // Merged over the seed record, so that a field added to the seed later still arrives.
      this.records.set(id, { ...this.records.get(id), ...unset, ...record } as T);
      this.changed.add(id);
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
    this.onChange();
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
    this.onChange();
  }
}
