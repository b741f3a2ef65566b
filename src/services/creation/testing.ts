import { vi } from "vitest";
import { aiControls } from "@api/standIn";
import type { storage } from "@/storage";
import { createServerApp } from "../../../server/app";
import { controls } from "../../../server/standIn/controls";
import { ApiClient } from "../../../server/testing";

/** Connects the app to the real stand-in server in this process, under fake time. */

const server = createServerApp();

interface SentRequest {
  /** The last part of the path; for the picture service, the action. */
  name: string;
  headers: Record<string, string>;
  // oxlint-disable-next-line typescript/no-explicit-any -- tests assert on the wire form
  body: any;
}

/** Decides a request's fate. `deliver` hands it to the server, if need be with another body. */
export type Network = (request: SentRequest, deliver: (body?: string) => Promise<Response>) => Promise<Response> | undefined;

/** Applies a fate to the requests of that name, or only to the nth of them. */
export function on(name: string, fate: (deliver: () => Promise<Response>) => Promise<Response>, nth?: number): Network {
  let count = 0;
  return (request, deliver) => (request.name === name && (++count === nth || !nth) ? fate(deliver) : undefined);
}

export const never = () => new Promise<Response>(() => undefined);
export const lost = () => Promise.reject<Response>(new TypeError("Failed to fetch"));
export const answer = async (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

export function connectServer() {
  vi.useFakeTimers();
  vi.clearAllTimers();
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
    const deliver = async (body = init.body) => server.request(url, { ...init, body });
    line.sent.push(request);
    const aborted = new Promise((_, reject) => signal?.addEventListener("abort", reject));
    return Promise.race([line.network(request, deliver) ?? deliver(), aborted]);
  });
  return line;
}

export { controls };

const phoneNumbers = new Map<ApiClient, string>();

/** Logs a returning user in, or a new one with the 300 points that everybody starts with. Returns a client that sees their records. */
export async function logIn(phoneStorage: typeof storage, returning?: ApiClient) {
  const phone = returning ? phoneNumbers.get(returning)! : String(13900160001 + phoneNumbers.size);
  const session = await (await server.request("/stand-in/session", { method: "POST", body: JSON.stringify({ phone }) })).json();
  phoneStorage.set("userInfo", session.access_token);
  phoneStorage.set("user-id", session.userId);
  phoneStorage.set("point", 300);
  const client = returning ?? (await ApiClient.forUser(phone));
  phoneNumbers.set(client, phone);
  return client;
}

export const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Lets time pass until the promise has settled. */
export async function settled<Value>(promise: Promise<Value>): Promise<Value> {
  let isSettled = false;
  void Promise.allSettled([promise]).then(() => (isSettled = true));
  while (!isSettled) await vi.advanceTimersByTimeAsync(100);
  return promise;
}
