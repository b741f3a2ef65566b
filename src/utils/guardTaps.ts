import { throttle } from "es-toolkit";

/** Lets work begin at most once in `ms`. Further calls are dropped; none of them runs later. */
export function guardTaps<Values extends unknown[]>(work: (...values: Values) => unknown, ms: number): (...values: Values) => void {
  return throttle(work, ms, { edges: ["leading"] });
}
