import type { Id } from "@api/operation";
import { setFollow } from "@/request/relations";
import { storage } from "@/storage";
import { ensureLoggedIn } from "./navigation";

/** For a visitor it opens the login page and returns nothing, so that callers do nothing more. */
export async function followUser(targetUserId: Id, follow: boolean) {
  if (!ensureLoggedIn()) return undefined;
  return setFollow({ userId: storage.get("user-id"), targetUserId, follow });
}
