import { events } from "@/events";
import { getUserPoints } from "@/request/points";
import { isCurrentUser, isLoggedIn, storage } from "@/storage";
import { musicCreateStore, mvCreateStore } from "@/store/creation";

export const cachedBalance = () => storage.get("point") || 0;

/** Stored song batches are resumed after a restart. Stored video jobs aren't, so only the running ones count. */
function isCreating() {
  const { mvTaskList, loadingData, storyboardJobs } = mvCreateStore();
  return musicCreateStore().generating || [storage.get("task-batch"), mvTaskList, loadingData, storyboardJobs].some((jobs) => jobs?.length);
}

/**
 * Syncs the cached points balance with the server and returns it. Creations are charged only when
 * they succeed, so while one is running the cached balance is the more accurate one.
 */
export async function loadUserPoint(): Promise<number> {
  if (isLoggedIn()) {
    if (storage.get("point") === "") storage.set("point", 0);
    const askedFor = storage.get("user-id");
    // The request layer shows a failure; the cached balance stays.
    const reply = isCreating() ? undefined : await getUserPoints().catch(() => undefined);
    const balance = reply?.data?.availablePoints;
    if (typeof balance === "number" && !isCreating() && isCurrentUser(askedFor)) storage.set("point", balance);
  }
  return cachedBalance();
}

events.on("outcomeUnknown", () => void loadUserPoint());

/**
 * Shows granted or bought points at once, also while a creation keeps the server's balance from being read.
 * `balanceBefore` is the cached balance before the claim: a refresh since then may have counted the reward.
 */
export function mirrorReward(points: number, balanceBefore: number) {
  const reward = Number(points) || 0;
  if (cachedBalance() !== balanceBefore + reward) storage.set("point", cachedBalance() + reward);
  void loadUserPoint();
}
