import type { Id } from "@api/operation";
import { showToast } from "@/kit/dialogs";
import { HttpError } from "@/kit/http";
import { translate } from "@/locale";
import { changeUserPoints } from "@/request/points";
import { isCurrentUser, storage } from "@/storage";
import { cachedBalance } from "../userPoints";

/** Paid work lowers the cached balance at its start. The server is charged only when the work has succeeded. */

export interface TakenPoints {
  points: number;
  userId?: Id;
}

/** False, with a toast, while no balance is cached. */
export function ensureBalanceKnown(): boolean {
  const isKnown = typeof storage.get("point") === "number";
  if (!isKnown) showToast(translate("other.pointsError"));
  return isKnown;
}

/** Lowers the cached balance. Returns undefined, with a toast, when it is unknown or too low. */
export function takePoints(points: number): Required<TakenPoints> | undefined {
  if (!ensureBalanceKnown()) return undefined;
  if (cachedBalance() < points) return void showToast(translate("other.insufficientPoints"));
  storage.set("point", cachedBalance() - points);
  return { points, userId: storage.get("user-id") };
}

/** Adds the points to the balance of this moment, unless it is somebody else's by now. */
export function givePointsBack({ points, userId }: TakenPoints) {
  if (isCurrentUser(userId)) storage.set("point", cachedBalance() + points);
}

/**
 * Charges the server, unless the user has changed. Returns whether it did, or undefined when no reply tells.
 * The request layer shows a failure.
 */
export async function chargePoints({ points, userId }: TakenPoints, description: string): Promise<boolean | undefined> {
  if (!isCurrentUser(userId)) return false;
  try {
    // The paid work is kept even if nobody can tell whether it has been charged; the next balance shows that.
    await changeUserPoints({ points, changeType: 2, description }, { findOut: async () => ({}) });
    return true;
  } catch (failure) {
    return failure instanceof HttpError ? undefined : false;
  }
}
