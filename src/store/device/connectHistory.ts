import { addConnectHistory } from "@/request/devices";
import { isLoggedIn } from "@/storage";

/** Adds the connected model to the user's devices. Fire and forget. */
export function recordConnection(modelId: number | null) {
  if (modelId && isLoggedIn()) addConnectHistory({ modelId }).catch(() => undefined);
}
