import type { Paging } from "@api/operation";
import { parseServerTime } from "@/locale/serverTime";
import { showsSent } from "@/utils/showsSent";
import { look } from "./calls";
import type { LostCall } from "./types";

/** Rows tell whole seconds. In ms. */
const tolerance = 2000;

/** The `findOut` of a call that adds a record: looks among the newest ones for one that shows everything that was `sent`. */
export const findAdded =
  <Row extends object, Reply extends object>(
    read: (newest: Paging, options: typeof look) => Promise<{ rows?: Row[] }>,
    sent: object,
    replyWith: (row: Row) => Reply,
  ) =>
  async ({ sentAt, isTaken }: LostCall) => {
    const { rows } = await read({ pageNum: 1, pageSize: 50 }, look);
    const equal = (rows ?? []).filter((row) => showsSent(row, sent) && !isTaken(replyWith(row)));
    const added = equal.find((row: { createdTime?: string; createTime?: string; createdAt?: string }) => {
      const time = row.createdTime ?? row.createTime ?? row.createdAt;
      return !time || parseServerTime(time).valueOf() >= sentAt - tolerance;
    });
    // Its time may be another zone's.
    if (!added && equal.length > 0) throw new Error("An equal record seems older than the call");
    return added && replyWith(added);
  };
