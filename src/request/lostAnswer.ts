import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import type { ApiReply, RequestOptions } from "./types";

const unknownOutcomes = new WeakSet<object>();

/** Whether a failed call may have done its work all the same. Whoever shows that work must read it again. */
export const isOutcomeUnknown = (reason: unknown) => unknownOutcomes.has(reason as object);

/** Whether the work of a call, once done, can't be asked for again. */
export const isUnique = ({ repeat }: RequestOptions) => repeat === "once" || repeat === "remembered";

/**
 * Settles a call whose work may be done although no answer said so: with the reply that `findOut` found, or with the reason of its
 * failure. `refusal` is what a repeat was told, which may mean no more than that the first attempt had succeeded.
 */
export async function settleLostAnswer({ repeat, findOut }: RequestOptions, reason: object, refusal?: string): Promise<ApiReply> {
  const found = await findOut?.().catch(() => "unknown" as const);
  if (typeof found === "object") return { code: 200, ...found } as ApiReply;
  const wasNotDone = findOut && found === undefined;
  if (!wasNotDone) unknownOutcomes.add(reason);
  const mayTryAgain = wasNotDone || (repeat === "remembered" && refusal === undefined);
  showToast(mayTryAgain ? (refusal ?? translate("other.networkUnstable")) : translate("other.outcomeUnknown"));
  throw reason;
}
