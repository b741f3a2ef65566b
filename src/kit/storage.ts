import { shallowRef, triggerRef } from "vue";

/**
 * The phone's synchronous key-value store over a typed table of keys.
 * Values keep their type, readers get copies, and a missing key reads as the empty text.
 */
interface TypedStorage<Table> {
  get<Key extends keyof Table & string>(key: Key): Table[Key] | "";
  set<Key extends keyof Table & string>(key: Key, value: Table[Key]): void;
  has(key: keyof Table & string): boolean;
  remove(...keys: (keyof Table & string)[]): void;
}

const prefix = "app:";

function openStore(): Pick<Storage, "getItem" | "setItem" | "removeItem"> {
  try {
    localStorage.getItem(prefix);
    return localStorage;
  } catch {
    // With storage disabled it is null, or throws on access or at every call; fall back to memory.
    const memory = new Map<string, string>();
    return {
      getItem: (key) => memory.get(key) ?? null,
      setItem: (key, text) => void memory.set(key, text),
      removeItem: (key) => void memory.delete(key),
    };
  }
}

export const phoneStore = openStore();

interface StorageOptions<Table> {
  /** Keys that are never written to the phone's disk: they last until the app ends. */
  memoryOnly?: readonly (keyof Table & string)[];
  /** Keys that change several times a second: readers see each value at once, the disk only the latest of a second. */
  frequent?: readonly (keyof Table & string)[];
  /** Keys that are reactive, like a ref. */
  reactive?: readonly (keyof Table & string)[];
}

export function createStorage<Table>(options: StorageOptions<Table> = {}): TypedStorage<Table> {
  // Also holds values whose write failed, so that a full disk doesn't lose this run's state.
  const memory = new Map<string, string>();
  const memoryOnly = new Set<string>(options.memoryOnly);
  const frequent = new Set<string>(options.frequent);
  const signals = new Map<string, ReturnType<typeof shallowRef>>(options.reactive?.map((key) => [key, shallowRef()]));
  let writing: ReturnType<typeof setTimeout> | undefined;
  if (frequent.size > 0) addEventListener("pagehide", writeFrequent);

  function read(key: string): string | null {
    void signals.get(key)?.value;
    return memory.get(key) ?? (memoryOnly.has(key) ? null : phoneStore.getItem(prefix + key));
  }

  function announce(key: string) {
    const signal = signals.get(key);
    if (signal) triggerRef(signal);
  }

  function write(key: string, text: string) {
    try {
      phoneStore.setItem(prefix + key, text);
      memory.delete(key);
    } catch (error) {
      memory.set(key, text);
      console.warn(`[storage] "${key}" is kept for this run only`, error instanceof Error ? error.name : "");
    }
  }

  function writeFrequent() {
    clearTimeout(writing);
    writing = undefined;
    for (const key of frequent) if (memory.has(key)) write(key, memory.get(key)!);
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
      if (memoryOnly.has(key) || frequent.has(key)) memory.set(key, text);
      else write(key, text);
      if (frequent.has(key)) writing ??= setTimeout(writeFrequent, 1000);
      announce(key);
    },
    has: (key) => read(key) !== null,
    remove(...keys) {
      for (const key of keys) {
        memory.delete(key);
        phoneStore.removeItem(prefix + key);
      }
      for (const key of keys) announce(key);
    },
  };
}
