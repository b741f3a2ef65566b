/**
 * An operation of the app server is declared once, with its method, path, input and reply. The app's calls
 * (`callsOf`) and the server's handlers (`implement`) take their types from that declaration.
 */

export type Method = "get" | "post" | "put" | "delete";

/**
 * What happens when the same call arrives again, because its answer was lost on the way:
 * - "reads": it changes nothing.
 * - "repeatable": it changes no more than the first one did.
 * - "remembered": its work is done and may be refused; for a minute, the stand-in server answers as it did the first time.
 * - "once": it would add, charge or toggle again, so the app never repeats it.
 */
export type Repeat = "reads" | "repeatable" | "remembered" | "once";

/** Some calls are told apart only by what they send. */
type RepeatRule = Repeat | ((input: Record<string, unknown>) => Repeat);

/** Records have numbers as ids; a page's query hands them on as text. */
export type Id = number | string;

/** The fields beside `code` and `msg` of a reply with one value. */
export interface Data<Value> {
  data: Value;
}

/** The fields beside `code` and `msg` of a reply with one page of a list. */
export interface Rows<Row> {
  rows: Row[];
  total: number;
}

export interface Paging {
  /** From 1. */
  pageNum?: number;
  pageSize?: number;
}

export class Operation<Path extends string = string, Input = unknown, Reply = unknown> {
  /** Carries the types; it has no value. */
  declare readonly types: { input: Input; reply: Reply };

  constructor(
    readonly method: Method,
    readonly path: Path,
    private readonly repeat: RepeatRule,
    readonly inputIn: "query" | "body" = method === "get" ? "query" : "body",
  ) {}

  repeatOf(input: Record<string, unknown>): Repeat {
    return typeof this.repeat === "function" ? this.repeat(input) : this.repeat;
  }

  /** What it takes besides the `:parameters` of its path: the query of a GET, otherwise the JSON body, unless `inputIn` says so. */
  takes<Taken extends object>(inputIn = this.inputIn) {
    return new Operation<Path, Taken, Reply>(this.method, this.path, this.repeat, inputIn);
  }

  answers<Answered extends object>() {
    return new Operation<Path, Input, Answered>(this.method, this.path, this.repeat, this.inputIn);
  }
}

const declare =
  (method: Method) =>
  <Path extends `/${string}`>(path: Path, repeat: RepeatRule) =>
    new Operation<Path>(method, path, repeat);

export const get = declare("get");
export const post = declare("post");
export const put = declare("put");
export const del = declare("delete");

/** The operations of one file in this folder, by name. */
export type Family = Record<string, Operation>;

/** The names of a path's parameters: "songId" for "/system/song/:songId". */
export type PathParameter<Path extends string> = Path extends `${string}/:${infer Rest}`
  ? Rest extends `${infer Name}/${infer Tail}`
    ? Name | PathParameter<`/${Tail}`>
    : Rest
  : never;

export type InputOf<Declared extends Operation> = Declared["types"]["input"];
export type ReplyOf<Declared extends Operation> = Declared["types"]["reply"];
