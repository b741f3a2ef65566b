import { moderationApi } from "@api/moderation";
import { callsOf } from "./calls";

const calls = callsOf(moderationApi);

export const { recordViolation } = calls;
export const checkSensitiveText = (text: string) => calls.checkSensitiveText({ text });

/** A moderation check that waits for its answer. */
export interface PendingCheck {
  task?: { abort(): void };
  /** Sends the check once more. One that would say nothing, such as an empty text, has none. */
  again?(): Promise<number>;
  resolve(verdict: number): void;
  reject(reason: unknown): void;
}

/** The checks in flight. The system may cut them off while the app is in the background. */
export const sensitiveRequests = {
  activeRequests: new Map<string, PendingCheck>(),
  isBackground: false,
};

/** Sends every pending check again when the app returns; whichever answer comes first counts. */
export function resumeSensitiveRequests() {
  sensitiveRequests.isBackground = false;
  const pending = [...sensitiveRequests.activeRequests.values()];
  sensitiveRequests.activeRequests.clear();
  if (pending.length) console.info(`[moderation] ${pending.length} pending checks are sent again`);
  for (const { task, again, resolve, reject } of pending) {
    try {
      task?.abort();
    } catch (error) {
      console.warn("[moderation] a check could not be aborted", error);
    }
    again?.().then(resolve, reject);
  }
}
