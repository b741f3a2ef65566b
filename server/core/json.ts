import type { Context } from "hono";
import { toPath } from "./addresses";

export const originOf = (context: Context) => new URL(context.req.url).origin;

/**
 * A request's JSON body; an empty record when there is none or it is malformed. Keys that would hide
 * a built-in member ("toString", "__proto__") are dropped, so that `String` and `Number` take any value.
 */
export async function readBody(context: Context): Promise<Record<string, unknown>> {
  const reviveAddress = toPath(originOf(context));
  try {
    return JSON.parse(await context.req.text(), (key, value) => (key in Object.prototype ? undefined : reviveAddress(key, value))) ?? {};
  } catch {
    return {};
  }
}
