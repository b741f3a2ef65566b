/*
 * Queues three pending checks, returns to the front once and compares the verdicts. One check has
 * an `abort` that throws, one has no `again`, and one is sent again in vain; the expected answers
 * are 0 and the rejection, with no check left waiting.
 */
import { expect, test, vi } from "vitest";
import { type PendingCheck, resumeSensitiveRequests, sensitiveRequests } from "./moderation";

test("a return to the front sends every pending check once more, even when one can't be aborted", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  const answers: unknown[] = [];
  const pending = (check: Partial<PendingCheck>) =>
    sensitiveRequests.activeRequests.set(String(sensitiveRequests.activeRequests.size), {
      resolve: (verdict) => answers.push(verdict),
      reject: (reason) => answers.push(reason),
      ...check,
    });
  const abort = vi.fn();
  // Belongs to the first check in the list, so an error that escaped would keep the other two from
  // being aborted.
  const broken = () => {
    throw new Error("gone already");
  };
  pending({ task: { abort: broken }, again: async () => 0 });
  pending({ task: { abort } });
  pending({ task: { abort }, again: () => Promise.reject("no network") });
  resumeSensitiveRequests();
  await vi.waitFor(() => expect(answers).toEqual([0, "no network"]));
  expect(abort).toHaveBeenCalledTimes(2);
  expect(sensitiveRequests.activeRequests.size).toBe(0);
});
