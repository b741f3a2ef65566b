/**
 * Runs the work of each key one at a time, so that a retried request can't overtake a newer one.
 * Of the queued work only the newest runs; the rest resolves with `undefined`.
 */
export function latestInOrder<Key>() {
  const queues = new Map<Key, { newest?: () => unknown; settled: Promise<unknown> }>();

  function run<Result>(key: Key, work: () => Promise<Result>): Promise<Result | undefined> {
    const result = queues.get(key)?.settled.then(() => (queues.get(key)?.newest === work ? work() : undefined)) ?? work();
    const queue = { newest: work, settled: result.then(forget, forget) };
    function forget() {
      if (queues.get(key) === queue) queues.delete(key);
    }
    queues.set(key, queue);
    return result;
  }

  return {
    run,
    /** Drops the work that still waits. */
    drop: (key: Key) => void delete queues.get(key)?.newest,
    /** Resolves when all work so far has ended, however it went. */
    settled: () => Promise.all([...queues.values()].map(({ settled }) => settled)),
  };
}
