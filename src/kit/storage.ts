/**
 * The phone's synchronous key-value store over a typed table of keys.
 * Values keep their type, readers get copies, and a missing key reads as the empty text.
 */
export interface TypedStorage<Table> {
  get<Key extends keyof Table & string>(key: Key): Table[Key] | "";
  set<Key extends keyof Table & string>(key: Key, value: Table[Key]): void;
  has(key: keyof Table & string): boolean;
  remove(...keys: (keyof Table & string)[]): void;
}

const prefix = "app:";

interface StorageOptions<Table> {
  /** Keys that are never written to the phone's disk: they last until the app ends. */
  memoryOnly?: readonly (keyof Table & string)[];
}

export function createStorage<Table>(options: StorageOptions<Table> = {}): TypedStorage<Table> {
  // Holds what the disk refused as well, so that a full disk doesn't lose the run's own state.
  const memory = new Map<string, string>();
  const memoryOnly = new Set<string>(options.memoryOnly);

  function read(key: string): string | null {
    return memory.get(key) ?? (memoryOnly.has(key) ? null : localStorage.getItem(prefix + key));
  }

  return {
    get(key) {
      const text = read(key);
      if (text === null) return "";
      try {
        return JSON.parse(text);
      } catch {
        return "";
      }
    },
    set(key, value) {
      const text = JSON.stringify(value ?? "");
      if (memoryOnly.has(key)) {
        memory.set(key, text);
        return;
      }
      try {
        localStorage.setItem(prefix + key, text);
        memory.delete(key);
      } catch (error) {
        memory.set(key, text);
        console.warn(`[storage] "${key}" is kept for this run only`, error instanceof Error ? error.name : "");
      }
    },
    has: (key) => read(key) !== null,
    remove(...keys) {
      for (const key of keys) {
        memory.delete(key);
        localStorage.removeItem(prefix + key);
      }
    },
  };
}

/** The size of everything stored, in bytes as the phone counts them. */
export function storedBytes(): number {
  return Object.entries({ ...localStorage }).reduce((sum, [key, value]) => sum + 2 * (key.length + String(value).length), 0);
}
