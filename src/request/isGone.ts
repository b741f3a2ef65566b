import type { Paging, Rows } from "@api/operation";
import { look } from "./calls";

/** The `findOut` of a deletion: it is done once the whole list lacks the record. */
export const isGone =
  <Row>(read: (wholeList: Paging, options: typeof look) => Promise<Partial<Rows<Row>>>, isDeleted: (row: Row) => boolean) =>
  async () => {
    const { rows = [], total = 0 } = await read({ pageNum: 1, pageSize: 200 }, look);
    if (rows.some(isDeleted)) return false;
    if (rows.length < total) throw new Error("The list is too long to tell");
    return true;
  };
