/** A moderation check that waits for its answer. */
export interface PendingCheck {
  task?: { abort(): void };
  params: { title?: string; lyrics?: string; prompt?: string; options?: object };
  resolve(verdict: number): void;
  reject(reason: unknown): void;
}

type Check = (params: PendingCheck["params"]) => Promise<number>;

/** The checks in flight. The system may cut them off while the app is in the back. */
export const sensitiveRequests = {
  activeRequests: new Map<string, PendingCheck>(),
  isBackground: false,
};

/** Sends every pending check again. What to send is decided by what the check was about. */
export function resumeSensitiveRequests(checks: { song: Check; image: Check }) {
  sensitiveRequests.isBackground = false;
  const pending = [...sensitiveRequests.activeRequests.values()];
  sensitiveRequests.activeRequests.clear();
  if (pending.length) console.info(`[moderation] ${pending.length} pending checks are sent again`);
  for (const { task, params, resolve, reject } of pending) {
    try {
      task?.abort();
    } catch (error) {
      console.warn("[moderation] a check could not be aborted", error);
    }
    if (params.title && params.lyrics) checks.song(params).then(resolve, reject);
    else if (params.prompt) checks.image(params).then(resolve, reject);
  }
}
