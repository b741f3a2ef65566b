import { Mutex } from "es-toolkit";

/** For pages that aren't served securely: they have no Web Locks, so their locks hold within the tab only. */
const mutexes = new Map<string, Mutex>();

/** Runs work while no other work of that name runs, in any browser tab. It waits its turn; a tab that closes gives its locks up. */
export async function withLock(name: string, work: () => Promise<void>): Promise<void> {
  if (navigator.locks) return navigator.locks.request(name, work);
  const mutex = mutexes.get(name) ?? new Mutex();
  mutexes.set(name, mutex);
  await mutex.acquire();
  await work().finally(() => mutex.release());
}
