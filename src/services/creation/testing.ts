import { vi } from "vitest";
import { aiControls } from "@api/standIn";
import { createServerApp } from "../../../server/app";
import { controls } from "../../../server/standIn/controls";

/** Connects the app to the real stand-in server in this process, under fake time. */

const server = createServerApp();

export interface SentRequest {
  /** The last part of the path; for the picture service, the action. */
  name: string;
  headers: Record<string, string>;
  // oxlint-disable-next-line typescript/no-explicit-any -- tests assert on the wire form
  body: any;
}

/** Decides a request's fate. `deliver` hands it to the server. */
export type Network = (request: SentRequest, deliver: () => Promise<Response>) => Promise<Response> | undefined;

export const never = () => new Promise<Response>(() => undefined);
export const lost = () => Promise.reject<Response>(new TypeError("Failed to fetch"));
export const answer = async (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

export function connectServer() {
  vi.useFakeTimers();
  Object.assign(controls, aiControls);
  const line = {
    sent: [] as SentRequest[],
    network: (() => undefined) as Network,
    named: (name: string) => line.sent.filter((request) => request.name === name),
  };
  vi.stubGlobal("fetch", (url: string, { signal, ...init }: RequestInit) => {
    const headers = (init.headers ?? {}) as Record<string, string>;
    const name = headers["X-TC-Action"] ?? url.split("?")[0]!.split("/").at(-1)!;
    const request = { name, headers, body: init.body && JSON.parse(String(init.body)) };
    const deliver = async () => server.request(url, init);
    line.sent.push(request);
    const aborted = new Promise((_, reject) => signal?.addEventListener("abort", reject));
    return Promise.race([line.network(request, deliver) ?? deliver(), aborted]);
  });
  return line;
}

export { controls };

/** Lets time pass until the promise has settled. */
export async function settled<Value>(promise: Promise<Value>): Promise<Value> {
  let isSettled = false;
  void Promise.allSettled([promise]).then(() => (isSettled = true));
  while (!isSettled) await vi.advanceTimersByTimeAsync(100);
  return promise;
}
