import type { Id } from "@api/operation";
import { ifRefused } from ".";

/**
 * Finds the record that a call has added although its answer was lost, for the call's `findOut`. Await it before the call is sent,
 * with a reader of the newest records: what is there by then is not the new one, even if it has the same content. `shown` are the
 * newest records if the page has them already; without any they are read.
 */
export async function newRecords<Row>(read: () => Promise<Row[]>, idOf: (row: Row) => Id | undefined, shown: Row[] = []) {
  // A list that can't be read keeps nobody from adding to it. Afterwards, nobody can tell what is new.
  const before = shown.length > 0 ? shown : await read().catch(ifRefused);
  const known = before && new Set(before.map(idOf));
  return async (isWanted: (row: Row) => boolean) => {
    if (!known) throw new Error("It isn't known what was there before");
    return (await read()).find((row) => !known.has(idOf(row)) && isWanted(row));
  };
}
