import type { Id } from "@api/operation";
import type { Tokens } from "@api/session";
import { isCurrentUser, storage } from "@/storage";
import { getUserProfile } from "./users";

/** Attempts to log in or to register, numbered in the order in which the user made them. */
let newestAttempt = 0;
let storedAttempt = 0;

/**
 * Runs an attempt to log in or to register, and stores the tokens that it brings. Resolves to undefined when there is nothing
 * left to do: the attempt was given up, or a later one has stored its session before this answer came.
 */
export async function startSession(attempt: () => Promise<(Partial<Tokens> & { userId?: Id }) | undefined>) {
  const number = (newestAttempt += 1);
  const isOutdated = () => storedAttempt > number;

  const reply = await attempt().catch((failure: unknown) => {
    if (!isOutdated()) throw failure;
  });
  if (!reply || isOutdated()) return undefined;
  storedAttempt = number;
  const { access_token, refresh_token, userId } = reply;
  // Another user may still be logged in. Their balance and id don't go with these tokens.
  if (!isCurrentUser(userId)) storage.remove("point");
  if (!userId) storage.remove("user-id");
  if (refresh_token) storage.set("refresh_token", refresh_token);
  if (access_token) storage.set("userInfo", access_token);
  if (userId) storage.set("user-id", userId);

  return {
    hasToken: Boolean(access_token),
    /** Fetches and stores the user's id, which is what makes the app logged in. */
    async keepUserId(): Promise<boolean> {
      const { data } = await getUserProfile();
      if (!data?.userId || isOutdated()) return false;
      storage.set("user-id", data.userId);
      return true;
    },
  };
}
