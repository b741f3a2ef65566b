import { throttle } from "es-toolkit";

/** Lets work begin at most once in `ms`. Further calls are dropped; none of them runs later. */
export const guardTaps = <Work extends (...values: never[]) => unknown>(work: Work, ms: number) =>
  throttle(work as (...values: unknown[]) => unknown, ms, { edges: ["leading"] }) as unknown as (...values: Parameters<Work>) => void;
