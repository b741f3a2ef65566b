import type { Id } from "@api/operation";
import type { TargetUser } from "@api/relations";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { setBlacklist, setFollow } from "@/request/relations";
import { globalStore } from "@/store/global";
import { sessionStore } from "@/store/session";
import { userStore } from "@/store/user";
import { ensureLoggedIn } from "./navigation";

/** The changes whose replies are still on their way. */
const pending = new Set<string>();

/** Sends a change, unless the user has sent the same one just now: it would be counted twice. Returns whether it holds. */
async function send(change: string, request: (userId: Id) => Promise<unknown>): Promise<boolean> {
  const session = sessionStore();
  const { userId } = session;
  const key = `${userId} ${change}`;
  if (!ensureLoggedIn() || pending.has(key)) return false;
  pending.add(key);
  try {
    await request(userId);
    return userId === session.userId;
  } catch {
    // The user has been told.
    return false;
  } finally {
    pending.delete(key);
  }
}

/** Follows or unfollows somebody, and shows it in the feed and the list of follows. Returns whether it was done. */
export async function changeFollow(person: TargetUser, isFollow: boolean): Promise<boolean> {
  const { targetUserId } = person;
  if (!(await send(`follow ${targetUserId}`, (userId) => setFollow({ userId, targetUserId, follow: isFollow })))) return false;
  showToast(translate(isFollow ? "showToast.followSuccess" : "showToast.unfollowed"));
  globalStore().markFollowed(targetUserId, isFollow);
  userStore().markFollowed(person, isFollow);
  return true;
}

/** Blocks or unblocks somebody, and shows it in the feed and the blacklist. Returns whether it was done. */
export async function changeBlock(person: TargetUser, isBlack: boolean): Promise<boolean> {
  const { targetUserId } = person;
  if (!(await send(`block ${targetUserId}`, (userId) => setBlacklist({ userId, targetUserId, isBlack })))) return false;
  showToast(translate(isBlack ? "other.blockSuccess" : "other.unblockSuccess"));
  userStore().markBlocked(person, isBlack);
  if (isBlack) globalStore().removeAuthor(targetUserId);
  return true;
}
