/** A fresh id for records that live on this phone. It is kept with them, so it must not come again after a restart. */
export function uniqueId(): string {
  return `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 10)}`;
}
