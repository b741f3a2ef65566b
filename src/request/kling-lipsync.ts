import { escapeValue } from "@/kit/url";
import { settings } from "@/settings";
import { callOutside, showNetworkWavering } from "./outside";
import { getKlingToken } from "./serviceKeys";

export interface LipSyncReply {
  /** 0 is success. */
  code?: number;
  request_id?: string;
  /** `task_status` ends as "succeed" or "failed". */
  data?: { task_status?: string; task_result?: { videos: { url: string }[] } };
}

const path = "/v1/videos/advanced-lip-sync";

async function lipSyncAuthorization() {
  const reply = await getKlingToken().catch((error: unknown) => console.warn("[lip-sync] no token", error));
  return reply?.data ? `Bearer ${reply.data}` : undefined;
}

/** Every call takes a fresh token. Resolves with undefined after a toast when there is no token or no reply. */
async function callVideoAi(method: "GET" | "POST", path: string, data?: Record<string, unknown>) {
  const Authorization = await lipSyncAuthorization();
  if (!Authorization) return void showNetworkWavering();
  return callOutside<LipSyncReply>({ url: settings.lipSyncBaseUrl + path, method, headers: { Authorization }, data });
}

export const klingGenerateLipSync = (body: Record<string, unknown>) => callVideoAi("POST", path, body);

/** Resolves with null when the service answers with an error. */
export async function queryLipSyncTask(remoteTaskId: string) {
  const reply = await callVideoAi("GET", `${path}/${escapeValue(remoteTaskId)}`);
  return reply && (reply.code === 0 ? reply : null);
}
