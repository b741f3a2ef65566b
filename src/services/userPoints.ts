import { events } from "@/events";
import { getUserPoints } from "@/request/points";
import { isCurrentUser, isLoggedIn, storage } from "@/storage";
import { musicCreateStore, mvCreateStore } from "@/store/creation";

export const cachedBalance = () => storage.get("point") || 0;

/** Stored song batches are resumed after a restart. Stored video jobs aren't, so only the running ones count. */
function isCreating() {
  const { mvTaskList, loadingData, storyboardJobs } = mvCreateStore();
  const { generating, pointsInUse } = musicCreateStore();
  return generating || [pointsInUse, storage.get("task-batch"), mvTaskList, loadingData, storyboardJobs].some((jobs) => jobs?.length);
}

/** Adds to the cached balance, or takes from it. One that hasn't been read yet stays unknown. */
export function changeCachedBalance(points: number) {
  const balance = storage.get("point");
  if (typeof balance === "number") storage.set("point", balance + points);
}

/** How often the balance has been read from the server. */
let refreshes = 0;

/**
 * Syncs the cached points balance with the server and returns it. Creations are charged only when
 * they succeed, so while one is running the cached balance is the more accurate one.
 */
export async function loadUserPoint(): Promise<number> {
  if (!isLoggedIn() || isCreating()) return cachedBalance();
  const askedFor = storage.get("user-id");
  const balanceBefore = storage.get("point");
  // The request layer shows a failure; the cached balance stays.
  const reply = await getUserPoints().catch(() => undefined);
  const balance = reply?.data?.availablePoints;
  if (typeof balance !== "number" || isCreating() || !isCurrentUser(askedFor)) return cachedBalance();
  // Points were paid or granted meanwhile, and the answer may not know of them.
  if (storage.get("point") !== balanceBefore) return loadUserPoint();
  storage.set("point", balance);
  refreshes += 1;
  return balance;
}

events.on("outcomeUnknown", () => void loadUserPoint());

/**
 * Called before points are claimed or credited. The function that it returns shows them at once, also while a creation keeps the
 * server's balance from being read.
 */
export function prepareReward() {
  const refreshesBefore = refreshes;
  return (points: number) => {
    // A refresh since then may have counted them.
    if (refreshes === refreshesBefore) changeCachedBalance(Number(points) || 0);
    void loadUserPoint();
  };
}
