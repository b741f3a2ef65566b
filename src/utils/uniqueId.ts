/** A unique id for local records. It is stored with them, so it must stay unique across restarts. */
export function uniqueId(): string {
  return `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 10)}`;
}
