import { isCurrentUser, storage } from "@/storage";
import { latestInOrder } from "@/utils/latestInOrder";

const queue = latestInOrder<string>();

/** The edits and selections of presets on their way to the server. Shared by all visits: a write may be retried after its page has closed. */
export const writes = {
  ...queue,
  /** A write that has waited beyond a logout is dropped: it would go out in the next user's name. */
  run<Result>(key: string, write: () => Promise<Result>) {
    const userId = storage.get("user-id");
    return queue.run(key, async () => (isCurrentUser(userId) ? write() : undefined));
  },
};
