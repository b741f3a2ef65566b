import { storage } from "@/storage";

/** Takes up unfinished song batches. The pipeline is loaded only when there are some. */
export async function resumeBatches() {
  if (storage.get("task-batch")?.length || storage.get("paid-batches")?.length) (await import("./runBatch")).retyrTaskBatch();
}
