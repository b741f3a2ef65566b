import { delay } from "es-toolkit";
import { events } from "@/events";
import { showToast } from "@/kit/dialogs";
import { HttpError } from "@/kit/http";
import { translate } from "@/locale";
import { storage } from "@/storage";
import type { ApiReply, RequestOptions } from "./types";

const unknownOutcomes = new WeakSet<object>();

/** Whether a failed call may have done its work all the same. `useRequest` and `usePagedList` read theirs again by themselves. */
export const isOutcomeUnknown = (reason: unknown) => unknownOutcomes.has(reason as object);

/** Whether the work of a call, once done, can't be asked for again. */
export const isUnique = ({ repeat }: RequestOptions) => repeat === "once" || repeat === "remembered";

/** For how long the same call counts as another try, in ms. */
const retryTime = 10 * 60_000;

/** The calls that got no answer, and whose work wasn't found. It may still have been under way. */
const unanswered = new Map<string, { findOut: NonNullable<RequestOptions["findOut"]>; until: number }>();

const identityOf = ({ method, url, data, wanted }: RequestOptions) => JSON.stringify([storage.get("user-id"), method, url, data, wanted]);

const replyOf = (fields: object) => ({ code: 200, ...fields }) as ApiReply;

function markAsUnknown(reason: object) {
  unknownOutcomes.add(reason);
  events.emit("outcomeUnknown");
}

/** In ms. */
const pausesBetweenLooks = [3000, 5000];

/** Looks again after a time-out, since a slow server may still be at work. */
async function look(findOut: NonNullable<RequestOptions["findOut"]>, isTimeout: boolean) {
  let found = await findOut();
  for (const pause of isTimeout ? pausesBetweenLooks : []) {
    if (found) break;
    await delay(pause);
    found = await findOut();
  }
  return found;
}

/**
 * Settles a call whose work may be done although no answer said so: with the reply that `findOut` found, or with the reason of its
 * failure. `refusal` is what a repeat was told, which may mean no more than that the first attempt had succeeded.
 */
export async function settleLostAnswer(options: RequestOptions, reason: object, refusal?: string): Promise<ApiReply> {
  const { repeat, findOut } = options;
  const identity = identityOf(options);
  const userId = storage.get("user-id");
  const isTimeout = reason instanceof HttpError && reason.message.endsWith("timeout");
  const found = findOut && (await look(findOut, isTimeout).catch(() => "unknown" as const));
  if (typeof found === "object") return replyOf(found);
  if (storage.get("user-id") !== userId) throw reason;
  if (findOut) unanswered.set(identity, { findOut, until: Date.now() + retryTime });
  const wasNotDone = findOut && found === undefined;
  if (!wasNotDone) markAsUnknown(reason);
  const mayTryAgain = wasNotDone || (repeat === "remembered" && refusal === undefined);
  showToast(mayTryAgain ? (refusal ?? translate("other.networkUnstable")) : translate("other.outcomeUnknown"));
  throw reason;
}

/** When the user tries again what got no answer: looks first whether it has been done. Undefined if there is nothing to look for. */
export function findEarlierAttempt(options: RequestOptions): Promise<ApiReply | undefined> | undefined {
  if (unanswered.size === 0 || !isUnique(options)) return undefined;
  const identity = identityOf(options);
  const earlier = unanswered.get(identity);
  if (!earlier || earlier.until < Date.now()) return undefined;
  return earlier.findOut().then(
    (found) => {
      unanswered.delete(identity);
      return found && replyOf(found);
    },
    (reason: object) => {
      // Without a network the call would fail as well. Otherwise the user has been told to check, and wants it sent.
      if (!(reason instanceof HttpError)) return void unanswered.delete(identity);
      markAsUnknown(reason);
      throw reason;
    },
  );
}
