import type { Family, InputOf, Operation, PathParameter, ReplyOf } from "@api/operation";
import type { Call } from "./operation";

type KeyOf<Input> = Input extends unknown ? keyof Input : never;

/** A call whose field names are those of the contract. Their values come from outside, so the handler checks them. */
export interface CallOf<Declared extends Operation> extends Omit<Call, "params" | "query" | "body"> {
  params: Record<PathParameter<Declared["path"]>, string>;
  query: { [Name in KeyOf<InputOf<Declared>>]?: string };
  body: { [Name in KeyOf<InputOf<Declared>>]?: unknown };
}

type Reply<Declared extends Operation> = unknown extends ReplyOf<Declared> ? { msg: string } | void : ReplyOf<Declared> & { msg?: string };

type Handlers<Declared extends Family> = {
  [Name in keyof Declared]: (call: CallOf<Declared[Name]>) => Reply<Declared[Name]> | Promise<Reply<Declared[Name]>>;
};

export interface Route {
  operation: Operation;
  handle(call: Call): object | void | Promise<object | void>;
}

/** Gives every operation of a family its handler. A handler returns the fields beside `code`, or calls `refuse`. */
export function implement<Declared extends Family>(family: Declared, handlers: NoInfer<Handlers<Declared>>): Route[] {
  return Object.entries(family).map(([name, operation]) => ({ operation, handle: handlers[name] as Route["handle"] }));
}
