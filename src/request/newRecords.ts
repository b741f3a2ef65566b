import type { Id } from "@api/operation";

/**
 * Finds the record that a call has added although its answer was lost, for the call's `findOut`. Await it before the call is sent,
 * with a reader of the newest records: what is there by then is not the new one, even if it has the same content.
 */
export async function newRecords<Row>(read: () => Promise<Row[]>, idOf: (row: Row) => Id | undefined) {
  const known = new Set((await read()).map(idOf));
  return async (isWanted: (row: Row) => boolean) => (await read()).find((row) => !known.has(idOf(row)) && isWanted(row));
}
