/*
 * Turns the plugin's callback methods into promises with one form of reply. `callPluginMethod`
 * starts the method and a timer, and whichever comes first settles the promise. Raw replies may be
 * JSON text, plain text, numbers or objects; they are made into records before success is judged.
 * Callers tell the failures apart by `code`, through `hasCode` and `isRetryableCode`.
 */
import type { Qv5Plugin } from "@/kit/dacPlugins";
import { parseJson } from "@/utils/parseJson";

/** A reply as a record. Errors have the same form. */
export interface PluginReply {
  code?: unknown;
  msg?: string;
  [field: string]: unknown;
}

export interface CallOptions {
  /** In ms. */
  timeout?: number;
  allowEmptySuccess?: boolean;
}

export const CODES = { failed: -1, missingMethod: -2, emptyReply: -3, threw: -4, timedOut: -5, notConnected: -10, permissionPending: -12 };

const defaultTimeout = 2500;

/**
 * The code may also be text: "-5" matches -5. An error without a code gives NaN and matches none
 * of the codes.
 */
export const hasCode = (error: unknown, ...codes: number[]) => codes.includes(Number((error as PluginReply)?.code));

export const isRetryableCode = (error: unknown) =>
  hasCode(error, CODES.failed, CODES.missingMethod, CODES.timedOut, CODES.notConnected, CODES.permissionPending);

function normalizePluginResult(raw: unknown): PluginReply {
  const value = typeof raw === "string" ? parseJson(raw) : (raw ?? {});
  // Text that isn't JSON is kept as the message, so "done" becomes { msg: "done" }, while "0" is
  // parsed and becomes { code: 0 }.
  if (value === undefined) return { msg: raw as string };
  return typeof value === "object" && value !== null ? (value as PluginReply) : { code: value };
}

const isPluginSuccess = ({ code, success, ok }: PluginReply) => code === 0 || code === "0" || success === true || ok === true;

/** Resolves with the reply of a success, and rejects with an error record. A reply after the time-out is dropped. */
export function callPluginMethod(plugin: Qv5Plugin | null, method: keyof Qv5Plugin, argument?: object, options: CallOptions = {}) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return new Promise<PluginReply>((resolve, reject) => {
    const call = plugin?.[method];
    if (typeof call !== "function") return reject({ code: CODES.missingMethod, msg: `插件缺少 ${method}` });

    function callback(raw: unknown) {
      const reply = normalizePluginResult(raw);
      const isEmpty = Object.keys(reply).length === 0;
      // With `allowEmptySuccess`, a reply without a code passes even if it has a message, but {
      // code: 5 } is still rejected.
      if (isPluginSuccess(reply)) resolve(reply);
      else if (options.allowEmptySuccess && (reply.code ?? "") === "") resolve(isEmpty ? { code: 0 } : reply);
      else reject(isEmpty ? { code: CODES.emptyReply, msg: "设备返回异常" } : reply);
    }

    // Set before the call, so that a callback that runs at once finds a timer to clear. A
    // `timeout` of 0 means the default.
    timer = setTimeout(() => reject({ code: CODES.timedOut, msg: `${method} 超时` }), options.timeout || defaultTimeout);
    try {
      // The method was taken off the plugin, so `this` has to be given back. The callback is the
      // last argument, or the sole one.
      Reflect.apply(call, plugin, argument ? [argument, callback] : [callback]);
    } catch (error) {
      reject({ code: CODES.threw, msg: (error as Error)?.message || "调用异常" });
    }
  }).finally(() => clearTimeout(timer));
}
