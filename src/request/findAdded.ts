import { parseServerTime } from "@/locale/serverTime";
import { showsSent } from "@/utils/showsSent";
import type { LostCall } from "./types";

/** Rows tell whole seconds. In ms. */
const tolerance = 2000;

/**
 * The `findOut` of a call that adds a record: looks among the user's newest ones for one that shows everything that was `sent`.
 * `timeOf` tells when a row was created, where the rows say so.
 */
export const findAdded =
  <Row, Reply extends object>(
    read: () => Promise<Row[] | null | undefined>,
    sent: object,
    replyWith: (row: Row) => Reply,
    timeOf?: (row: Row) => string,
  ) =>
  async ({ sentAt, isTaken }: LostCall): Promise<Reply | undefined> => {
    const equal = ((await read()) ?? []).filter((row) => showsSent(row, sent) && !isTaken(replyWith(row)));
    const added = equal.find((row) => !timeOf || parseServerTime(timeOf(row)).valueOf() >= sentAt - tolerance);
    // Its time may be another zone's.
    if (!added && equal.length > 0) throw new Error("An equal record seems older than the call");
    return added && replyWith(added);
  };
