import { watch } from "vue";
import type { Id } from "@api/operation";
import { isCurrentUser } from "@/storage";

/** Resolves with true as soon as the user is logged in, which may be at once, or with false when the work isn't wanted any more. */
export async function userReturns(userId: Id | undefined, isWanted = () => true): Promise<boolean> {
  const mayGoOn = () => isCurrentUser(userId) || !isWanted();
  while (!mayGoOn()) await new Promise((resolve) => void watch(mayGoOn, resolve, { once: true, flush: "sync" }));
  return isWanted();
}

/** Does work that needs the user's session: after their return, if it has ended, and once more if it ends meanwhile. */
export async function runForUser<Result>(
  userId: Id | undefined,
  isWanted: () => boolean,
  work: () => Promise<Result>,
): Promise<Result | undefined> {
  while (await userReturns(userId, isWanted)) {
    try {
      return await work();
    } catch (error) {
      if (isCurrentUser(userId)) throw error;
    }
  }
  return undefined;
}
