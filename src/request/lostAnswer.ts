import { delay, withTimeout } from "es-toolkit";
import { events } from "@/events";
import { showToast } from "@/kit/dialogs";
import { HttpError } from "@/kit/http";
import { translate } from "@/locale";
import { serverNow } from "@/locale/serverClock";
import { storage } from "@/storage";
import { showsSent } from "@/utils/showsSent";
import type { ApiReply, RequestOptions } from "./types";

const unknownOutcomes = new WeakSet<object>();

/** Whether a failed call may have done its work all the same. `useRequest` and `usePagedList` read theirs again by themselves. */
export const isOutcomeUnknown = (reason: unknown) => unknownOutcomes.has(reason as object);

/** Whether the work of a call, once done, can't be asked for again. */
export const isUnique = ({ repeat, findOut }: RequestOptions) => Boolean(findOut) || repeat === "once" || repeat === "remembered";

/** For how long the same call counts as another try, in ms. */
const retryTime = 10 * 60_000;

/** The calls whose work may be done unnoticed, each with the time when it first went out, by the server's clock. */
const unanswered = new Map<string, number>();

const identityOf = ({ method, url, data, wanted }: RequestOptions) => JSON.stringify([storage.get("user-id"), method, url, data, wanted]);

/** What answers have brought, such as the id of a new record, by the path that was called. */
const brought: { url: string; data: unknown }[] = [];

/** A call's own answer has come, or was found: whatever else it brings belongs to another call. */
export function noteAnswer(options: RequestOptions, { data }: Pick<ApiReply, "data">) {
  if (unanswered.size > 0) unanswered.delete(identityOf(options));
  if (data && options.findOut) brought.push({ url: options.url, data });
}

/** In ms. */
const longestLook = 5000;
const pausesBetweenLooks = [3000, 5000];

/** Returns the reply that the call would have had, or undefined if its work isn't done. */
async function look(options: RequestOptions, sentAt: number): Promise<ApiReply | undefined> {
  const isTaken = (reply: { data?: unknown }) =>
    brought.some(({ url, data }) => url === options.url && reply.data !== undefined && showsSent(data, reply.data));
  const found = await withTimeout(() => options.findOut!({ sentAt, isTaken }), longestLook);
  if (!found) return undefined;
  const reply: ApiReply = { code: 200, ...Object(found) };
  noteAnswer(options, reply);
  return reply;
}

/** When this call first went out, if it is another try. */
function earlierAttempt(identity: string): number | undefined {
  const sentAt = unanswered.get(identity);
  return sentAt && sentAt > serverNow() - retryTime ? sentAt : undefined;
}

/**
 * Settles a call whose work may be done although no answer said so: with the reply that `findOut` found, or with the reason of its
 * failure. That may be the refusal of a repeat, which may mean no more than that the first attempt had succeeded.
 */
export async function settleLostAnswer(options: RequestOptions, sentAt: number, reason: Partial<ApiReply> | Error): Promise<ApiReply> {
  const identity = identityOf(options);
  const userId = storage.get("user-id");
  const firstSentAt = earlierAttempt(identity) ?? sentAt;
  unanswered.set(identity, firstSentAt);
  const isTimeout = reason instanceof HttpError && reason.message.endsWith("timeout");
  // A slow server may still be at work.
  const pauses = [0, ...(isTimeout ? pausesBetweenLooks : [])];
  let found: ApiReply | "unknown" | undefined = "unknown";
  for (const pause of options.findOut ? pauses : []) {
    await delay(pause);
    found = await look(options, firstSentAt).catch(() => "unknown" as const);
    if (typeof found === "object") break;
  }
  if (storage.get("user-id") !== userId) throw reason;
  if (typeof found === "object") return found;
  if (options.isSilent) throw reason;
  if (found) {
    unknownOutcomes.add(reason);
    events.emit("outcomeUnknown");
    showToast(translate("other.outcomeUnknown"), { duration: 3000, hold: 1000 });
  } else {
    showToast(("msg" in reason && reason.msg) || translate("other.networkUnstable"));
  }
  throw reason;
}

/** When the user tries again what got no answer: looks first, once, whether it has been done. Undefined if there is nothing to look for. */
export function findEarlierAttempt(options: RequestOptions): Promise<ApiReply | undefined> | undefined {
  if (!options.findOut || unanswered.size === 0) return undefined;
  const sentAt = earlierAttempt(identityOf(options));
  return sentAt ? look(options, sentAt).catch(() => undefined) : undefined;
}
