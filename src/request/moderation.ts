import { moderationApi } from "@api/moderation";
import { callsOf } from "./calls";

const calls = callsOf(moderationApi);

export const { recordViolation } = calls;
export const checkSensitiveText = (text: string) => calls.checkSensitiveText({ text });

/** A moderation check that waits for its answer. */
export interface PendingCheck {
  task: { abort(): void };
  /** Tells the check that its request was aborted in order to be sent again. */
  sendAgain: boolean;
}

/** The checks in flight. The system may cut them off while the app is in the background. */
export const sensitiveRequests = new Set<PendingCheck>();

/** Has every pending check sent again, when the app returns to the front. */
export function resumeSensitiveRequests() {
  if (sensitiveRequests.size > 0) console.info(`[moderation] ${sensitiveRequests.size} pending checks are sent again`);
  for (const check of sensitiveRequests) {
    check.sendAgain = true;
    check.task.abort();
  }
}
