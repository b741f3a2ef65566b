/*
 * Types the exports of `prepare.mjs` that TypeScript code uses; `root` is the project's folder.
 */
import type { ChildProcess, StdioOptions } from "node:child_process";

export const root: string;
export function startServer(options: { port: number; dist?: string; data?: string; stdio?: StdioOptions }): ChildProcess;
export function startTemporaryServer(): Promise<{ address: string; stop(): Promise<void> }>;
