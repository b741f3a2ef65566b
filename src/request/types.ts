import type { Repeat } from "@api/operation";

/** What the app server answers. Some operations put their fields beside `code`. */
export interface ApiReply<Data = unknown, Row = unknown> {
  /** 200 success, 401 access token expired, 404 address unknown, anything else a failure. */
  code: number;
  msg?: string;
  data: Data;
  /** A page of a list. A null from the server arrives as an empty list. */
  rows: Row[];
  total: number;
}

export interface RequestOptions {
  /** A path under the base address; a query may follow. */
  url: string;
  method?: "get" | "post" | "put" | "delete";
  /** The query of a "get", the JSON body otherwise. */
  data?: Record<string, unknown>;
  /** Of each attempt, in ms; 0 means the default. */
  timeout?: number;
  MAX_RETRIES?: number;
  /** No toast when there is no answer, for a poll whose caller tells of the first failure only. */
  isSilent?: boolean;
  /** What a second attempt would do; "reads" when absent. */
  repeat?: Repeat;
  /**
   * For a "once" or a "remembered" call, asked when its answer is lost: looks whether the work is done, and returns the fields that
   * the reply would have had beside `code`, or nothing if it isn't.
   */
  findOut?: () => Promise<object | undefined>;
  /** For a toggle, the state that it shall reach: the same call with another one is no second try. */
  wanted?: boolean;
}
