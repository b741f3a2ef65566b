import { addConnectHistory } from "@/request/devices";
import { isLoggedIn } from "@/storage";

/** Files a connection under the user's devices. Nobody waits for it, and a failure changes nothing. */
export function recordConnection(modelId: number | null) {
  if (modelId && isLoggedIn()) addConnectHistory({ modelId }).catch(() => undefined);
}
