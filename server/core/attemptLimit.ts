/** Limits guessing: a key is locked after `allowed` failures, until `period` ms have passed since the last one. */
export function attemptLimit(allowed: number, period: number) {
  const failures = new Map<string, { count: number; expires: number }>();

  function countOf(key: string) {
    for (const [other, { expires }] of failures) if (expires <= Date.now()) failures.delete(other);
    return failures.get(key)?.count ?? 0;
  }

  return {
    isLocked: (key: string) => countOf(key) >= allowed,
    fail: (key: string) => void failures.set(key, { count: countOf(key) + 1, expires: Date.now() + period }),
  };
}
