import type { Ref } from "vue";
import { addConnectHistory } from "@/request/devices";
import { isLoggedIn } from "@/storage";
import { onUserChange } from "../session";
import { ConnectStatus } from "./status";

/** Adds the connected model to the user's devices. Fire and forget. */
export function recordConnection(modelId: number | null) {
  if (modelId && isLoggedIn()) addConnectHistory({ modelId }).catch(() => undefined);
}

/** A link outlasts a log-out, so the next user never makes the connection that would be recorded. */
export function recordForNextUser(status: Ref<ConnectStatus>, modelId: Ref<number | null>) {
  onUserChange(() => {
    if (status.value === ConnectStatus.connected) recordConnection(modelId.value);
  });
}
