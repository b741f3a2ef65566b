import { without } from "es-toolkit";
import type { Id } from "@api/operation";
import { showToast } from "@/kit/dialogs";
import { HttpError } from "@/kit/http";
import { translate } from "@/locale";
import { changeUserPoints } from "@/request/points";
import { isCurrentUser, storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { cachedBalance, changeCachedBalance, loadUserPoint } from "../userPoints";

/** Paid work lowers the cached balance at its start. The server is charged only when the work has succeeded. */

export interface TakenPoints {
  points: number;
  userId?: Id;
}

/** False, with a toast, while no balance is cached. */
export function ensureBalanceKnown(): boolean {
  const isKnown = typeof storage.get("point") === "number";
  if (isKnown) return true;
  showToast(translate("other.pointsError"));
  // For the next try.
  void loadUserPoint();
  return false;
}

/** Lowers the cached balance. Returns undefined, with a toast, when it is unknown or too low. */
export function takePoints(points: number): Required<TakenPoints> | undefined {
  if (!ensureBalanceKnown()) return undefined;
  if (cachedBalance() < points) return void showToast(translate("other.insufficientPoints"));
  changeCachedBalance(-points);
  return { points, userId: storage.get("user-id") };
}

/** Adds the points to the balance of this moment, unless it is somebody else's by now. */
export function givePointsBack({ points, userId }: TakenPoints) {
  if (isCurrentUser(userId)) changeCachedBalance(points);
}

/**
 * Charges the server, unless the user has changed. Returns whether it did, or undefined when no reply tells.
 * The request layer shows a failure.
 */
export async function chargePoints({ points, userId }: TakenPoints, description: string): Promise<boolean | undefined> {
  if (!isCurrentUser(userId)) return false;
  try {
    // The paid work is kept even if nobody can tell whether it has been charged; the next balance shows that.
    await changeUserPoints({ points, changeType: 2, description }, { findOut: async () => true });
    return true;
  } catch (failure) {
    return failure instanceof HttpError ? undefined : false;
  }
}

/**
 * Pays for a short job: takes the points, and gives them back if `work` resolves with nothing or rejects. While it runs the balance
 * isn't read from the server, which knows nothing of these points. What outlives its session is neither charged nor given back:
 * the balance was read anew since, even if the same user is back.
 */
export async function payFor<Result>(
  points: number,
  work: (charge: (description: string) => ReturnType<typeof chargePoints>) => Promise<Result>,
): Promise<Result | undefined> {
  const store = musicCreateStore();
  const taken = takePoints(points);
  if (!taken) return undefined;
  const isSameSession = () => store.pointsInUse.includes(taken);
  store.pointsInUse = [...store.pointsInUse, taken];
  const result = await work(async (description) => isSameSession() && chargePoints(taken, description)).catch(
    (error: unknown) => void console.warn("[creation] a paid job has failed", error),
  );
  if (!result && isSameSession()) givePointsBack(taken);
  store.pointsInUse = without(store.pointsInUse, taken);
  return result;
}
