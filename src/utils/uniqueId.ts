/** A unique id for local records. It is stored with them, so it must stay unique across restarts. */
export function uniqueId(): string {
  return `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 10)}`;
}

let lastTimestamp = 0;

/** The time in epoch ms, but never the same twice: for the names of files that are made together. */
export function uniqueTimestamp(): number {
  lastTimestamp = Math.max(Date.now(), lastTimestamp + 1);
  return lastTimestamp;
}
