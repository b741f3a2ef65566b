import { delay } from "es-toolkit";
import { getVideoProgress } from "@/request/videos";
import { isCurrentUser, storage } from "@/storage";
import { mvCreateStore } from "@/store/creation";

/** In ms. */
const pollPause = 10_000;

/**
 * Follows the rendering of a music video and keeps its card's progress current. Resolves with the video's address,
 * or with null when the rendering has failed or its user has left. Rejects when a poll fails.
 */
export async function mvClipProgress(taskId: string): Promise<string | null> {
  const userId = storage.get("user-id");
  while (isCurrentUser(userId)) {
    const { data } = await getVideoProgress(taskId);
    const card = mvCreateStore().mvTaskList.find((entry) => entry.id === data.taskId);
    const hasFailed = data.status === "FAILED";
    if (card) card.progress = hasFailed ? 100 : data.progress;
    if (hasFailed) return null;
    if (data.status === "COMPLETED" && data.resultUrl) return data.resultUrl;
    await delay(pollPause);
  }
  return null;
}
