import { delay } from "es-toolkit";
import { buildUrl, type QueryValue } from "./url";

export interface HttpResponse<Data = unknown> {
  status: number;
  /** Parsed when the answer is JSON, else its text. */
  data: Data;
  /** The server's clock, where the page may read it. */
  date?: string | null;
}

interface HttpRequest {
  url: string;
  /** Any case; "GET" when absent. */
  method?: string;
  headers?: Record<string, string>;
  /** The query of a GET, the JSON body of every other method. */
  data?: Record<string, unknown> | string;
  /** In ms. */
  timeout?: number;
}

/** A pending request. It resolves for every HTTP status and rejects only when there is no response. */
export type HttpTask<Result> = Promise<Result> & { abort(): void };

/** The message starts with "request:fail" and tells of a "timeout" or an "abort" where that is the cause. */
export class HttpError extends Error {
  override name = "HttpError";
}

const defaultTimeout = 60_000;

/**
 * A browser fails the pending requests of a page that is reloaded or closed, and still runs their handlers. They must not
 * take that for a broken network, so failures are held back for a while: a page that really ends never sees them.
 */
let unloading: Promise<void> | undefined;
for (const event of ["beforeunload", "pagehide"]) globalThis.addEventListener?.(event, () => void (unloading = delay(5000)));

/** Runs work that can be aborted and times out. */
export function abortable<Result>(work: (signal: AbortSignal) => Promise<Result>, timeout: number, operation: string): HttpTask<Result> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort("timeout"), timeout);
  const task = work(controller.signal)
    .catch(async (error: unknown) => {
      const cause = controller.signal.aborted ? String(controller.signal.reason) : error instanceof Error ? error.message : "";
      await unloading;
      throw new HttpError(`${operation}:fail ${cause}`.trim());
    })
    .finally(() => clearTimeout(timer));
  return Object.assign(task, { abort: () => controller.abort("abort") });
}

export function parseBody(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export function request<Data = unknown>({
  url,
  method = "GET",
  headers = {},
  data,
  timeout = defaultTimeout,
}: HttpRequest): HttpTask<HttpResponse<Data>> {
  const isGet = method.toUpperCase() === "GET";
  const address = isGet && typeof data === "object" ? buildUrl(url, data as Record<string, QueryValue>) : url;
  const body = isGet || data === undefined ? undefined : typeof data === "string" ? data : JSON.stringify(data);
  return abortable(
    async (signal) => {
      const response = await fetch(address, {
        method: method.toUpperCase(),
        headers: body && !headers["Content-Type"] ? { "Content-Type": "application/json", ...headers } : headers,
        body,
        signal,
      });
      const date = response.headers.get("date");
      return { status: response.status, data: parseBody(await response.text()) as Data, date };
    },
    timeout,
    "request",
  );
}
