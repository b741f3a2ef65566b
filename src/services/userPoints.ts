import { getUserPoints } from "@/request/points";
import { isLoggedIn, storage } from "@/storage";

const isCreating = () => (["task-batch", "mv-task-list", "loadingData"] as const).some((key) => storage.get(key)?.length);

/**
 * Brings the cached points balance in step with the server, and answers with it. Creations are
 * charged when they have succeeded: while one is under way, the phone knows better what is left.
 */
export async function loadUserPoint(): Promise<number> {
  if (isLoggedIn()) {
    if (storage.get("point") === "") storage.set("point", 0);
    const askedFor = storage.get("user-id");
    // The user has been told of a failure, which changes nothing.
    const reply = isCreating() ? undefined : await getUserPoints().catch(() => undefined);
    const balance = reply?.data?.availablePoints;
    if (typeof balance === "number" && !isCreating() && storage.get("user-id") === askedFor) storage.set("point", balance);
  }
  return storage.get("point") || 0;
}
