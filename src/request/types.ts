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

/** A call that got no answer. */
export interface LostCall {
  /** When it first went out, by the server's clock. In epoch ms. */
  sentAt: number;
  /** Whether another call's answer has brought this reply, such as the id of its own new record. */
  isTaken: (reply: { data?: unknown }) => boolean;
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
  /** No toast for a failure, which its caller shows, or nobody. */
  isSilent?: boolean;
  /** What a second attempt would do; "reads" when absent. */
  repeat?: Repeat;
  /**
   * For a call whose repeat may be refused, asked when its answer is lost: returns whether the work is proved to be done, and if so
   * the fields that the reply would have had beside `code`. It rejects where nobody can tell. Its reads take the options `look`.
   */
  findOut?: (call: LostCall) => Promise<object | boolean | undefined>;
  /** For a toggle, the state that it shall reach: the same call with another one is no second try. */
  wanted?: boolean;
}
