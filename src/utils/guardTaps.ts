import { throttle } from "es-toolkit";

/** A leading-edge throttle: runs at most once in `ms`. Further calls are dropped, not deferred. */
export function guardTaps<Values extends unknown[]>(work: (...values: Values) => unknown, ms: number): (...values: Values) => void {
  return throttle(work, ms, { edges: ["leading"] });
}
