import type { Family, Id, InputOf, Operation, PathParameter, ReplyOf } from "@api/operation";
import { type QueryValue, buildUrl, escapeValue } from "@/kit/url";
import { type RequestOptions, apiRequest } from ".";

type CallOptions = Pick<RequestOptions, "timeout" | "MAX_RETRIES">;

/** For what must not happen twice: after a lost reply, a retry would post, draw or toggle again. */
export const once: CallOptions = { MAX_RETRIES: 0 };

/** The path's parameters and the operation's input, in one record. */
type Arguments<Declared extends Operation> = Record<PathParameter<Declared["path"]>, Id | boolean> & InputOf<Declared>;

type Call<Declared extends Operation> = (
  ...call: object extends Arguments<Declared>
    ? [input?: Arguments<Declared>, options?: CallOptions]
    : [input: Arguments<Declared>, options?: CallOptions]
) => Promise<{ code: number; msg?: string } & ReplyOf<Declared>>;

function send({ method, path, inputIn }: Operation, input: Record<string, QueryValue> = {}, options?: CallOptions) {
  const data = { ...input };
  const url = path.replace(/:(\w+)/g, (_, name: string) => {
    delete data[name];
    return escapeValue(input[name]);
  });
  const hasQuery = inputIn === "query" && method !== "get";
  return apiRequest({ ...options, method, ...(hasQuery ? { url: buildUrl(url, data) } : { url, data }) });
}

/** One function for each operation of a family. Each goes through `apiRequest`, and escapes what it puts into the path. */
export function callsOf<Declared extends Family>(family: Declared) {
  const calls = Object.entries(family).map(([name, operation]) => [name, send.bind(undefined, operation)]);
  return Object.fromEntries(calls) as { [Name in keyof Declared]: Call<Declared[Name]> };
}
