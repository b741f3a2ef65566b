import type { Id } from "@api/operation";

/**
 * Finds a record that a call has added although its answer was lost, for the call's `findOut`. Make it before the call is sent, with
 * a reader of the user's newest records: what is there by then is not the new one, even if it has the same content.
 */
export function newRecords<Row>(read: () => Promise<Row[]>, idOf: (row: Row) => Id | undefined) {
  let earlier = read();
  // A first look that failed fails the later one too: then nobody can tell what is new.
  earlier.catch(() => undefined);

  return async function find(isWanted: (row: Row) => boolean): Promise<Row | undefined> {
    const known = new Set((await earlier).map(idOf));
    const rows = await read();
    earlier = Promise.resolve(rows);
    return rows.find((row) => !known.has(idOf(row)) && isWanted(row));
  };
}
