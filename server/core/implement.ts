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

type ValueOf<Declared, Name> = Declared extends unknown ? Declared[Name & keyof Declared] : never;

/** The names of the fields of `Sent` that `Declared` doesn't have. The depth is limited because some types contain themselves. */
type ExtraFields<Sent, Declared, Depth extends 0[] = []> = unknown extends Declared
  ? never
  : Depth["length"] extends 6
    ? never
    : Sent extends readonly (infer Item)[]
      ? ExtraFields<Item, ValueOf<Declared, number>, Depth>
      : Sent extends object
        ? {
            [Name in keyof Sent]-?: Name extends KeyOf<Declared> ? ExtraFields<Sent[Name], ValueOf<Declared, Name>, [...Depth, 0]> : Name;
          }[keyof Sent]
        : never;

type Refuse<Names> = [Names] extends [never] ? unknown : { notInTheContract: Names };

/** TypeScript lets a function return more fields than its type names, so renaming an optional field would compile. */
type WithoutExtraFields<Declared extends Family, Given extends Handlers<Declared>> = {
  [Name in keyof Given]: Name extends keyof Declared ? Refuse<ExtraFields<Awaited<ReturnType<Given[Name]>>, Reply<Declared[Name]>>> : never;
};

export interface Route {
  operation: Operation;
  handle(call: Call): object | void | Promise<object | void>;
}

/** Gives every operation of a family its handler. A handler returns the fields beside `code`, or calls `refuse`. */
export function implement<Declared extends Family, Given extends Handlers<Declared>>(
  family: Declared,
  handlers: Given & NoInfer<WithoutExtraFields<Declared, Given>>,
): Route[] {
  return Object.entries(family).map(([name, operation]) => ({ operation, handle: handlers[name] as Route["handle"] }));
}
