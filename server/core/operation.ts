import { isOwnFile } from "./addresses";
import { type User, userOfToken } from "../users/records";

/** One call of the app to the server. */
export interface Call {
  params: Record<string, string>;
  query: Partial<Record<string, string>>;
  /** The JSON body; an empty record when there is none. */
  body: Record<string, unknown>;
  /** The address that the server was reached at. */
  origin: string;
  /** The language that the app speaks. */
  locale: "en" | "zh-Hans";
  /** Who is calling, as the token says; nobody when there is none. */
  visitor: User | undefined;
  /** Who is calling. Without a valid token it throws a 401, and the app renews the token or logs in. */
  requireUser(): User;
}

/** A refusal in the server's own words, which the app shows. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 500,
    /** What the reply holds beside `code` and `msg`. */
    readonly fields: object = {},
  ) {
    super(message);
  }
}

export type Wording = [english: string, chinese: string];

/** The wording for the app's language. */
export const localized = (english: string, chinese: string, call: Pick<Call, "locale">) => (call.locale === "en" ? english : chinese);

export function refuse(english: string, chinese: string, call: Pick<Call, "locale">): never {
  throw new Refusal(localized(english, chinese, call));
}

/** The record, if it is the caller's own. Somebody else's is refused like one that doesn't exist. */
export function requireOwn<Owned extends { userId: number }>(
  record: Owned | undefined,
  english: string,
  chinese: string,
  call: Pick<Call, "locale" | "requireUser">,
): Owned {
  const { userId } = call.requireUser();
  return record?.userId === userId ? record : refuse(english, chinese, call);
}

/** An untrusted value as text, truncated; empty when it is no string. */
export const text = (value: unknown, longest = 500) => (typeof value === "string" ? value.slice(0, longest) : "");

/** A field of a nested record from outside, which may be no record at all. */
export const field = (record: unknown, name: string): unknown => (record as Record<string, unknown> | null | undefined)?.[name];

/** The address of a file or a picture. */
export const address = (value: unknown) => text(value, 2000);

/** The address of a file on this server. Empty for one elsewhere, which whoever sees the record would call. */
export function ownFile(value: unknown): string {
  const path = address(value);
  return isOwnFile(path) ? path : "";
}

/** One page of a list, as the app's paging asks for it. */
export function page<Row>(rows: Row[], query: Call["query"], defaultSize = 10): { rows: Row[]; total: number } {
  const size = Math.min(Math.max(Number(query.pageSize) || defaultSize, 1), 200);
  const start = (Math.max(Number(query.pageNum) || 1, 1) - 1) * size;
  return { rows: rows.slice(start, start + size), total: rows.length };
}

export function createCall(
  request: Omit<Call, "visitor" | "requireUser" | "locale">,
  headers: { token?: string; language?: string },
): Call {
  const visitor = headers.token ? userOfToken(headers.token) : undefined;
  return {
    ...request,
    // The app names a language only for English; a browser sends its own default, such as "en-US,en;q=0.9".
    locale: headers.language === "en" ? "en" : "zh-Hans",
    visitor,
    requireUser() {
      if (!visitor) throw new Refusal("登录状态已过期", 401);
      return visitor;
    },
  };
}
