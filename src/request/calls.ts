import type { Family, Id, InputOf, Operation, PathParameter, ReplyOf } from "@api/operation";
import { type QueryValue, buildUrl, escapeValue } from "@/kit/url";
import { apiRequest } from ".";
import type { LostCall, RequestOptions } from "./types";

/** For finding out what a lost call has done: one attempt, without a message. */
export const look = { MAX_RETRIES: 0, isSilent: true } as const;

type CallOptions<Declared extends Operation> = Pick<RequestOptions, "timeout" | "MAX_RETRIES" | "wanted" | "isSilent"> & {
  findOut?: (call: LostCall) => Promise<(unknown extends ReplyOf<Declared> ? object | boolean : ReplyOf<Declared>) | undefined>;
};

/** The path's parameters and the operation's input, in one record. */
type Arguments<Declared extends Operation> = Record<PathParameter<Declared["path"]>, Id | boolean> & InputOf<Declared>;

type Call<Declared extends Operation> = (
  ...call: object extends Arguments<Declared>
    ? [input?: Arguments<Declared>, options?: CallOptions<Declared>]
    : [input: Arguments<Declared>, options?: CallOptions<Declared>]
) => Promise<{ code: number; msg?: string } & ReplyOf<Declared>>;

function send(operation: Operation, input: Record<string, QueryValue> = {}, options?: CallOptions<Operation>) {
  const { method, path, inputIn } = operation;
  const data = { ...input };
  const url = path.replace(/:(\w+)/g, (_, name: string) => {
    delete data[name];
    return escapeValue(input[name]);
  });
  const hasQuery = inputIn === "query" && method !== "get";
  const repeat = operation.repeatOf(input);
  return apiRequest({ ...options, method, repeat, ...(hasQuery ? { url: buildUrl(url, data) } : { url, data }) });
}

/** One function for each operation of a family. Each goes through `apiRequest`, and escapes what it puts into the path. */
export function callsOf<Declared extends Family>(family: Declared) {
  const calls = Object.entries(family).map(([name, operation]) => [name, send.bind(undefined, operation)]);
  return Object.fromEntries(calls) as { [Name in keyof Declared]: Call<Declared[Name]> };
}
